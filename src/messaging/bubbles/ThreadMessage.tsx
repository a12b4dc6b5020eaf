/*
 * Draws one message as a row: the face, and beside it the content with its controls below. A long
 * press on the content and the controls share one handler, which hands the message's place, its
 * reactions and the height of the touch to the conversation. Deleting goes through local state:
 * the controls raise a flag, the confirmation appears, and closing it lowers the flag again.
 */
import { use, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Avatar } from '@/common/kit/pictures/Avatar';
import type { StreamComment } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { readBody } from '../messageBody';
import { DeleteConfirmation } from './DeleteConfirmation';
import { MessageContent } from './MessageContent';
import { MessageControls } from './MessageControls';

type ThreadMessageProps = {
  message: StreamComment;
  /** Of an answer: the message that it answers. */
  parentId?: number;
  isOnDark?: boolean;
  answer?: () => void;
};

/** A message where several people talk, or an answer to one. */
export function ThreadMessage({ message, parentId, isOnDark, answer }: ThreadMessageProps) {
  const { streamId, react } = use(ConversationContext);
  const [isToBeDeleted, setIsToBeDeleted] = useState(false);
  // Reactions and the confirmation address the message by this same place; parentId stays
  // undefined unless it is an answer.
  const place = { streamId, id: message.id, parentId };
  const openReactions = ({ nativeEvent }: GestureResponderEvent) =>
    react({ place, reactions: message.reactions, top: nativeEvent.pageY });
  // Compared with undefined and not by truthiness, so that an id of 0 would still count as a
  // parent. An answer is indented by 32 and has a face of 24 instead of 40.
  const isAnswer = parentId !== undefined;
  const { text, gif, session } = readBody(message.content);
  // The photo is a field of the message, while a GIF or a session is read out of its content. Any
  // of the three moves the face to the bottom of the row.
  const hasAttachment = Boolean(message.imageUrl || gif || session);
  return (
    <View style={[styles.row, isAnswer && styles.answer]}>
      <View style={hasAttachment && styles.besideText}>
        <Avatar
          url={message.authorLogo}
          diameter={isAnswer ? 24 : 40}
          // The name stands above the text, where there is one.
          alt={text ? '' : message.authorName}
        />
      </View>
      <View style={styles.message}>
        <MessageContent message={message} sender={message.authorName} onLongPress={openReactions} />
        <MessageControls
          message={message}
          isOnDark={isOnDark}
          answer={answer}
          askToDelete={() => setIsToBeDeleted(true)}
          react={openReactions}
        />
      </View>
      {isToBeDeleted && <DeleteConfirmation place={place} close={() => setIsToBeDeleted(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
  },
  answer: { marginLeft: 32 },
  // The face stands beside the text, which is below an attachment.
  besideText: { alignSelf: 'flex-end', marginBottom: 30 },
  message: { flex: 1, alignItems: 'flex-start' },
});
