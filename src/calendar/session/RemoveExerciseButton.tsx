/*
 * Ties the removal of one exercise to a delete button, with the title trimmed and a warning that
 * logged values go with it.
 */
import type { TrainingExercise } from '@/training/trainingTransform';
import { RemoveButton } from './RemoveButton';
import { useRemoveExercise } from './useRemoveExercise';

export function RemoveExerciseButton({ exercise }: { exercise: TrainingExercise }) {
  const { isRemoving, removeExercise } = useRemoveExercise(exercise);
  return (
    <RemoveButton
      title={exercise.title.trim()}
      warning="If you delete an exercise with values logged, you will lose your data for that exercise."
      isRemoving={isRemoving}
      onRemove={removeExercise}
    />
  );
}
