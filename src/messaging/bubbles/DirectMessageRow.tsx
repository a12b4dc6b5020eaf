/*
 * Lays out one message of a two-person conversation: the other person's with a face on the left,
 * one's own on the right. Holding the content down and pressing the button beside it lead to the
 * same function, which hands the message and the height of the touch to the conversation's
 * context. The row is memoized, so a changed message has to arrive as a new object to be drawn
 * again.
 */
import { memo, use } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Avatar } from '@/common/kit/pictures/Avatar';
import type { StreamComment } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { readBody } from '../messageBody';
import { ReactionChips } from '../reactions/ReactionChips';
import { Age } from './Age';
import { HeardAuthor } from './HeardAuthor';
import { MessageContent } from './MessageContent';
import { ReactButton } from './ReactButton';

/**
 * Props are compared one by one: a new message below can change isEndOfGrouping and redraw this
 * row though its own message is the same.
 */
type DirectMessageRowProps = {
  message: StreamComment;
  /** Whether it is the last of several messages of one person in a row: the face and the time stand there. */
  isEndOfGrouping: boolean;
};

/** A message in a conversation of two: one's own on the right. */
export const DirectMessageRow = memo(function DirectMessageRow({
  message,
  isEndOfGrouping,
}: DirectMessageRowProps) {
  const { streamId, react } = use(ConversationContext);
  const { isAuthor, authorName, authorLogo } = message;
  const { gif, session } = readBody(message.content);
  // Decides only where the face stands. A video that is merely linked in the text does not count
  // here, though MessageContent draws a player for it.
  const hasAttachment = Boolean(message.imageUrl || gif || session);
  // Serves the long press and the button alike. The place names the message within its
  // conversation, and top is where the finger was, measured from the top of the page.
  const openReactions = ({ nativeEvent }: GestureResponderEvent) =>
    react({
      place: { streamId, id: message.id },
      reactions: message.reactions,
      top: nativeEvent.pageY,
    });
  // The column for the face is kept for each message of the other person, even when it is empty:
  // otherwise the bubbles of one group would not line up. One's own messages have no such column.
  return (
    <View style={styles.row}>
      <HeardAuthor name={isAuthor ? 'You' : authorName} />
      {!isAuthor && (
        <View style={[styles.face, hasAttachment && styles.besideText]}>
          {isEndOfGrouping && <Avatar url={authorLogo} />}
        </View>
      )}
      <View style={[styles.message, isAuthor && styles.own]}>
        <View style={[styles.line, isAuthor && styles.ownLine]}>
          <View>
            <MessageContent message={message} isOwn={isAuthor} onLongPress={openReactions} />
          </View>
          <ReactButton message={message} onPress={openReactions} />
        </View>
        <View style={styles.below}>
          {isEndOfGrouping && <Age timestamp={message.timestamp} />}
          <ReactionChips reactions={message.reactions} />
        </View>
      </View>
    </View>
  );
});

/**
 * Own messages are mirrored by alignment and by row-reverse, which puts the button to the left of
 * the bubble without a second order of elements.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 4,
  },
  face: { width: 40 },
  // The face stands beside the text, which is below an attachment.
  besideText: { alignSelf: 'flex-end', marginBottom: 30 },
  message: { flex: 1, alignItems: 'flex-start' },
  own: { alignItems: 'flex-end' },
  line: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
  ownLine: { flexDirection: 'row-reverse' },
  below: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginLeft: PADDING_INCREMENT },
});
