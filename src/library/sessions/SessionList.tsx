/*
 * Draws the person's sessions below the featured ones, from one of two sources: templates, or
 * sessions standing on a calendar. Both hooks run on each render, and `filter` decides whose rows,
 * error and reload function feed the single list. For a coach the calendar query is skipped and
 * the filter buttons are left out, so the list starts and stays on templates. When there are no
 * rows, `Nothing` tells loading, failure and a truly empty list apart.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H2 } from '@/common/kit/text/H2';
import { useBusy } from '@/common/useBusy';
import { useIsCoach } from '@/core/user/useIsCoach';
import { useOwnSessionsQuery } from '@/library/api';
import { ListFilter } from '@/library/lists/ListFilter';
import { containerMarginLeft } from '@/library/look';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { CalendarSessionListItem } from './CalendarSessionListItem';
import { CreateTemplateButton } from './CreateTemplateButton';
import { FeaturedSessions } from './FeaturedSessions';
import { TemplateListItem } from './TemplateListItem';
import { useSessionTemplates } from './useSessionTemplates';

const SESSION_LIST_FILTERS = ['On Calendar', 'Templates'] as const;

type Filter = (typeof SESSION_LIST_FILTERS)[number];

/** Sessions to put on a calendar: featured ones, and the person's own. */
export function SessionList() {
  const isCoach = useIsCoach();
  const [filter, setFilter] = useState<Filter>(isCoach ? 'Templates' : 'On Calendar');
  const templates = useSessionTemplates();
  // Loaded again each time it comes into view: sessions are made and deleted on the calendar.
  const isInView = useIsFocused();
  // Skipped for a coach, who starts on templates and gets no filter buttons, and while the screen
  // is out of view. Coming back into view lifts the skip.
  const sessions = useOwnSessionsQuery(undefined, { skip: isCoach || !isInView });
  const { isBusy, run } = useBusy();
  const isTemplates = filter === 'Templates';

  // Only the filter buttons go through here. `showTemplates` on a calendar row calls `setFilter`
  // directly, so that switch is not tracked as a filter change.
  function choose(chosen: Filter) {
    setFilter(chosen);
    trackLibraryAction('Session List', 'Filter Changed', chosen);
  }

  // Stays undefined until the chosen source has data, whereas an empty array means it answered
  // with nothing; the empty state below depends on that difference. The rows are finished
  // elements, and `keyExtractor` reads the `key` set on each here.
  const rows = isTemplates
    ? templates.templateIds?.map((id) => <TemplateListItem key={id} workoutId={id} templates={templates} />)
    : sessions.data?.map((session) => (
        <CalendarSessionListItem
          key={session.id}
          session={session}
          showTemplates={() => setFilter('Templates')}
          addTemplate={templates.add}
        />
      ));
  // The error and the reload must come from the same source as the rows, or a retry would load the
  // list that is not shown.
  const error = isTemplates ? templates.error : sessions.error;
  const reload = isTemplates ? templates.load : sessions.refetch;

  // An error is passed on only while there are no rows at all. If a reload fails after an earlier
  // answer of `[]`, the list still says that nothing was created.
  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => item}
      keyExtractor={({ key }) => String(key)}
      initialNumToRender={10}
      refreshControl={<RefreshControl refreshing={isBusy} onRefresh={() => run(async () => reload())} />}
      ListHeaderComponent={
        <>
          <FeaturedSessions />
          <View style={styles.header}>
            <H2>My Sessions</H2>
            {!isCoach && (
              <ListFilter filters={SESSION_LIST_FILTERS} selectedFilter={filter} setSelectedFilter={choose} />
            )}
          </View>
          {isTemplates && <CreateTemplateButton addTemplate={templates.add} />}
        </>
      }
      ListEmptyComponent={
        <Nothing
          isTemplates={isTemplates}
          isLoading={!rows && !error}
          error={rows ? undefined : error}
          retry={reload}
        />
      }
      style={styles.list}
    />
  );
}

type NothingProps = {
  isTemplates: boolean;
  isLoading: boolean;
  /**
   * Taken from the props of `LoadFailed`, so the two types cannot drift apart.
   */
  error: Parameters<typeof LoadFailed>[0]['error'] | undefined;
  retry: () => void;
};

/**
 * The order matters: the empty texts claim that nothing exists, so loading and failure have to be
 * ruled out first.
 */
function Nothing({ isTemplates, isLoading, error, retry }: NothingProps) {
  if (isLoading) return <LoadingState />;
  if (error) return <LoadFailed what="Sessions" error={error} retry={retry} />;
  return isTemplates ? (
    <EmptyState
      headerText="No Session Templates Created"
      subText="Once you create session templates, they'll appear here."
    />
  ) : (
    <EmptyState
      headerText="No Sessions Created"
      subText="Once you create sessions on your calendar, they'll appear here."
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  header: {
    ...Layout.rowRowSpaceBetween,
    flexWrap: 'wrap',
    marginTop: 2 * PADDING_INCREMENT,
    paddingHorizontal: containerMarginLeft,
  },
});
