/*
 * Fills a collapsible card with one exercise of the workout: the prescription line in the head,
 * and facts, instructions and the table of sets in the body. The fields and the remove button get
 * only the id, while title and prescription are taken from the record read here, so a change to
 * that record in the store redraws the head.
 */
import { getPrescription } from '@/common/prescription';
import { useAppSelector } from '@/core/hooks';
import { EditableExerciseInstructions } from '@/programming/fields/InstructionsField';
import { WorkoutSetExerciseTable } from '@/programming/sets/WorkoutSetExerciseTable';
import { type CardState, CollapsibleCard } from './CollapsibleCard';
import { ExerciseFacts } from './ExerciseFacts';
import { RemovePrescribedExerciseButton } from './RemoveButton';

type CollapsibleExerciseProps = CardState & { workoutSetExerciseId: number; label: string };

export function CollapsibleExercise({ workoutSetExerciseId, ...card }: CollapsibleExerciseProps) {
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  // Guards the moment when the record is already removed but the parent still renders its id.
  if (!exercise) return null;
  return (
    <CollapsibleCard
      {...card}
      title={exercise.title}
      prescription={getPrescription(exercise)}
      deleteButton={<RemovePrescribedExerciseButton workoutSetExerciseId={workoutSetExerciseId} />}
    >
      <ExerciseFacts exerciseId={exercise.exerciseId} title={exercise.title} videoUrl={exercise.videoUrl} />
      <EditableExerciseInstructions workoutSetExerciseId={workoutSetExerciseId} />
      <WorkoutSetExerciseTable workoutSetExerciseId={workoutSetExerciseId} />
    </CollapsibleCard>
  );
}
