/*
 * Opens the conversation with one person, whose stream comes from a request of its own or, until
 * that answers, from the loaded list of conversations. DirectMessage settles which of the two
 * counts and gives it to ConversationScreen, which calls back with the conversation to draw.
 * Conversation then joins the message list and the composer under one stream id, and sending
 * scrolls the list to its start.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FontStyles } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import type { LongListHandle } from '@/platform/scrolling/longListProps';
import { find } from '@/training/lookup';
import { type MessageStream, useDirectStreamQuery, useKnownStreams } from './api';
import { DirectMessageRow } from './bubbles/DirectMessageRow';
import { WaitingMessage } from './bubbles/WaitingMessage';
import { Composer } from './conversation/Composer';
import { ConversationScreen } from './conversation/ConversationScreen';
import { Conversing } from './conversation/Conversing';
import { MessageHeader } from './conversation/MessageHeader';
import { MessageList } from './conversation/MessageList';
import { isWaiting, type Row } from './conversation/waiting';
import type { SessionPreviewData } from './messageBody';

const POLL_MS = 5000;

type DirectMessageParams = {
  userId: number;
  teamId?: number;
  /** A session to send along. */
  sessionId?: number;
};

/** The conversation with a person. */
export function DirectMessage({ route }: ScreenProps<DirectMessageParams>) {
  const { userId } = route.params;
  const found = useDirectStreamQuery(userId);
  // What the list of conversations tells is enough to write, also where nothing else loads.
  const { listed } = useKnownStreams(undefined, {
    // Picks out the one person, so that changes to others in the list do not render this screen.
    // Coaches are searched first and win if somebody is in both lists.
    selectFromResult: ({ data }) => ({
      listed: [...(data?.coaches ?? []), ...(data?.athletes ?? [])].find(
        (stream) => stream.userId === userId,
      ),
    }),
  });
  // Gone is told apart from other failures: after a lost connection the list may still stand in,
  // but not for a conversation that no longer exists.
  const isGone = (found.error as Failure | undefined)?.reason === 'gone';
  // The field currentData is empty as soon as userId changes, while data would still hold the
  // previous person. Going from 18 to 19 must not show the name of 18 or write to that stream.
  const stream = found.currentData ?? (isGone ? undefined : listed);
  const { title = '', logo } = stream ?? {};
  // The chosen stream replaces the data of the request, so a person known from the list counts as
  // found even while the request is out or has failed.
  return (
    <ConversationScreen
      kind="person"
      header={<MessageHeader name={title} picture={<Avatar url={logo} />} />}
      found={{ ...found, data: stream }}
    >
      {(conversation) => <Conversation stream={conversation} sessionId={route.params.sessionId} />}
    </ConversationScreen>
  );
}

type ConversationProps = { stream: MessageStream & { id: number }; sessionId?: number };

function Conversation({ stream, sessionId }: ConversationProps) {
  const { id: streamId, title } = stream;
  // The selector builds a new object on each run, so it needs its own comparison. By reference,
  // each change in the store would render the conversation again.
  const session = useAppSelector((state) => selectPreview(state, sessionId), isSamePreview);
  const list = useRef<LongListHandle>(null);
  return (
    <Conversing streamId={streamId}>
      <MessageList
        ref={list}
        streamId={streamId}
        kind="person"
        everyMs={POLL_MS}
        drawRow={drawRow}
        whenEmpty={<FirstWords stream={stream} />}
      />
      <Composer
        streamId={streamId}
        placeholder={`Message ${title}`}
        name={`Message to ${title}`}
        session={session}
        onSent={() => list.current?.scrollToStart()}
      />
    </Conversing>
  );
}

/**
 * Own and waiting messages share the empty name, so a message on its way groups with those already
 * sent.
 */
const authorOf = (row: Row) => (isWaiting(row) || row.isAuthor ? '' : row.authorName);

/**
 * A group ends where no newer row follows or the newer one has another author. With Dana, Dana and
 * then an own message, the second of Dana's ends her group and the first does not.
 */
const drawRow = (row: Row, newer: Row | undefined) =>
  isWaiting(row) ? (
    <WaitingMessage posted={row} isDirect />
  ) : (
    <DirectMessageRow message={row} isEndOfGrouping={!newer || authorOf(newer) !== authorOf(row)} />
  );

/**
 * Without a sessionId, 0 is looked up. If no session is found there is no preview, and the
 * composer gets undefined.
 */
function selectPreview({ training, user }: RootState, sessionId = 0): SessionPreviewData | undefined {
  const session = find(training.sessionLookup, sessionId);
  if (!session) return undefined;
  const { id, programWorkoutId, athleteId, teamId, dateString: date } = session;
  // A session without an athlete is taken as that of the signed-in user. The final 0 keeps the
  // field a number if there is no user id either.
  return { type: 0, sessionId: id, programWorkoutId, athleteId: athleteId ?? user.id ?? 0, teamId, date };
}

/**
 * Two missing previews are equal as well. For one and the same session the earlier object stays,
 * even if its date has changed since.
 */
const isSamePreview = (one?: SessionPreviewData, other?: SessionPreviewData) =>
  one?.sessionId === other?.sessionId;

/** Where two have not written yet. */
const FirstWords = ({ stream: { title, logo } }: { stream: MessageStream }) => (
  <View style={styles.empty}>
    <Avatar url={logo} diameter={80} />
    <Paragraph style={styles.name}>{title}</Paragraph>
    <Paragraph style={styles.invitation}>
      {`Say 👋 to ${title.split(' ')[0]} to get the party started.`}
    </Paragraph>
  </View>
);

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 2 * PADDING_INCREMENT },
  name: {
    marginTop: PADDING_INCREMENT,
    fontFamily: FontStyles.boldFont,
    fontSize: 24,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  invitation: { fontSize: 14, textAlign: 'center' },
});
