/*
 * Loads the conversations, keeps them fresh while the screen is in front, and shows them in
 * sections or, during a search, as one flat list of matches. Chat deals with loading and failure
 * and passes the reply to Conversations, which sorts it into people, teams and programs. The
 * search runs over all three, while the sections also get the rows ordered by activity. Pulling
 * down refetches first and then renews those rows.
 */
import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { FlatList, ScrollView, SectionList, StyleSheet, View } from 'react-native';
import { Lifter } from '@/common/kit/art/Lifter';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { NothingFound } from '@/common/kit/screens/NothingFound';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { SearchBar } from '@/common/kit/search/SearchBar';
import { useListFilter } from '@/common/kit/search/useListFilter';
import { H2 } from '@/common/kit/text/H2';
import { useBusy } from '@/common/useBusy';
import { useSteadyRows } from '@/common/useSteadyRows';
import type { Failure } from '@/core/server/ask';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useNotificationsOf, useViewedNotifications } from '@/notifications/useViewedNotifications';
import { type StreamsReply, useStreamsQuery } from './api';
import { byActivity, keyOf, sectionsOf, sortStreams } from './hub/conversationLists';
import { StreamRow } from './hub/StreamRow';
import { UnsentMessages } from './hub/UnsentMessages';

const POLL_MS = 20_000;

/** The list of the person's conversations. */
export function Chat() {
  // False while another screen lies on top. The interval is then 0, which turns polling off
  // although this screen stays mounted.
  const isInFront = useIsFocused();
  useViewedNotifications('chat', useNotificationsOf('chat').notifications);
  const { data, error, refetch } = useStreamsQuery(undefined, {
    pollingInterval: isInFront ? POLL_MS : 0,
    skipPollingIfUnfocused: true,
    refetchOnFocus: true,
    // Narrowed to two fields, so that a poll that changes neither of them does not render the list
    // again.
    selectFromResult: (result) => ({ data: result.data, error: result.error as Failure | undefined }),
  });
  // Data comes before the error: if a later poll fails, the person keeps the list already loaded.
  // The failure screen is for when there is nothing to show.
  if (data) return <Conversations streams={data} refresh={refetch} />;
  return error ? <LoadFailed what="Messages" error={error} retry={refetch} /> : <LoadingState />;
}

type ConversationsProps = { streams: StreamsReply; refresh: () => PromiseLike<unknown> };

function Conversations({ streams, refresh }: ConversationsProps) {
  const isCoach = useIsCoach();
  const { isBusy, run } = useBusy();
  const lists = sortStreams(streams);
  // One flat list for the search, for the unsent messages and for telling whether there is any
  // conversation.
  const all = [...lists.people, ...lists.teams, ...lists.programs];
  const { rows: latest = [], renew } = useSteadyRows(byActivity(lists), keyOf);
  // The order matters: renew waits until the refetch is over, so that it does not run while the
  // old reply is still in place. The whole function goes through run, whose isBusy drives the
  // spinner.
  async function reload() {
    await refresh();
    renew();
  }
  // Shared with the filter hook. It is null while nothing is searched, because the FlatList is
  // mounted only when there are search terms.
  const results = useRef<FlatList>(null);
  const { filteredList, searchTerms, setSearchTerms, clearSearch, setDidSelectValue } = useListFilter(
    all,
    results,
  );

  // This return has to stay below the hooks, which React needs in the same order on each render.
  // Unsent messages are shown here too, as the section list that otherwise holds them is not
  // drawn.
  if (all.length === 0) {
    return (
      <ScrollView style={styles.screen} contentContainerStyle={styles.empty}>
        <UnsentMessages streams={all} />
        <EmptyState
          subText={'When you join a community,\nmessages will appear here.'}
          image={<Lifter width={120} height={88} />}
        />
      </ScrollView>
    );
  }
  return (
    <View style={styles.screen}>
      <SearchBar
        placeholder="Search people, teams, and programs"
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      {searchTerms ? (
        <FlatList
          ref={results}
          data={filteredList}
          keyExtractor={keyOf}
          renderItem={({ item }) => <StreamRow stream={item} onOpen={() => setDidSelectValue(true)} />}
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          ListEmptyComponent={<NothingFound clearSearch={clearSearch} />}
        />
      ) : (
        <SectionList
          sections={sectionsOf(latest, lists, isCoach)}
          keyExtractor={keyOf}
          renderItem={({ item }) => <StreamRow stream={item} />}
          renderSectionHeader={({ section }) => <H2 style={styles.header}>{section.title}</H2>}
          ListHeaderComponent={<UnsentMessages streams={all} />}
          stickySectionHeadersEnabled
          initialNumToRender={20}
          refreshControl={<RefreshControl refreshing={isBusy} onRefresh={() => run(reload)} />}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  empty: { flexGrow: 1 },
  header: {
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
});
