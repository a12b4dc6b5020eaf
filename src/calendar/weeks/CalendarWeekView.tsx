import { use, useEffect, useLayoutEffect } from 'react';
import { AthleteCalendarDay } from '@/calendar/day/AthleteCalendarDay';
import { OnlineContext } from '@/common/OnlineContext';
import { formatDate } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { resetDate, setDate } from '@/core/ui';
import { TeamCalendarDay } from '@/programming/TeamCalendarDay';
import { DateTabBarNewNewFinal } from './DateTabBarNewNewFinal';
import { DayPager } from './DayPager';
import { recountWeekOffsets } from './goToDate';
import { loadUnknownWeek, refreshWeeksInView } from './loadWeeks';
import { useAthleteUnitChangeListener } from './useAthleteUnitChangeListener';
import { useCurrentDate } from './useCurrentDate';
import { getWeeks } from './weekRanges';

type CalendarWeekViewProps = {
  teamId?: number;
  /** The user's own calendar. */
  currentUser?: boolean;
  /** In a coach's view of an athlete. */
  athleteId?: number;
};

/** The strip of dates, and below it the days of the week that holds the selected one. */
export function CalendarWeekView({ teamId = 0, currentUser = false, athleteId }: CalendarWeekViewProps) {
  const dispatch = useAppDispatch();
  const { online } = use(OnlineContext);
  const today = useCurrentDate(() => dispatch(resetDate(0, new Date())));
  const startsOnMonday = useAppSelector(({ user }) => user.training_week_starts_on_monday === true);
  const { displayedOffset, weekOffset, selectedDate } = useAppSelector(({ ui }) => ui.trainingView);

  const weeks = getWeeks(new Date(today), startsOnMonday);

  useAthleteUnitChangeListener();

  // Before anything is painted: midnight and a new first weekday must not turn the page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: both move the weeks under the days
  useLayoutEffect(() => {
    dispatch(recountWeekOffsets());
  }, [dispatch, today, startsOnMonday]);

  // When first shown, and again with every new connection.
  useLayoutEffect(() => {
    if (online) dispatch(refreshWeeksInView());
  }, [dispatch, online]);

  // The neighbours of the strip's week must be there before a swipe shows them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another calendar has other weeks
  useEffect(() => {
    if (!online) return;
    for (const offset of new Set([displayedOffset, weekOffset, weekOffset - 1, weekOffset + 1])) {
      dispatch(loadUnknownWeek(offset));
    }
  }, [dispatch, online, displayedOffset, weekOffset, teamId, athleteId]);

  const week = weeks.getWeek(displayedOffset);
  const pages = week.map((day) => {
    const date = formatDate(day.date);
    const isOnePersons = currentUser || athleteId !== undefined;
    return {
      key: date,
      page: isOnePersons ? (
        <AthleteCalendarDay teamId={teamId} athleteId={athleteId} date={date} />
      ) : (
        <TeamCalendarDay teamId={teamId} date={date} />
      ),
    };
  });

  return (
    <>
      <DateTabBarNewNewFinal weeks={weeks} />
      <DayPager
        pages={pages}
        pageIndex={weeks.getDayIndex(selectedDate)}
        onPageChange={(index) => dispatch(setDate(displayedOffset, week[index].date))}
      />
    </>
  );
}
