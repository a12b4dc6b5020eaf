/*
 * Draws a message, its replies and then the answers to it that are still waiting to be sent. The
 * conversation context supplies the stream, the way to begin an answer and the id of the thread
 * being answered. The component has two uses: in the list, and with isAnswering on the dark
 * ground, where it offers no further answer and stays visible while its twin in the list is
 * hidden.
 */
import { memo, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { StreamComment } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { useWaiting, waitingAnswersTo } from '../conversation/waiting';
import { ThreadMessage } from './ThreadMessage';
import { WaitingMessage } from './WaitingMessage';

const SHOWN_WHILE_FOLDED = 2;

/** A message with its answers, of which the last two show at first. */
export const Thread = memo(function Thread({
  message,
  isAnswering = false,
}: {
  message: StreamComment;
  isAnswering?: boolean;
}) {
  const { streamId, answer, openId } = use(ConversationContext);
  // Waiting answers are drawn below the replies even while the thread is folded, and foldedCount
  // leaves them out.
  const waiting = waitingAnswersTo(message, useWaiting(streamId));
  const [isUnfolded, setIsUnfolded] = useState(false);
  const { id, replies } = message;
  // With 5 replies this is 3: the toggle reads "View +3 Replies" and slice(-2) keeps the last two.
  // With 2 or fewer it is 0 or negative, so there is no toggle and slice(-2) returns them all.
  const foldedCount = replies.length - SHOWN_WHILE_FOLDED;
  return (
    <View style={openId === id && !isAnswering && styles.behind}>
      <ThreadMessage
        message={message}
        isOnDark={isAnswering}
        answer={answer && !isAnswering ? () => answer(message) : undefined}
      />
      {foldedCount > 0 && (
        <TouchArea reach={10} onPress={() => setIsUnfolded(!isUnfolded)} style={styles.toggle}>
          <Paragraph style={[styles.toggleText, isAnswering && styles.onDark]}>
            {isUnfolded ? 'Fewer Replies' : `View +${foldedCount} Replies`}
          </Paragraph>
        </TouchArea>
      )}
      {replies.slice(isUnfolded ? 0 : -SHOWN_WHILE_FOLDED).map((reply) => (
        <ThreadMessage key={reply.key ?? reply.id} message={reply} parentId={id} isOnDark={isAnswering} />
      ))}
      {waiting.map((posted) => (
        <WaitingMessage key={posted.key} posted={posted} isAnswer isOnDark={isAnswering} />
      ))}
    </View>
  );
});

/**
 * The toggle's left margin adds the indent of an answer, 32, to the side padding of its row, so it
 * lines up with the faces of the replies.
 */
const styles = StyleSheet.create({
  // A thread that is being answered is drawn in front of the list. It keeps its place there, so that nothing moves when it
  // comes back.
  behind: { opacity: 0 },
  toggle: { alignSelf: 'flex-start', marginLeft: 32 + 2 * PADDING_INCREMENT, minHeight: 24 },
  toggleText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  onDark: { color: COLORS.ALWAYS_WHITE },
});
