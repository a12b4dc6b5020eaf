import type { AppDispatch, RootState } from '@/app/store';
import { synchronizeTraining } from '@/calendar/synchronizeTraining';
import { addDays } from '@/common/weeks';
import { reportFailure } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { getTeamCalendarForWeek, getTeamTemplatesForDay } from '@/planning/loading';
import { getDay, getDayForAthlete, getWeek } from '@/training/loading';
import { type OpenCalendar, type PersonalCalendar, selectOpenCalendar } from '@/training/openCalendar';
import { selectProgramWorkoutsOfDay } from './dayItems';

type GetState = () => RootState;

// The calendar is the one that was open when the change was made: a coach may have gone on to another.

/** Loads the sessions of a day again, if the calendar is one person's. */
const reloadSessions =
  (date: string, { athleteId, isTeam }: OpenCalendar) =>
  async (dispatch: AppDispatch) => {
    if (!isTeam) await dispatch(athleteId ? getDayForAthlete(date, athleteId) : getDay(date));
  };

const reloadPlans =
  (date: string, { teamId }: OpenCalendar) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const areStored = selectProgramWorkoutsOfDay(getState(), date, teamId) !== undefined;
    if (teamId && areStored) await dispatch(getTeamTemplatesForDay(teamId, date));
  };

// A plan shows while no session stands for it. So that it never shows for a moment in place of its session, a day gets its
// sessions first and then its plans, and loses them in the other order.

/** Loads a day again that a session has come to. */
export const reloadDayOfArrival = (date: string, calendar: OpenCalendar) => async (dispatch: AppDispatch) => {
  await dispatch(reloadSessions(date, calendar));
  await dispatch(reloadPlans(date, calendar));
};

/** Loads a day again that a session has gone from. */
export const reloadDayOfDeparture =
  (date: string, calendar: OpenCalendar) => async (dispatch: AppDispatch) => {
    await dispatch(reloadPlans(date, calendar));
    await dispatch(reloadSessions(date, calendar));
  };

/** Loads the week of a day and the one after it again, on the open calendar. */
export const reloadWeeksFrom = (date: string) => (dispatch: AppDispatch, getState: GetState) => {
  const { teamId, athleteId, isTeam } = selectOpenCalendar(getState());
  for (const day of [date, addDays(date, 7)]) {
    if (!isTeam && !athleteId) dispatch(getWeek(day));
    // This loads the athlete's week as well.
    if (teamId) dispatch(getTeamCalendarForWeek(teamId, day));
  }
};

/**
 * Sends what is unsaved, then loads a day of a person's calendar again, and its week with it: what is gone from
 * the day may have been moved to the next.
 */
export const refreshDay =
  (date: string, { teamId, athleteId }: PersonalCalendar) =>
  async (dispatch: AppDispatch) => {
    let notLoaded: (Failure | undefined)[] = [];
    const notSent = await dispatch(
      synchronizeTraining(async () => {
        notLoaded = await Promise.all([
          // With an athlete's calendar open, this loads the athlete's week as well.
          teamId ? dispatch(getTeamCalendarForWeek(teamId, date)) : undefined,
          athleteId ? undefined : dispatch(getWeek(date)),
        ]);
      }),
    );
    const failure = notSent ?? notLoaded.find((reason) => reason !== undefined);
    if (failure) {
      dispatch(reportFailure('Calendar Not Refreshed', failure));
      return;
    }
    outdate('Figures');
  };
