/*
 * Connects one date of the strip to the store: it reads the day's counts, draws them, and goes to
 * the date when pressed. The same counts are put into words for screen readers, which get nothing
 * from dots.
 */
import dayjs from 'dayjs';
import { Pressable, StyleSheet } from 'react-native';
import { shallowEqual } from 'react-redux';
import { type DayCounts, isDayKnown, selectDayCounts } from '@/calendar/day/dayItems';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { goToDate } from './calendarDates';
import { DateTab } from './DateTab';

type DateTabBarDayProps = {
  /** "YYYY-MM-DD" */
  date: string;
  isSelectedDay: boolean;
};

export function DateTabBarDay({ date, isSelectedDay }: DateTabBarDayProps) {
  const dispatch = useAppDispatch();
  // Compared by its fields, so a new object with the same counts causes no redraw.
  const counts = useAppSelector((state) => selectDayCounts(state, date), shallowEqual);
  // Keeps a day that is not loaded from being announced as one without sessions.
  const isKnown = useAppSelector((state) => isDayKnown(state, date));
  return (
    <Pressable
      role="tab"
      aria-selected={isSelectedDay}
      aria-label={`${dayjs(date).format('dddd, MMMM D')}, ${isKnown ? describe(counts) : 'not loaded'}`}
      onPress={() => {
        if (!isSelectedDay) dispatch(goToDate(date));
      }}
      style={styles.area}
    >
      <DateTab day={Number(date.slice(-2))} selectedDay={isSelectedDay} {...counts} />
    </Pressable>
  );
}

/**
 * Counts of zero become false and are filtered out: one completed and two uncompleted give "3
 * sessions, 1 completed".
 */
function describe({ completedSessions, unpublishedSessions, uncompletedSessions }: DayCounts) {
  const total = completedSessions + unpublishedSessions + uncompletedSessions;
  return [
    total === 0 ? 'no sessions' : total === 1 ? '1 session' : `${total} sessions`,
    completedSessions > 0 && `${completedSessions} completed`,
    unpublishedSessions > 0 && `${unpublishedSessions} unpublished`,
  ]
    .filter(Boolean)
    .join(', ');
}

const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 44, paddingTop: 6 },
});
