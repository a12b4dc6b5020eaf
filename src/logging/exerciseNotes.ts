/*
 * Reducer that holds one exercise, or null when none is set. It keeps the exercise object it was
 * given, not an id, so later changes to the training records don't show in it until the exercise
 * is set again.
 */
import type { TrainingExercise } from '@/training/trainingTransform';

export const ACTIONS = {
  SET_EXERCISE_TO_MODIFY_NOTES: 'set-exercise-to-modify-notes',
  CLEAR_EXERCISE_TO_MODIFY_NOTES: 'clear-exercise-to-modify-notes',
  RESET_ALL: 'RESET_ALL',
} as const;

type Action =
  | { type: typeof ACTIONS.SET_EXERCISE_TO_MODIFY_NOTES; exercise: TrainingExercise }
  | { type: typeof ACTIONS.CLEAR_EXERCISE_TO_MODIFY_NOTES | typeof ACTIONS.RESET_ALL };

/** The exercise whose notes are being written. */
export function exerciseNotes(
  state: TrainingExercise | null = null,
  action: Action,
): TrainingExercise | null {
  switch (action.type) {
    case ACTIONS.SET_EXERCISE_TO_MODIFY_NOTES:
      return action.exercise;
    case ACTIONS.CLEAR_EXERCISE_TO_MODIFY_NOTES:
    case ACTIONS.RESET_ALL:
      return null;
    default:
      return state;
  }
}
