import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { COLORS } from '@/common/kit/look/theme';
import { useKept } from '@/common/useKept';
import { useAppSelector } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import type { LongListHandle } from '@/platform/scrolling/longListProps';
import { focusFieldByKey } from '@/platform/text/focusField';
import type { TextInput } from '@/platform/text/TextInput';
import { InertView } from '@/platform/windows/InertView';
import type { StreamComment } from '../api';
import { Thread } from '../bubbles/Thread';
import { WaitingMessage } from '../bubbles/WaitingMessage';
import { type Answered, Composer } from './Composer';
import { Conversing } from './Conversing';
import { readPageBefore, useKnownConversation } from './conversation';
import { messageKey } from './halfWritten';
import { MessageList } from './MessageList';
import { isWaiting, type Row } from './waiting';

const POLL_MS = 20_000;

type GroupConversationProps = {
  streamId: number;
  /** The session that the messages are comments on. */
  sessionId?: number;
  isOwner: boolean;
  placeholder: string;
  name: string;
  note?: string;
  /** A message to begin with, or an answer, whose thread then opens. */
  focusedId?: number;
};

/** Where several people talk: messages with answers, and where one writes. */
export function GroupConversation({
  streamId,
  sessionId,
  isOwner,
  placeholder,
  name,
  note,
  focusedId,
}: GroupConversationProps) {
  const userId = useUserId();
  const isWriting = useAppSelector(({ halfWritten }) => messageKey(userId, streamId) in halfWritten);
  // The message that the half-written one answers, if any. It stays the same when that message is deleted, when another
  // thread opens, and when the conversation has been left. After a restart of the app only the half-written text is left.
  const [draft, setDraft] = useKept<{ answered?: Answered } | undefined>(
    `draft of ${userId} in ${streamId}`,
    isWriting ? {} : undefined,
  );
  const [openId, setOpenId] = useState(focusedId ?? draft?.answered?.id);
  const list = useRef<LongListHandle>(null);
  const field = useRef<React.ComponentRef<typeof TextInput>>(null);
  const thread = useThread(streamId, openId);
  const answered = draft ? draft.answered : thread && answerTo(thread);

  function answer(message: StreamComment) {
    setOpenId(message.id);
    if (draft) setDraft({ answered: answerTo(message) });
    focusFieldByKey(field);
  }
  function cancelAnswer() {
    setOpenId(undefined);
    if (draft) setDraft({});
    focusFieldByKey(field);
  }
  function noteDraft(isThere: boolean) {
    if (isThere === Boolean(draft)) return;
    setDraft(isThere ? { answered } : undefined);
    // The thread of a notification may still be loading: it must not open over somebody who has begun to write.
    if (isThere && !thread) setOpenId(undefined);
  }

  return (
    <Conversing streamId={streamId} isOwner={isOwner} openId={thread?.id} answer={answer}>
      <View style={styles.messages}>
        <InertView isInert={thread !== undefined} style={styles.messages}>
          <MessageList
            ref={list}
            streamId={streamId}
            kind={sessionId === undefined ? 'team' : 'session'}
            everyMs={POLL_MS}
            drawRow={drawRow}
          />
        </InertView>
        {thread && (
          <AnsweredThread message={thread} isAtBottom={sessionId !== undefined} close={cancelAnswer} />
        )}
      </View>
      <Composer
        field={field}
        streamId={streamId}
        sessionId={sessionId}
        placeholder={placeholder}
        name={name}
        note={note}
        answered={answered}
        cancelAnswer={cancelAnswer}
        closesKeyboard
        onDraft={noteDraft}
        onSent={() => list.current?.scrollToStart()}
      />
    </Conversing>
  );
}

const drawRow = (row: Row) => (isWaiting(row) ? <WaitingMessage posted={row} /> : <Thread message={row} />);

/** The message with this id, or the one that it answers, as it is now. */
function useThread(streamId: number, id = 0) {
  const { thread, from = 0 } = useKnownConversation(streamId, {
    skip: id === 0,
    selectFromResult: ({ data }) => ({
      from: data?.from,
      thread: data?.messages.find(
        (message) => message.id === id || message.replies.some((reply) => reply.id === id),
      ),
    }),
  });
  const isFurtherBack = id > 0 && id < from;
  useEffect(() => {
    // A notification may be about what was said long ago: then older pages are read, one at a time, until the message is
    // there.
    if (isFurtherBack) readPageBefore(streamId, from);
  }, [streamId, isFurtherBack, from]);
  return thread;
}

const answerTo = ({ id, isAuthor, authorName }: StreamComment): Answered => ({
  id,
  name: isAuthor ? 'your post' : authorName,
});

type AnsweredThreadProps = { message: StreamComment; isAtBottom: boolean; close: () => void };

/** The message that is being answered, in front of all others. */
function AnsweredThread({ message, isAtBottom, close }: AnsweredThreadProps) {
  return (
    <View style={styles.answered}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.thread, isAtBottom && styles.atBottom]}
      >
        <Thread message={message} isAnswering />
      </ScrollView>
      <IconButton
        iconKey="close"
        aria-label="Back to all messages"
        onPress={close}
        overrideButtonStyle={styles.close}
        overrideIconStyle={styles.closeIcon}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  messages: { flex: 1 },
  answered: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  // The thread begins below the button that closes it.
  thread: { paddingTop: 56 },
  atBottom: { flexGrow: 1, justifyContent: 'flex-end' },
  close: { position: 'absolute', top: 8, right: 8, margin: 0, borderColor: COLORS.ALWAYS_WHITE },
  closeIcon: { color: COLORS.ALWAYS_WHITE },
});
