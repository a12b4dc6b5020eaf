import { refreshProfileData } from '@/analytics/refreshProfileData';
import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival, reloadDayOfDeparture } from '@/calendar/day/reloadDays';
import { type OpenCalendar, selectOpenCalendar } from '@/calendar/openCalendar';
import { goToDate } from '@/calendar/weeks/goToDate';
import { isDeepEqual } from '@/common/equality';
import { isGone, isGood } from '@/core/client';
import { showAlert } from '@/platform/dialog';
import { copyAndPasteProgramWorkout, destroyProgramWorkout, moveProgramWorkoutDate } from './api';

// Changes of what is planned on the open calendar. They need the server: nothing changes on the device before it
// has agreed. The calendar turns to a day once the session is there.

type GetState = () => RootState;

/** Turns the calendar to a day, unless the coach has opened another one since. */
const showDay = (date: string, calendar: OpenCalendar) => (dispatch: AppDispatch, getState: GetState) => {
  if (isDeepEqual(selectOpenCalendar(getState()), calendar)) dispatch(goToDate(date));
};

/** A dialog, for it is seen over the picker that stays open. */
const reportFailure = (title: string) => showAlert(title, 'Check your connection and try again.');

/** Answers whether it was moved. */
export const moveProgramWorkout =
  (programWorkoutId: number, from: string, to: string) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const reply = await moveProgramWorkoutDate(programWorkoutId, { date: to }).catch(() => undefined);
    if (!isGood(reply)) {
      reportFailure('Session Not Moved');
      return false;
    }
    await dispatch(reloadDayOfArrival(to, calendar));
    dispatch(showDay(to, calendar));
    dispatch(reloadDayOfDeparture(from, calendar));
    return true;
  };

/** Puts a copy without logged values on a day; answers whether it is there. */
export const copyProgramWorkout =
  (...copy: Parameters<typeof copyAndPasteProgramWorkout>) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const [, , date] = copy;
    const reply = await copyAndPasteProgramWorkout(...copy).catch(() => undefined);
    if (!isGood(reply)) {
      reportFailure('Session Not Copied');
      return false;
    }
    await dispatch(reloadDayOfArrival(date, calendar));
    dispatch(showDay(date, calendar));
    return true;
  };

/** Deletes it with all that was logged of it, on whichever of the days it stands. */
export const deleteProgramWorkout =
  (programWorkoutId: number, ...days: string[]) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const reply = await destroyProgramWorkout(programWorkoutId).catch(() => undefined);
    // Somebody else may have been faster.
    if (!isGood(reply) && !isGone(reply)) {
      reportFailure('Session Not Deleted');
      return;
    }
    for (const day of new Set(days)) await dispatch(reloadDayOfDeparture(day, calendar));
    refreshProfileData();
  };
