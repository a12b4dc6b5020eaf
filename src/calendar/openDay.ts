import type { AppDispatch } from '@/app/store';
import { console } from '@/core/logger';
import { navigate } from '@/core/navigation';
import { type Calendar, switchCalendar } from '@/teams/switchCalendar';
import type { TrainingSession } from '@/training/trainingTransform';
import { showTeam } from './showTeam';
import { goToDate } from './weeks/calendarDates';
import { refreshOpenCalendar } from './weeks/loadWeeks';

/**
 * Shows a day, "YYYY-MM-DD", on the open calendar, from any screen. It is loaded again: what leads to a day is often
 * news of what somebody has just planned or trained there.
 */
export const openDay = (date: string) => (dispatch: AppDispatch) => {
  dispatch(goToDate(date));
  // Back to it: what was opened over the calendar closes.
  navigate('Home', { screen: 'CalendarNav', params: { screen: 'Calendar', pop: true } });
  // Nobody waits for it: until it is there, the day shows what is stored.
  dispatch(refreshOpenCalendar()).catch((error) => console.warn('An opened day did not load', error));
};

/** Shows a day on whichever calendar, if it is still wanted by the time that this one is found. */
export const openDayOf =
  (calendar: Calendar, date: string, isStillWanted: () => boolean) => async (dispatch: AppDispatch) => {
    if (await dispatch(switchCalendar(calendar, isStillWanted))) dispatch(openDay(date));
  };

type Shown = Pick<TrainingSession, 'athleteId' | 'teamId' | 'dateString'>;

/** Shows a session on the calendar that it belongs to: the user's own, or that of an athlete whom they coach. */
export const openDayOfSession =
  ({ athleteId, teamId, dateString }: Shown, isStillWanted: () => boolean) =>
  (dispatch: AppDispatch) => {
    if (athleteId) return dispatch(openDayOf({ kind: 'athlete', id: athleteId }, dateString, isStillWanted));
    dispatch(showTeam(teamId));
    return dispatch(openDayOf({ kind: 'self' }, dateString, isStillWanted));
  };
