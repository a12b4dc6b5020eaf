/*
 * Asks for confirmation, deletes an exercise or a whole circuit on the server and then loads the
 * session again. One function picks the request that fits, and the hook wraps it with the dialog,
 * the busy state and the report of a failure.
 */
import {
  removeAddedExerciseFromSession,
  removeCircuitFromPersonalCalendarWorkout,
  removeExerciseFromPersonalCalendarWorkout,
} from '@/calendar/api';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { outdate } from '@/core/server/serverData';
import { showAlert } from '@/platform/windows/dialog';
import type { TrainingExercise } from '@/training/trainingTransform';
import { reloadSession } from './reloadSession';

type Circuit = { workoutSetId: number; title: string; sessionId: number };
/**
 * The key that is present tells the two cases apart, so exactly that key is tested throughout.
 */
export type Removed = { exercise: TrainingExercise } | { circuit: Circuit };

/** An added exercise goes from the session alone, one of the own calendar from its prescription too. */
function removeOnServer(removed: Removed) {
  if ('circuit' in removed) return removeCircuitFromPersonalCalendarWorkout(removed.circuit.workoutSetId);
  const { id, isAdded, workoutSetExerciseId } = removed.exercise;
  // An exercise without a `workoutSetExerciseId` has no prescription to be removed from, so it
  // goes by its own id, like an added one.
  return isAdded || !workoutSetExerciseId
    ? removeAddedExerciseFromSession(id)
    : removeExerciseFromPersonalCalendarWorkout(workoutSetExerciseId);
}

/** Takes something out of a session, once the person has confirmed it, and shows what is left. */
export function useRemoval(removed: Removed) {
  const dispatch = useAppDispatch();
  const { isBusy: isRemoving, run } = useBusy();
  const kind = 'circuit' in removed ? 'circuit' : 'exercise';
  const { title, sessionId } = 'circuit' in removed ? removed.circuit : removed.exercise;

  const remove = () =>
    run(async () => {
      const { error } = await removeOnServer(removed);
      // Somebody else may have been faster.
      if (error && error.reason !== 'gone') dispatch(reportFailure('Not Deleted', error));
      // Runs after a failure too, so that the page shows what the server still holds. Being
      // awaited inside `run`, it also belongs to the busy time.
      await dispatch(reloadSession(sessionId));
      outdate('Figures');
    });

  const warning = `If you delete ${kind === 'circuit' ? 'a' : 'an'} ${kind} with values logged, you will lose your data for that ${kind}.`;
  // Removes nothing by itself: only the confirming button calls `remove`.
  const askFirst = () =>
    showAlert('Delete Exercise?', `${title.trim()}\n\n${warning}`, [
      { text: 'No thanks', style: 'cancel' },
      { text: 'Yes!', style: 'destructive', onPress: remove },
    ]);
  return { isRemoving, askFirst };
}
