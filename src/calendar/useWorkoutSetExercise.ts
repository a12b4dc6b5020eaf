import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetExerciseRecord } from '@/programming/template';
import { isDeepEqual } from './equality';

export const useWorkoutSetExercise = (id: number): WorkoutSetExerciseRecord | undefined =>
  useAppSelector(({ template }) => template.workoutSetExerciseLookup[id], isDeepEqual);
