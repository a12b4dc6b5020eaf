import dayjs from 'dayjs';
import type { AppDispatch, RootState } from '@/app/store';
import { getWeekOffset } from '@/common/weeks';
import { getTeamCalendarForWeek, getTeamTemplatesForDay } from '@/programming/loading';
import { getDay, getDayForAthlete, getWeek } from '@/training/loading';
import { selectProgramWorkoutsOfDay } from './dayItems';
import { selectOpenCalendar } from './openCalendar';

type GetState = () => RootState;

/** Loads the sessions of a day again, if the open calendar is one person's. */
export const reloadSessions = (date: string) => async (dispatch: AppDispatch, getState: GetState) => {
  const { athleteId, isTeam } = selectOpenCalendar(getState());
  if (!isTeam) await dispatch(athleteId ? getDayForAthlete(date, athleteId) : getDay(date));
};

const reloadPlans = (date: string) => async (dispatch: AppDispatch, getState: GetState) => {
  const { teamId } = selectOpenCalendar(getState());
  const areStored = selectProgramWorkoutsOfDay(getState(), date, teamId) !== undefined;
  if (teamId && areStored) await dispatch(getTeamTemplatesForDay(teamId, date));
};

// A plan shows while no session stands for it. So that it never shows for a moment in place of its session,
// it comes after it and goes before it.

/** Loads a day of the open calendar again that a session has come to. */
export const reloadDayOfArrival = (date: string) => async (dispatch: AppDispatch) => {
  await dispatch(reloadSessions(date));
  await dispatch(reloadPlans(date));
};

/** Loads a day of the open calendar again that a session has gone from. */
export const reloadDayOfDeparture = (date: string) => async (dispatch: AppDispatch) => {
  await dispatch(reloadPlans(date));
  await dispatch(reloadSessions(date));
};

/** Loads the week of a day and the one after it again, on the open calendar. */
export const reloadWeeksFrom = (date: string) => (dispatch: AppDispatch, getState: GetState) => {
  const { teamId, athleteId, isTeam } = selectOpenCalendar(getState());
  const first = getWeekOffset(dayjs(date).toDate());
  for (const offset of [first, first + 1]) {
    if (!isTeam && !athleteId) dispatch(getWeek(offset));
    // This loads the athlete's week as well.
    if (teamId) dispatch(getTeamCalendarForWeek(teamId, offset));
  }
};
