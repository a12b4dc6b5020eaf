/*
 * Reads one planned exercise from the template part of the store and passes it to the general
 * exercise view, with its number of sets as the prescription. A count of 0 marks it as one that is
 * only to be completed.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetExerciseRecord } from '@/programming/template';
import { ExerciseView } from './ExerciseView';

type WorkoutSetExerciseProps = { workoutSetExerciseId: number; exerciseLabel: string };

const useWorkoutSetExercise = (id: number): WorkoutSetExerciseRecord | undefined =>
  useAppSelector(({ template }) => template.workoutSetExerciseLookup[id], isDeepEqual);

/** An exercise as the coach planned it, on a team's calendar. */
export function WorkoutSetExercise({ workoutSetExerciseId, exerciseLabel }: WorkoutSetExerciseProps) {
  const exercise = useWorkoutSetExercise(workoutSetExerciseId);
  // An id without a record draws nothing.
  if (!exercise) return null;
  return (
    <ExerciseView
      exerciseLabel={exerciseLabel}
      title={exercise.title}
      prescription={`${exercise.setCount} sets`}
      isForCompletion={exercise.setCount === 0}
    />
  );
}
