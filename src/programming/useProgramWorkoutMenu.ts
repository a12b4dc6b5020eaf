/*
 * Moves, copies or deletes a planned session on the server and then brings the calendar up to
 * date. The two pickers pass a chosen day to their callbacks, whose answer decides whether the
 * picker closes. Nothing is changed in the store before the server has agreed; a failure ends in a
 * message and leaves the calendar as it was.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { goToDate } from '@/calendar/goToDate';
import { isGood } from '@/core/client';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { showAlert } from '@/platform/dialog';
import { getDay } from '@/training/loading';
import { find } from '@/training/lookup';
import { copyAndPasteProgramWorkout, destroyProgramWorkout, moveProgramWorkoutDate } from './api';
import { getTeamCalendarForDay } from './loading';
import { ACTIONS, type ProgramWorkoutRecord } from './template';
import { useDayPicker } from './useDayPicker';
import { useTogglePublishedStatus } from './useTogglePublishedStatus';

const reportFailure = (title: string) =>
  setFeedback(title, 'Check your connection and try again.', FEEDBACK_TYPES.ERROR);

/** Answers whether the session stands on its new day. */
export const moveProgramWorkout =
  (programWorkoutId: number, date: string) => async (dispatch: AppDispatch) => {
    // A call that throws becomes undefined, so one check covers it together with a bad reply.
    const reply = await moveProgramWorkoutDate(programWorkoutId, { date }).catch(() => undefined);
    if (!isGood(reply)) {
      dispatch(reportFailure('Session Not Moved'));
      return false;
    }
    dispatch({ type: ACTIONS.MOVE_PROGRAM_WORKOUT, programWorkoutId, date });
    return true;
  };

const deleteProgramWorkout =
  ({ id, teamId, date }: ProgramWorkoutRecord) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const reply = await destroyProgramWorkout(id).catch(() => undefined);
    if (!isGood(reply)) return void dispatch(reportFailure('Session Not Deleted'));

    // The athlete's session may have been moved to another day since.
    const { programWorkoutToSessionLookup, sessionLookup } = getState().training;
    // Read before the reloads below, while the store can still tell on which day the athlete's
    // session stands.
    const session = find(sessionLookup, programWorkoutToSessionLookup[id]);
    // If the plan is for the 3rd and the athlete moved the session to the 5th, both days are
    // reloaded. If the days are the same, or no session is known, the set holds `date` once.
    for (const day of new Set([session?.dateString ?? date, date])) {
      dispatch(getDay(day));
      dispatch(getTeamCalendarForDay(teamId, day));
    }
  };

/** What a coach can do with a planned session from the calendar. Inside its `ProgramWorkoutContext`. */
export function useProgramWorkoutMenu(programWorkout: ProgramWorkoutRecord) {
  const dispatch = useAppDispatch();
  const { togglePublishedStatus } = useTogglePublishedStatus();
  const { id, teamId, date } = programWorkout;

  const movePicker = useDayPicker(async (day) => {
    // The session is already there, so the picker closes without a call.
    if (day === date) return true;
    if (!(await dispatch(moveProgramWorkout(id, day)))) return false;
    // The old day loses the session and the new one gains it, so both are loaded again.
    dispatch(getTeamCalendarForDay(teamId, date));
    dispatch(getTeamCalendarForDay(teamId, day));
    dispatch(goToDate(day));
    return true;
  });

  const copyPicker = useDayPicker(async (day) => {
    const reply = await copyAndPasteProgramWorkout(id, teamId, day).catch(() => undefined);
    if (!isGood(reply)) {
      dispatch(reportFailure('Session Not Copied'));
      return false;
    }
    // The original stays where it is, so only the day of the copy is loaded.
    dispatch(getTeamCalendarForDay(teamId, day));
    dispatch(goToDate(day));
    return true;
  });

  const showDeleteSessionAlert = () =>
    showAlert(
      'Delete Session?',
      'If you delete this session, any athlete logged values will also be deleted.',
      [
        { text: 'No thanks', style: 'cancel' },
        {
          text: 'Yes!',
          style: 'destructive',
          onPress: () => dispatch(deleteProgramWorkout(programWorkout)),
        },
      ],
    );

  return { movePicker, copyPicker, togglePublishedStatus, showDeleteSessionAlert };
}
