import type { AppDispatch, RootState } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { setFeedback } from '@/core/feedback';
import type { Failure } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import {
  addExercisesToPersonalCalendarWorkout,
  addExercisesToSession,
  addSupersetToPersonalCalendarWorkout,
  addSupersetToSession,
  performExerciseSwap,
  type Selected,
} from '@/logging/api';
import { turnToPage } from '@/logging/openSession';
import { find } from '@/training/lookup';
import { isOnOwnCalendar, saveExercise } from '@/training/saving';
import { ACTIONS } from '@/training/training';

type GetState = () => RootState;

const PAUSES_MS = [0, 1000, 3000];

/** Loads what the server has made of the session. It answered the change a moment ago, so a failed call is tried again. */
const showChange = (sessionId: number) => async (dispatch: AppDispatch) => {
  let failure: Failure | undefined;
  for (const pause of PAUSES_MS) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    failure = await dispatch(reloadSession(sessionId));
    if (!failure) break;
  }
  return failure;
};

/**
 * Replaces an exercise by another one of the library. The server decides which of its values stay. Answers why, if it
 * failed: then the exercise stays with all that was logged in it.
 */
export const swapExercise =
  (id: number, exerciseId: number) =>
  async (dispatch: AppDispatch, getState: GetState): Promise<Failure | undefined> => {
    const unsent = await dispatch(saveExercise(id));
    if (unsent) return unsent;
    const read = () => find(getState().training.exerciseLookup, id);
    const exercise = read();
    if (!exercise) return { reason: 'gone' };
    if (exercise.exerciseId === exerciseId) return undefined;
    const { error } = await performExerciseSwap(id, exerciseId);
    outdate('Figures');
    const failure = error ?? (await dispatch(showChange(exercise.sessionId)));
    // The answer to the swap was lost, but another load may have shown that it was made.
    if (!failure || read()?.exerciseId === exerciseId) return undefined;
    // The server may have swapped the exercise all the same. So what the person still sees here is sent to it again.
    dispatch({ type: ACTIONS.EXERCISE_IN_DOUBT, id });
    return failure;
  };

type Adding = {
  /** Makes one block of all exercises. */
  isSuperset?: boolean;
  /** Turns the logging screen behind the list to the first new block. */
  turnsPage?: boolean;
};

/** Adds a block for each of these at the end of a session. Answers why, if it did not. */
export const addExercises =
  (sessionId: number, selection: Selected[], { isSuperset = false, turnsPage = false }: Adding = {}) =>
  async (dispatch: AppDispatch, getState: GetState): Promise<Failure | undefined> => {
    const { training, user } = getState();
    const session = find(training.sessionLookup, sessionId);
    if (!session) return { reason: 'gone' };
    const ids = selection.map(({ id }) => id);
    const add = () => {
      if (!isOnOwnCalendar(session, user)) {
        return isSuperset ? addSupersetToSession(session.id, ids) : addExercisesToSession(session.id, ids);
      }
      return isSuperset
        ? addSupersetToPersonalCalendarWorkout(session.workoutId, ids)
        : addExercisesToPersonalCalendarWorkout(session.workoutId, selection);
    };
    const { error } = await add();
    if (error) return error;
    // The exercises are in the session, even if it can't be reloaded now. Told of a failure, people would add them twice.
    const isUnseen = await dispatch(showChange(session.id));
    if (isUnseen) {
      dispatch(setFeedback('Added to Your Session', 'It shows with the next refresh of the calendar.'));
    }
    const blocks = find(getState().training.sessionLookup, session.id)?.blocks ?? [];
    const added = blocks.find((id) => !session.blocks.includes(id));
    if (turnsPage && added !== undefined) dispatch(turnToPage(added));
    return undefined;
  };
