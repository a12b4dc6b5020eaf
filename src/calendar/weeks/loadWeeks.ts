import type { AppDispatch, RootState } from '@/app/store';
import { selectProgramWorkoutsOfDay, selectSessionsOfDay } from '@/calendar/day/dayItems';
import { synchronizeTraining } from '@/calendar/synchronizeTraining';
import { getWeekDays } from '@/common/weeks';
import { firstFrame } from '@/core/device/firstFrame';
import { dayKey } from '@/core/marks';
import { resendLater } from '@/core/outbox/resending';
import { type Failure, isFinal } from '@/core/server/ask';
import { getRequestState } from '@/core/server/requestStore';
import { selectStartsOnMonday } from '@/core/user/user';
import { getTeamCalendarForWeek, getTeamPlans } from '@/planning/loading';
import { selectIsOwnCalendar } from '@/training/coachContext';
import { getProgramsInRange } from '@/training/loading';
import { wasLoaded } from '@/training/moments';
import { selectOpenCalendar } from '@/training/openCalendar';
import { saveAll } from '@/training/saving';
import { ACTIONS, isDayLoading } from '@/training/trainingLoading';

type GetState = () => RootState;

/** Whether a load of the open calendar got no answer, and was not made up for yet. */
let isBehind = false;

/**
 * Runs a load of the calendar. If it gets no answer, the calendar is loaded again together with the next attempt to send
 * what is unsaved: nothing on the screen would tell the person that a session is missing.
 */
export const insistOn =
  (load: (dispatch: AppDispatch, getState: GetState) => Promise<Failure | undefined>) =>
  async (dispatch: AppDispatch) => {
    const failure = await dispatch(load);
    // With a new connection the calendar loads in any case.
    if (!failure || isFinal(failure) || getRequestState().connectivity === false) return;
    isBehind = true;
    resendLater();
  };

/**
 * Loads the open calendar again if something of it did not come. On a weak network that happens over and over, so no day
 * shows as loading: an empty one would lose its buttons each time.
 */
export const catchUpOnLoads = () => async (dispatch: AppDispatch, getState: GetState) => {
  if (!isBehind) return;
  isBehind = false;
  // Sessions first: a plan shows while no session stands for it.
  await dispatch(loadNews());
  const { teamId } = selectOpenCalendar(getState());
  if (!teamId) return;
  const load = (week: string[]) => dispatch(insistOn(getTeamPlans(teamId, week, { isAskedFor: false })));
  await Promise.all(selectWeeksInView(getState()).map(load));
};

/** The week behind the day pages, and that in the strip of dates, if it was paged to another one. */
function selectWeeksInView(state: RootState) {
  const { selectedDate, visibleDate } = state.calendarDates;
  const selectedWeek = getWeekDays(selectedDate, selectStartsOnMonday(state));
  if (selectedWeek.includes(visibleDate)) return [selectedWeek];
  return [selectedWeek, getWeekDays(visibleDate, selectStartsOnMonday(state))];
}

/** Sends what is unsaved, then loads the user's own weeks in view. */
export const refreshWeeksInView = () => async (dispatch: AppDispatch, getState: GetState) => {
  const weeks = selectWeeksInView(getState());
  const dates = weeks.flat();
  // The days count as loading while the unsaved changes are still being sent: otherwise they would show as empty until then.
  dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_START, dates });
  await firstFrame();
  try {
    // Without a server the calendar shows what is stored, and tries again later.
    const load = () => Promise.all(weeks.map((week) => dispatch(insistOn(getProgramsInRange(week)))));
    await dispatch(insistOn(synchronizeTraining(load)));
  } finally {
    dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates });
  }
};

/**
 * For the calendar that has come into view, and with every new connection. On the way to somebody else's, the user's own
 * weeks are not loaded: they can be those of sixty teams.
 */
export const refreshCalendar = () => (dispatch: AppDispatch, getState: GetState) =>
  selectIsOwnCalendar(getState()) ? dispatch(refreshWeeksInView()) : dispatch(saveAll);

/** For who comes back to whichever calendar is open: others have trained and planned meanwhile. */
export const refreshOpenCalendar = () => async (dispatch: AppDispatch, getState: GetState) => {
  const { teamId = 0 } = selectOpenCalendar(getState());
  const weeks = selectWeeksInView(getState());
  const load = () =>
    Promise.all(weeks.map(([day]) => dispatch(insistOn(getTeamCalendarForWeek(teamId, day)))));
  if (!selectIsOwnCalendar(getState())) return dispatch(insistOn(synchronizeTraining(load)));
  await dispatch(refreshWeeksInView());
  // Sessions first: a plan shows while no session stands for it.
  await load();
};

/** Loads the sessions of the open calendar. The person has not asked for it, so no day shows as loading. */
export const loadNews = () => async (dispatch: AppDispatch, getState: GetState) => {
  const { athleteId, isTeam } = selectOpenCalendar(getState());
  if (isTeam) return;
  const weeks = selectWeeksInView(getState());
  const load = () =>
    Promise.all(
      weeks.map((week) => dispatch(insistOn(getProgramsInRange(week, athleteId, { isAskedFor: false })))),
    );
  await dispatch(insistOn(synchronizeTraining(load)));
};

/** From the first to the last of the days that are missing: a call asks for neighbouring days. */
const getGap = (days: string[], isMissing: (day: string) => boolean) =>
  days.slice(days.findIndex(isMissing), days.findLastIndex(isMissing) + 1);

/** Loads those days of a week that the open calendar lacks, and that are not on their way. */
export const loadMissingDays = (week: string[]) => (dispatch: AppDispatch, getState: GetState) => {
  const state = getState();
  const { teamId, athleteId, isTeam } = selectOpenCalendar(state);

  const sessionDays = getGap(week, (day) => {
    if (isTeam || isDayLoading(state, day, athleteId)) return false;
    // What the device has kept of an athlete may be weeks old.
    const isOld = athleteId !== undefined && !wasLoaded(dayKey(day, athleteId));
    return isOld || !selectSessionsOfDay(state, day, athleteId);
  });
  if (sessionDays.length > 0) dispatch(insistOn(getProgramsInRange(sessionDays, athleteId)));

  if (!teamId) return;
  const planDays = getGap(
    week,
    (day) =>
      !selectProgramWorkoutsOfDay(state, day, teamId) && !(dayKey(day, teamId) in state.template.loading),
  );
  if (planDays.length > 0) dispatch(insistOn(getTeamPlans(teamId, planDays)));
};
