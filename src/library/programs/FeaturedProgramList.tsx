/*
 * Lists the featured programs in a scrolling column, or shows why it cannot: no connection, a
 * failed request, or one still under way. It passes the flag from its route on through
 * `CalendarFabContext`, so that whatever the rows open can read it.
 */
import { use } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { OnlineContext } from '@/common/OnlineContext';
import { useFeaturedProgramsQuery } from '@/library/api';
import { CalendarFabContext } from '@/library/CalendarFabContext';
import { FeaturedProgram } from './FeaturedProgram';

/**
 * The flag comes as a route parameter because a context value set around another screen's content
 * does not reach this one.
 */
type Props = ScreenProps<{ isInCalendarFABContext: boolean }>;

/** The programs that are free for everybody. */
export function FeaturedProgramList({ route }: Props) {
  const { online } = use(OnlineContext);
  const { data, error, refetch } = useFeaturedProgramsQuery();
  // Being offline comes first, so it hides even a list that has been loaded.
  if (!online) return <EmptyState />;
  // An error counts only while there is no data: if a later request fails, the programs already
  // loaded stay on screen.
  if (!data) {
    return error ? <LoadFailed what="Programs" error={error} retry={refetch} /> : <LoadingState />;
  }
  return (
    <CalendarFabContext value={route.params.isInCalendarFABContext}>
      <FlatList
        data={data}
        keyExtractor={({ teamId }) => String(teamId)}
        renderItem={({ item }) => <FeaturedProgram program={item} />}
        style={styles.list}
      />
    </CalendarFabContext>
  );
}

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: COLORS.WHITE } });
