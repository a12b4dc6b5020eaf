/*
 * Draws a planned exercise by its id, with the number of sets as its prescription, or nothing
 * while the hook has none.
 */
import { ExerciseView } from './ExerciseView';
import { useWorkoutSetExercise } from './useWorkoutSetExercise';

type WorkoutSetExerciseProps = { workoutSetExerciseId: number; exerciseLabel: string };

/** An exercise as the coach planned it, on a team's calendar. */
export function WorkoutSetExercise({ workoutSetExerciseId, exerciseLabel }: WorkoutSetExerciseProps) {
  const exercise = useWorkoutSetExercise(workoutSetExerciseId);
  if (!exercise) return null;
  // A count of 0 marks the exercise as one for completion; 3 gives "3 sets".
  return (
    <ExerciseView
      exerciseLabel={exerciseLabel}
      title={exercise.title}
      prescription={`${exercise.setCount} sets`}
      isForCompletion={exercise.setCount === 0}
    />
  );
}
