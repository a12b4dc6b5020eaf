/*
 * Shows the sessions and program workouts of one date as a list of cards, with a button for adding
 * more over it. The items come merged from useCalendarMerging, and two further selectors tell
 * whether the day is loading and whether it is known at all. From these the component picks a
 * loading state, an offer to retry, or the list, which has its own views for a day without items.
 * Retrying, pulling the list down and the rest day share one refresh function.
 */
import { useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { LoadingState } from '@/common/LoadingState';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { FEATURES } from '@/core/features';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { RefreshControl } from '@/platform/RefreshControl';
import { ProgramWorkoutCard } from '@/programming/ProgramWorkoutCard';
import { AthleteCalendarDayHeader } from './AthleteCalendarDayHeader';
import { CalendarFloatingActionButton } from './CalendarFloatingActionButton';
import { calendarDayStyles, refreshButtonColors } from './calendarDayStyles';
import { DayNotLoaded } from './DayNotLoaded';
import { type MergedTrainingItem, selectSessionsOfDay, TRAINING_SOURCE_TYPES } from './dayItems';
import { EmptyDay } from './EmptyDay';
import { RestDay } from './RestDay';
import { refreshDay } from './refreshDay';
import { SessionCard } from './SessionCard';
import { useAthleteCalendarDayMenu } from './useAthleteCalendarDayMenu';
import { useCalendarMerging } from './useCalendarMerging';

type AthleteCalendarDayProps = {
  /** "YYYY-MM-DD" */
  date: string;
  teamId: number;
  /** In a coach's view of an athlete. */
  athleteId?: number;
};

/** A day of one person's training. */
export function AthleteCalendarDay({ date, teamId, athleteId }: AthleteCalendarDayProps) {
  const dispatch = useAppDispatch();
  const isOn = useFeatureFlag();
  const { online, showOfflineAlert } = useOfflineAlertMode();
  const items = useCalendarMerging(date, { teamId, athleteId });
  // Either of two slices may be loading this date, and one of them is enough.
  const isLoading = useAppSelector(({ ui, template }) => ui.loading[date] || template.loading[date]);
  // An undefined result counts as a day that was never loaded. Any other result counts as known,
  // so a day without items then gets the list with its empty view rather than the offer to retry.
  const isKnown = useAppSelector((state) => selectSessionsOfDay(state, date, athleteId) !== undefined);

  const list = useRef<FlatList>(null);
  // The timer may fire when the list is gone, hence the optional call. With no items there is
  // nothing to scroll.
  const scrollToTop = () => {
    // The new card has its place only after the next drawing.
    if (items.length > 0) setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), 50);
  };
  // The same callback for creating a session serves the empty day and the floating button.
  const { createSessionCallback, trackFabClosed, isCoach } = useAthleteCalendarDayMenu(
    teamId,
    date,
    scrollToTop,
  );

  // Offline, nothing is dispatched and the user gets the alert instead.
  const refresh = () => (online ? dispatch(refreshDay(date, { teamId, athleteId })) : showOfflineAlert());

  // Both early returns ask for an empty list, so cards already there stay visible during a
  // refresh. Loading is checked first: otherwise an unknown day would go on offering a retry while
  // it is being fetched.
  if (items.length === 0 && isLoading) return <LoadingState />;
  if (items.length === 0 && !isKnown) return <DayNotLoaded onRetry={refresh} />;

  // The last two characters are the day of the month, and Number drops the leading zero:
  // "2026-03-05" gives 5.
  const day = Number(date.slice(-2));
  return (
    <View style={calendarDayStyles.list}>
      <FlatList
        ref={list}
        data={items}
        keyExtractor={getKey}
        renderItem={({ item, index }) => {
          const isLast = index === items.length - 1;
          // The id means a session for one type of item and a program workout for the other, so
          // the type has to be checked before the id is handed to a card.
          return item.type === TRAINING_SOURCE_TYPES.INSTANCE ? (
            <SessionCard sessionId={item.id} isLast={isLast} />
          ) : (
            <ProgramWorkoutCard programWorkoutId={item.id} isLastCard={isLast} />
          );
        }}
        ListHeaderComponent={<AthleteCalendarDayHeader date={date} />}
        ListEmptyComponent={
          isCoach && isOn(FEATURES.MOBILE_COACH_PROGRAMMING_V1) ? (
            <EmptyDay day={day} createSession={createSessionCallback} />
          ) : (
            <RestDay day={day} refreshWeek={refresh} />
          )
        }
        ListFooterComponent={items.length > 0 ? <View style={styles.roomForButton} /> : undefined}
        initialNumToRender={1}
        maxToRenderPerBatch={1}
        refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} {...refreshButtonColors} />}
        style={calendarDayStyles.list}
        contentContainerStyle={calendarDayStyles.content}
      />
      <CalendarFloatingActionButton
        createSessionCallback={createSessionCallback}
        trackFabClosed={trackFabClosed}
      />
    </View>
  );
}

/** A session made on this device keeps its card while it changes its temporary id for the server's. */
const getKey = (item: MergedTrainingItem, index: number) =>
  item.type === TRAINING_SOURCE_TYPES.INSTANCE && item.isLocalToDevice
    ? `new ${index}`
    : `${item.type} ${item.id}`;

// The last card can be scrolled out from under the round button.
const styles = StyleSheet.create({ roomForButton: { height: 76 } });
