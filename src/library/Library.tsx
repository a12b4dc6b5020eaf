import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { use } from 'react';
import { SectionList, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { H2 } from '@/common/kit/text/H2';
import { OnlineContext } from '@/common/OnlineContext';
import { useAppSelector } from '@/core/hooks';
import { useFeaturedProgramsQuery } from './api';
import { CalendarFabContext } from './CalendarFabContext';
import { type ProgramEntry, ProgramRow } from './ProgramRow';
import type { LibraryRoutes } from './routes';

const PROGRAM = 2;

/** The programs that can be put on a calendar. */
export function Library({ route }: NativeStackScreenProps<LibraryRoutes, 'Library'>) {
  const { online } = use(OnlineContext);
  if (!online) {
    return (
      <FullScreenView>
        <EmptyState
          icon="cloud-off-outline"
          headerText="Offline"
          subText="Library is not available in offline mode. Check back when you have internet connection."
        />
      </FullScreenView>
    );
  }
  return (
    <CalendarFabContext value={route.params.isInCalendarFabContext}>
      <Programs />
    </CalendarFabContext>
  );
}

function Programs() {
  const memberships = useAppSelector(({ userProgramming }) => userProgramming);
  const { data: featuredPrograms = [], isLoading, error, refetch } = useFeaturedProgramsQuery();
  if (isLoading) return <LoadingState />;
  if (error) return <LoadFailed what="Programs" error={error} retry={refetch} />;

  const isOwn = (teamId: number) => memberships.some(({ id }) => id === teamId);
  const sections: { title: string; data: ProgramEntry[] }[] = [
    {
      title: 'My Programs',
      data: memberships
        .filter(({ type }) => type === PROGRAM)
        .map((program) => ({ ...program, teamId: program.id })),
    },
    { title: 'Free Programs', data: featuredPrograms.filter(({ teamId }) => !isOwn(teamId)) },
  ];
  return (
    <SectionList
      sections={sections.filter(({ data }) => data.length > 0)}
      keyExtractor={({ teamId }) => String(teamId)}
      renderSectionHeader={({ section }) => <H2 style={styles.heading}>{section.title}</H2>}
      renderItem={({ item }) => <ProgramRow program={item} />}
      ListEmptyComponent={
        <EmptyState
          icon="calendar-blank"
          headerText="No Programs"
          subText="There is no program to add at the moment."
        />
      }
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  heading: { padding: 2 * PADDING_INCREMENT, paddingBottom: 0, backgroundColor: COLORS.WHITE },
});
