import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival, reloadDayOfDeparture } from '@/calendar/day/reloadDays';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { alertFailure } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { copyAndPasteProgramWorkout, destroyProgramWorkout, moveProgramWorkoutDate } from '@/planning/api';
import { ACTIONS } from '@/planning/template';
import { sendBeforeCopy } from '@/planning/writing/changeBlocks';
import { noteDeletion } from '@/training/moments';
import { isStillOpen, type OpenCalendar, selectOpenCalendar } from '@/training/openCalendar';
import { isOnOwnCalendar, moveWithPlan } from '@/training/saving';
import { sessionsOfPlan } from '@/training/training';

// Changes of what is planned on the open calendar. They need the server: nothing changes on the device before it
// has agreed. The calendar turns to a day once the session is there.

type GetState = () => RootState;

/** Turns the calendar to a day, unless the coach has opened another one since. */
const showDay = (date: string, calendar: OpenCalendar) => (dispatch: AppDispatch, getState: GetState) => {
  if (isStillOpen(getState(), calendar)) dispatch(goToDate(date));
};

/** The days of a calendar on which a planned session stands, or what its athlete has made of it. */
export function selectDaysOfPlan(
  { training, template }: RootState,
  programWorkoutId: number,
  { athleteId }: OpenCalendar,
) {
  const days = sessionsOfPlan(training, programWorkoutId)
    .filter((session) => (session.athleteId ?? undefined) === athleteId)
    .map(({ dateString }) => dateString);
  const planned = template.programWorkoutLookup[programWorkoutId];
  return [...new Set([...days, ...(planned ? [planned.date] : [])])];
}

/** What somebody else has deleted leaves the calendar when a change of it fails. */
export const reloadIfGone =
  (failure: Failure, programWorkoutId: number, calendar: OpenCalendar) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    if (failure.reason !== 'gone') return;
    for (const day of selectDaysOfPlan(getState(), programWorkoutId, calendar)) {
      await dispatch(reloadDayOfDeparture(day, calendar));
    }
  };

/** Answers whether it was moved. */
export const moveProgramWorkout =
  (programWorkoutId: number, from: string, to: string) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const { training, user } = getState();
    const calendar = selectOpenCalendar(getState());
    const move = () => moveProgramWorkoutDate(programWorkoutId, { date: to });
    // Only the user's own session moves along with its plan: athletes of a team keep a day that they have chosen.
    const own = sessionsOfPlan(training, programWorkoutId).find((session) => isOnOwnCalendar(session, user));
    const { error } = await (own ? dispatch(moveWithPlan(own, to, move)) : move());
    if (error) {
      alertFailure('Session Not Moved', error);
      dispatch(reloadIfGone(error, programWorkoutId, calendar));
      return false;
    }
    // Moved on the device, too: the session's editor may be open, and days that were never loaded are not loaded below.
    if (programWorkoutId in getState().template.programWorkoutLookup) {
      dispatch({ type: ACTIONS.MOVE_PROGRAM_WORKOUT, programWorkoutId, date: to });
    }
    await dispatch(reloadDayOfArrival(to, calendar));
    dispatch(showDay(to, calendar));
    dispatch(reloadDayOfDeparture(from, calendar));
    outdate('Figures');
    return true;
  };

/** Puts a copy without logged values on a day; answers whether it is there. */
export const copyProgramWorkout =
  (...copy: Parameters<typeof copyAndPasteProgramWorkout>) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const [programWorkoutId, , date] = copy;
    const error = (await dispatch(sendBeforeCopy())) ?? (await copyAndPasteProgramWorkout(...copy)).error;
    if (error) {
      alertFailure('Session Not Copied', error);
      dispatch(reloadIfGone(error, programWorkoutId, calendar));
      return false;
    }
    await dispatch(reloadDayOfArrival(date, calendar));
    dispatch(showDay(date, calendar));
    return true;
  };

/** Deletes it with all that was logged of it, on whichever of the days it stands; answers whether it is gone. */
export const deleteProgramWorkout =
  (programWorkoutId: number) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const { error } = await destroyProgramWorkout(programWorkoutId);
    // Somebody else may have been faster.
    if (error && error.reason !== 'gone') {
      alertFailure('Session Not Deleted', error);
      return false;
    }
    const days = selectDaysOfPlan(getState(), programWorkoutId, calendar);
    noteDeletion(programWorkoutId);
    dispatch({ type: ACTIONS.PROGRAM_WORKOUT_DELETED, programWorkoutId });
    for (const day of days) await dispatch(reloadDayOfDeparture(day, calendar));
    outdate('Figures');
    return true;
  };
