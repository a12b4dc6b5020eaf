import type { Ref } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { NewestMessage } from './NewestMessage';
import { NotLoaded } from './NotLoaded';
import { useConversation, useNewsFurtherBack, useOlderMessages } from './useConversation';
import { keyOfRow, type Row, rowsOf, useWaiting } from './waiting';

type MessageListProps = {
  ref?: Ref<FlatList<Row>>;
  streamId: number;
  /** How often news are asked for. */
  everyMs: number;
  renderRow: (row: Row, newer: Row | undefined, older: Row | undefined) => React.ReactElement;
  /** In place of a list without messages. */
  whenEmpty?: React.ReactElement;
};

/** The messages of a conversation from the bottom up: the newest stands next to where one writes. */
export function MessageList({ ref, streamId, everyMs, renderRow, whenEmpty }: MessageListProps) {
  const { conversation, error, retry } = useConversation(streamId, everyMs);
  const older = useOlderMessages(streamId);
  const onViewableItemsChanged = useNewsFurtherBack(streamId, everyMs);
  const rows = rowsOf(conversation?.messages ?? [], useWaiting(streamId));

  // Who has left a team is shown nothing more of it.
  if (error?.reason === 'gone' || (error && !conversation && rows.length === 0)) {
    return <NotLoaded error={error} retry={retry} />;
  }
  if (rows.length === 0) return conversation ? (whenEmpty ?? <View style={styles.list} />) : <LoadingState />;
  const hasOlder = conversation !== undefined && conversation.from > 0;
  return (
    <>
      {conversation && <NewestMessage message={conversation.messages[0]} />}
      <FlatList
        ref={ref}
        inverted
        data={rows}
        keyExtractor={keyOfRow}
        renderItem={({ item, index }) => renderRow(item, rows[index - 1], rows[index + 1])}
        // A screen full at first, then a few at a time: more would hold up the finger.
        initialNumToRender={12}
        maxToRenderPerBatch={3}
        windowSize={7}
        onEndReached={hasOlder ? older.read : undefined}
        onEndReachedThreshold={0.5}
        onViewableItemsChanged={onViewableItemsChanged}
        ListFooterComponent={
          conversation ? (
            <Older failure={older.failure} isReading={older.isReading} retry={older.read} />
          ) : (
            <Older failure={error} isReading={!error} retry={retry} />
          )
        }
        // Who reads further up stays there when something new arrives.
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 50 }}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        aria-label="Messages"
        style={styles.list}
      />
    </>
  );
}

/** Stands above the oldest message while there are more. */
function Older({ failure, isReading, retry }: { failure?: Failure; isReading: boolean; retry: () => void }) {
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
