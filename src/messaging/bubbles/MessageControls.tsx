import { use } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { StreamComment } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { ReactionChips } from '../reactions/ReactionChips';
import { Age } from './Age';
import { MAX_BUBBLE_WIDTH } from './bubbleStyles';
import { nameOfMessage, ReactButton } from './ReactButton';

type MessageControlsProps = {
  message: StreamComment;
  /** On the dark ground of a thread that is being answered. */
  isOnDark?: boolean;
  answer?: () => void;
  askToDelete?: () => void;
  react: (event: GestureResponderEvent) => void;
};

/** Below a message: what one can do with it, when it was written, and what others think of it. */
export function MessageControls({
  message,
  isOnDark = false,
  answer,
  askToDelete,
  react,
}: MessageControlsProps) {
  const { isOwner } = use(ConversationContext);
  const { isAuthor } = message;
  const whose = nameOfMessage(message);
  const color = isOnDark ? COLORS.ALWAYS_WHITE : QUIET_TEXT_COLOR;
  return (
    <View style={styles.row}>
      {answer && <Control text="Reply" aria-label={`Reply to ${whose}`} color={color} onPress={answer} />}
      {askToDelete && (isOwner || isAuthor) && (
        <Control text="Delete" aria-label={`Delete ${whose}`} color={color} onPress={askToDelete} />
      )}
      <Age timestamp={message.timestamp} color={color} />
      <ReactButton message={message} color={color} onPress={react} />
      <View style={styles.gap} />
      <ReactionChips reactions={message.reactions} />
    </View>
  );
}

type ControlProps = { text: string; 'aria-label': string; color: string; onPress: () => void };

const Control = ({ text, color, ...props }: ControlProps) => (
  <TouchArea reach={12} {...props}>
    <Paragraph maxFontSizeMultiplier={2} style={[styles.control, { color }]}>
      {text}
    </Paragraph>
  </TouchArea>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignSelf: 'stretch',
    maxWidth: MAX_BUBBLE_WIDTH + 5 * PADDING_INCREMENT,
    columnGap: 1.5 * PADDING_INCREMENT,
    // Many reactions stand in a line of their own: without a gap they would take touches that are meant for the line above.
    rowGap: 10,
    minHeight: 24,
    marginLeft: PADDING_INCREMENT,
  },
  control: { fontSize: 13, fontWeight: 'bold' },
  gap: { flex: 1 },
});
