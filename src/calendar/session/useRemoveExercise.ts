import { removeAddedExerciseFromSession, removeExerciseFromPersonalCalendarWorkout } from '@/calendar/api';
import type { TrainingExercise } from '@/training/trainingTransform';
import { useRemoval } from './useRemoval';

/** An added exercise goes from the session alone, one of the own calendar from its prescription too. */
export function useRemoveExercise({ id, isAdded, workoutSetExerciseId, sessionId }: TrainingExercise) {
  const { isRemoving, remove } = useRemoval(sessionId);
  const removeExercise = () =>
    remove(() =>
      isAdded || !workoutSetExerciseId
        ? removeAddedExerciseFromSession(id)
        : removeExerciseFromPersonalCalendarWorkout(workoutSetExerciseId),
    );
  return { isRemoving, removeExercise };
}
