/*
 * Turns the exercise ids of a block into labelled rows, of one of two kinds for the whole block.
 */
import type { RollupBlock } from './Blocks';
import { Exercise } from './Exercise';
import { WorkoutSetExercise } from './WorkoutSetExercise';

type ExercisesProps = {
  block: RollupBlock;
  blockLabel: string;
  isReadOnly?: boolean;
  hasWorkoutSetExercises?: boolean;
};

export function Exercises({
  block: { exercises },
  blockLabel,
  isReadOnly = false,
  hasWorkoutSetExercises = false,
}: ExercisesProps) {
  return exercises.map((id, index) => {
    // A lone exercise takes the label of its block. Under "B", one exercise is "B", while two are
    // "B1" and "B2".
    const label = exercises.length === 1 ? blockLabel : `${blockLabel}${index + 1}`;
    return hasWorkoutSetExercises ? (
      <WorkoutSetExercise key={id} workoutSetExerciseId={id} exerciseLabel={label} />
    ) : (
      <Exercise key={id} exerciseId={id} exerciseLabel={label} isReadOnly={isReadOnly} />
    );
  });
}
