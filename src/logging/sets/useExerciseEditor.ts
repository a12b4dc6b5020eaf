/*
 * Finds an exercise and its session in the store, decides from the session and the user whether it
 * may be edited, and hands back a function that saves one property at a time. A failed save is
 * reported and tracks nothing. A successful one is tracked with the old and the new value.
 */
import { reportFailure } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { find } from '@/training/lookup';
import { editOwnExercise, isOnOwnCalendar } from '@/training/saving';
import type { TrainingExercise } from '@/training/trainingTransform';

/** On the own calendar the athlete also changes what is planned for an exercise. */
export function useExerciseEditor(exerciseId: number) {
  const dispatch = useAppDispatch();
  const exercise = useAppSelector(({ training }) => find(training.exerciseLookup, exerciseId));
  // The exercise may not be found. Then the session is not looked up, and isOnOwnCalendar gets
  // undefined in its place.
  const canEdit = useAppSelector(({ training, user }) =>
    isOnOwnCalendar(exercise && find(training.sessionLookup, exercise.sessionId), user),
  );

  /** Answers whether it was changed. If not, the person is told why. */
  async function updateWorkoutSetExercise<Property extends keyof TrainingExercise>(
    property: Property,
    newValue: TrainingExercise[Property],
  ) {
    const failure = await dispatch(editOwnExercise(exerciseId, { [property]: newValue }));
    if (failure) {
      dispatch(reportFailure('Exercise Not Changed', failure));
      return false;
    }
    // This closure still holds the exercise from the render it was made in, so oldValue is the
    // value before the edit.
    EventTrackingService.track('AthleteSessionPropertyChanged', {
      property,
      oldValue: exercise?.[property],
      newValue,
      savedWorkoutSetExerciseId: exerciseId,
    });
    return true;
  }

  return { canEdit, exercise, updateWorkoutSetExercise };
}
