import { use } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useAge } from '../age';
import type { StreamComment } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { ReactionChips } from '../reactions/ReactionChips';

type MessageControlsProps = {
  message: StreamComment;
  /** On the dark ground of a thread that is being answered. */
  isOnDark?: boolean;
  /** Between two messages of one author the time is left out. */
  hasAge?: boolean;
  answer?: () => void;
  askToDelete?: () => void;
  react: (event: GestureResponderEvent) => void;
};

/** Below a message: what one can do with it, when it was written, and what others think of it. */
export function MessageControls({
  message,
  isOnDark = false,
  hasAge = true,
  answer,
  askToDelete,
  react,
}: MessageControlsProps) {
  const { isOwner } = use(ConversationContext);
  const { authorName, isAuthor } = message;
  const whose = isAuthor ? 'your message' : `the message of ${authorName}`;
  const color = isOnDark ? COLORS.ALWAYS_WHITE : QUIET_TEXT_COLOR;
  return (
    <View style={styles.row}>
      {answer && <Control text="Reply" aria-label={`Reply to ${whose}`} color={color} onPress={answer} />}
      {askToDelete && (isOwner || isAuthor) && (
        <Control text="Delete" aria-label={`Delete ${whose}`} color={color} onPress={askToDelete} />
      )}
      {hasAge && <Age timestamp={message.timestamp} color={color} />}
      <TouchArea reach={13} aria-label={`React to ${whose}`} onPress={react}>
        <Icon name="emoticon-outline" size={18} color={color} />
      </TouchArea>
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

function Age({ timestamp, color }: { timestamp: number; color: string }) {
  const age = useAge(timestamp);
  return (
    <Paragraph maxFontSizeMultiplier={2} style={[styles.age, { color }]}>
      {age}
    </Paragraph>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: 1.5 * PADDING_INCREMENT,
    minHeight: 24,
    marginLeft: PADDING_INCREMENT,
  },
  control: { fontSize: 13, fontWeight: 'bold' },
  age: { fontSize: 13 },
  gap: { flex: 1 },
});
