import { use, useEffect, useLayoutEffect } from 'react';
import type { AppDispatch, RootState } from '@/app/store';
import { AthleteCalendarDay } from '@/calendar/day/AthleteCalendarDay';
import { TeamCalendarDay } from '@/calendar/planned/TeamCalendarDay';
import { synchronizeTraining } from '@/calendar/synchronizeTraining';
import { OnlineContext } from '@/common/OnlineContext';
import { useCurrentDate } from '@/common/useCurrentDate';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { addDays, getWeekDays } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { console } from '@/core/logger';
import { dayKey } from '@/core/marks';
import { selectStartsOnMonday } from '@/core/user/user';
import { getWeek } from '@/training/loading';
import { goToDate, leaveEarlierDay, setDate } from './calendarDates';
import { DateStrip } from './DateStrip';
import { DayPager } from './DayPager';
import { loadMissingDays, refreshCalendar, refreshOpenCalendar } from './loadWeeks';
import { getWeekPages } from './weekRanges';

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
  const today = useCurrentDate((newDay) => dispatch(goToDate(newDay)));
  const startsOnMonday = useAppSelector(selectStartsOnMonday);
  const { selectedDate, visibleDate } = useAppSelector(({ calendarDates }) => calendarDates);

  const week = getWeekDays(selectedDate, startsOnMonday);
  const [firstSelectedDay] = week;
  const [firstVisibleDay] = getWeekDays(visibleDate, startsOnMonday);

  useAthleteUnitChangeListener();

  // The selected day is the one on which the app was opened. That may be days before the calendar is first looked at.
  useLayoutEffect(() => {
    dispatch(leaveEarlierDay());
  }, [dispatch]);

  // When first shown, and again with every new connection.
  useLayoutEffect(() => {
    if (online) dispatch(refreshCalendar());
  }, [dispatch, online]);

  // The calendar of a team or an athlete. It is loaded below when it is first shown, so here with new connections only.
  useUpdateEffect(() => {
    if (online && !currentUser) dispatch(refreshOpenCalendar());
  }, [online]);

  // The neighbours of the strip's week must be there before a swipe shows them.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another calendar has other weeks
  useEffect(() => {
    if (!online) return;
    const neighbours = [0, -7, 7].map((days) => addDays(firstVisibleDay, days));
    for (const day of new Set([firstSelectedDay, ...neighbours])) {
      dispatch(loadMissingDays(getWeekDays(day, startsOnMonday)));
    }
  }, [dispatch, online, firstSelectedDay, firstVisibleDay, startsOnMonday, teamId, athleteId]);

  const pages = week.map((date) => {
    const isOnePersons = currentUser || athleteId !== undefined;
    return {
      // Each athlete's day has a key of its own: what was open or typed on one must not show on another's.
      key: dayKey(date, athleteId),
      page: isOnePersons ? (
        <AthleteCalendarDay teamId={teamId} athleteId={athleteId} date={date} />
      ) : (
        <TeamCalendarDay teamId={teamId} date={date} />
      ),
    };
  });

  return (
    <>
      <DateStrip weeks={getWeekPages(today, startsOnMonday)} />
      <DayPager
        pages={pages}
        pageIndex={week.indexOf(selectedDate)}
        onPageChange={(index) => dispatch(setDate(week[index]))}
      />
    </>
  );
}

const reloadInNewUnits = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { visibleDate } = getState().calendarDates;
  const load = () =>
    Promise.all([dispatch(getWeek(visibleDate)), dispatch(getWeek(addDays(visibleDate, 7)))]);
  await dispatch(synchronizeTraining(load)).catch(console.warn);
};

/** The server sends weights in the user's unit: after a change, what is on the screen is loaded again. */
function useAthleteUnitChangeListener() {
  const dispatch = useAppDispatch();
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  useUpdateEffect(() => {
    dispatch(reloadInNewUnits());
  }, [isMetric]);
}
