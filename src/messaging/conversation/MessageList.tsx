/*
 * Shows one conversation as an upward list that keeps itself up to date. What the server told and
 * what still waits to be sent become one array of rows, and with the error this decides between a
 * failure, a loading state, an empty state and the list. Scrolling reports to the hook that looks
 * for news further back, and nearing the far end reads an older page, whose progress or failure is
 * shown there.
 */
import type { Ref } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { LongList } from '@/platform/scrolling/LongList';
import type { LongListHandle } from '@/platform/scrolling/longListProps';
import { NewestMessage } from './NewestMessage';
import { type ConversationKind, NotLoaded } from './NotLoaded';
import { useConversation, useNewsFurtherBack, useOlderMessages } from './useConversation';
import { keyOfRow, type Row, rowsOf, useSaidWait, useWaiting } from './waiting';

type MessageListProps = {
  ref?: Ref<LongListHandle>;
  streamId: number;
  kind: ConversationKind;
  /** How often news are asked for. */
  everyMs: number;
  drawRow: (row: Row, newer: Row | undefined) => React.ReactElement;
  /** In place of a list without messages. */
  whenEmpty?: React.ReactElement;
};

/** The messages of a conversation from the bottom up: the newest stands next to where one writes. */
export function MessageList({ ref, streamId, kind, everyMs, drawRow, whenEmpty }: MessageListProps) {
  const { conversation, error, retry } = useConversation(streamId, everyMs);
  const older = useOlderMessages(streamId);
  const noteView = useNewsFurtherBack(streamId, everyMs);
  const waiting = useWaiting(streamId);
  useSaidWait(waiting);
  // Before the first answer the messages count as none, so rows that wait to be sent can show by
  // themselves.
  const rows = rowsOf(conversation?.messages ?? [], waiting);

  // People who have left a team are shown nothing more of it.
  if (error?.reason === 'gone' || (error && !conversation && rows.length === 0)) {
    // `gone` replaces even messages that are already loaded. Another error does so just when there
    // is neither a conversation nor a waiting row, so after a failed poll the loaded messages
    // stay.
    return <NotLoaded kind={kind} error={error} retry={retry} />;
  }
  // Without a conversation this means that it is still loading, as an error has returned above.
  if (rows.length === 0) return conversation ? (whenEmpty ?? <View style={styles.list} />) : <LoadingState />;
  // `from` is 0 once the first message is reached. Then `onNearEnd` is left out.
  const hasOlder = conversation !== undefined && conversation.from > 0;
  return (
    <>
      {conversation && <NewestMessage message={conversation.messages[0]} />}
      <LongList
        ref={ref}
        isUpward
        rowHeight={100}
        items={rows}
        keyOf={keyOfRow}
        draw={drawRow}
        onScroll={noteView}
        onNearEnd={hasOlder ? older.read : undefined}
        end={
          conversation ? (
            <Older failure={older.failure} isReading={older.isReading} retry={older.read} />
          ) : (
            <Older failure={error} isReading={!error} retry={retry} />
          )
        }
        aria-label="Messages"
      />
    </>
  );
}

/** Stands above the oldest message while there are more. */
function Older({ failure, isReading, retry }: { failure?: Failure; isReading: boolean; retry: () => void }) {
  // While waiting rows stand alone, `isReading` is `!error`: this spins until the first answer or
  // failure.
  if (isReading) return <ActivityIndicator color={COLORS.FOREGROUND} style={styles.reading} />;
  if (!failure) return null;
  return (
    <View style={styles.failure}>
      <Paragraph style={styles.reason}>{`Earlier messages did not load. ${explain(failure)}`}</Paragraph>
      <SecondaryButton text="Try Again" onPress={retry} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  reading: { height: 48 },
  failure: { alignItems: 'center', padding: 2 * PADDING_INCREMENT },
  reason: { fontSize: 14, textAlign: 'center' },
});
