import { ExerciseView } from './ExerciseView';
import { useExerciseRow } from './useExerciseRow';

type ExerciseProps = { exerciseId: number; exerciseLabel: string; sessionId: number; isReadOnly?: boolean };

export function Exercise({ exerciseId, exerciseLabel }: ExerciseProps) {
  const row = useExerciseRow(exerciseId);
  if (!row) return null;
  const { exercise, canEdit, ...look } = row;
  return (
    <ExerciseView exerciseLabel={exerciseLabel} title={exercise.title} notes={exercise.notes} {...look} />
  );
}
