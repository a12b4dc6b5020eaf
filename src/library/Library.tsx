/*
 * Shows the library as a row of tabs, all five on its own or just the first two when it is opened
 * for the calendar. The route's parameter chooses the tabs, their width and the source that is
 * tracked, and reaches the lists through CalendarFabContext. Without a connection an empty state
 * covers the screen while the tabs stay mounted but hidden.
 */
import { use, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { TabListView } from '@/common/kit/screens/TabListView';
import { OnlineContext } from '@/common/OnlineContext';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { ProgramsList } from '@/teams/memberships/ProgramsList';
import { TeamsList } from '@/teams/memberships/TeamsList';
import { CalendarFabContext } from './CalendarFabContext';
import { CircuitList, ExerciseList } from './lists/LibraryItems';
import { SessionList } from './sessions/SessionList';
import { trackLibraryAction } from './trackLibraryAction';

/**
 * The order matters: the calendar takes the first two entries, so sessions and programs must stay
 * in front.
 */
const TABS = [
  { key: 'sessions', title: 'Sessions', Content: SessionList },
  { key: 'programs', title: 'Programs', Content: ProgramsList },
  { key: 'teams', title: 'Teams', Content: TeamsList },
  { key: 'exercises', title: 'Exercises', Content: ExerciseList },
  { key: 'circuits', title: 'Circuits', Content: CircuitList },
];

/** What a day can be filled with. */
const TABS_FOR_CALENDAR = TABS.slice(0, 2);

/** Everything that training can be made of. */
export function Library({ route }: ScreenProps<{ isInCalendarFabContext: boolean } | undefined>) {
  // The route may come without parameters, which counts as opened on its own.
  const isInCalendarFabContext = route.params?.isInCalendarFabContext ?? false;
  const { online } = use(OnlineContext);
  const tabs = isInCalendarFabContext ? TABS_FOR_CALENDAR : TABS;
  const [navigationIndex, setNavigationIndex] = useState(0);
  const { title } = tabs[navigationIndex];

  // Runs on mount and again when the title changes, so a switch of tabs sends both events. Going
  // offline and back sends none, as the connection is not among the dependencies.
  useEffect(() => {
    const source = isInCalendarFabContext ? 'FAB' : 'Nav';
    EventTrackingService.track(SEGMENT_EVENTS['Library-Viewed'].key, { source });
    trackLibraryAction(`${title} Tab`, 'Viewed');
  }, [isInCalendarFabContext, title]);

  // Unmounting the tabs while offline would lose the state of their lists, so only the display
  // style changes.
  return (
    <CalendarFabContext value={isInCalendarFabContext}>
      {!online && (
        <FullScreenView>
          <EmptyState />
        </FullScreenView>
      )}
      {/* Out of sight, not gone: a form that is open above it keeps what was typed. */}
      <View style={online ? styles.content : styles.hidden}>
        <TabListView
          routes={tabs}
          navigationIndex={navigationIndex}
          onIndexChange={setNavigationIndex}
          renderScene={({ route: { Content } }) => <Content />}
          tabWidth={isInCalendarFabContext ? undefined : 0.28}
        />
      </View>
    </CalendarFabContext>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 }, hidden: { display: 'none' } });
