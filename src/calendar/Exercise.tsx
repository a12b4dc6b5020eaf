/*
 * Looks up one exercise by id and draws it with its title, notes and the look that its row gives.
 */
import { ExerciseView } from './ExerciseView';
import { RemoveExerciseButton } from './RemoveExerciseButton';
import { useExerciseRow } from './useExerciseRow';

type ExerciseProps = { exerciseId: number; exerciseLabel: string; isReadOnly?: boolean };

export function Exercise({ exerciseId, exerciseLabel, isReadOnly = false }: ExerciseProps) {
  const row = useExerciseRow(exerciseId);
  // Without a row nothing is drawn, so the fields below can count on one.
  if (!row) return null;
  const { exercise, canEdit, ...look } = row;
  return (
    <ExerciseView exerciseLabel={exerciseLabel} title={exercise.title} notes={exercise.notes} {...look}>
      {canEdit && !isReadOnly && <RemoveExerciseButton exercise={exercise} />}
    </ExerciseView>
  );
}
