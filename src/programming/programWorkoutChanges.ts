import { refreshProfileData } from '@/analytics/refreshProfileData';
import type { AppDispatch } from '@/app/store';
import { goToDate } from '@/calendar/goToDate';
import { reloadDayOfArrival, reloadDayOfDeparture } from '@/calendar/reloadDays';
import { isGood } from '@/core/client';
import { showAlert } from '@/platform/dialog';
import { copyAndPasteProgramWorkout, destroyProgramWorkout, moveProgramWorkoutDate } from './api';

// Changes of what is planned on the open calendar. They need the server: nothing changes on the device before it
// has agreed. The calendar turns to a day once the session is there.

/** A dialog, for it is seen over the picker that stays open. */
const reportFailure = (title: string) => showAlert(title, 'Check your connection and try again.');

/** Answers whether it was moved. */
export const moveProgramWorkout =
  (programWorkoutId: number, from: string, to: string) => async (dispatch: AppDispatch) => {
    const reply = await moveProgramWorkoutDate(programWorkoutId, { date: to }).catch(() => undefined);
    if (!isGood(reply)) {
      reportFailure('Session Not Moved');
      return false;
    }
    await dispatch(reloadDayOfArrival(to));
    dispatch(goToDate(to));
    dispatch(reloadDayOfDeparture(from));
    return true;
  };

/** Puts a copy without logged values on a day; answers whether it is there. */
export const copyProgramWorkout =
  (...copy: Parameters<typeof copyAndPasteProgramWorkout>) =>
  async (dispatch: AppDispatch) => {
    const [, , date] = copy;
    const reply = await copyAndPasteProgramWorkout(...copy).catch(() => undefined);
    if (!isGood(reply)) {
      reportFailure('Session Not Copied');
      return false;
    }
    await dispatch(reloadDayOfArrival(date));
    dispatch(goToDate(date));
    return true;
  };

/** Deletes it with all that was logged of it, on whichever of the days it stands. */
export const deleteProgramWorkout =
  (programWorkoutId: number, ...days: string[]) =>
  async (dispatch: AppDispatch) => {
    const reply = await destroyProgramWorkout(programWorkoutId).catch(() => undefined);
    if (!isGood(reply)) {
      reportFailure('Session Not Deleted');
      return;
    }
    for (const day of new Set(days)) await dispatch(reloadDayOfDeparture(day));
    refreshProfileData();
  };
