/*
 * Reads one template record by its id, undefined when none is stored; an equal copy causes no
 * redraw.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetExerciseRecord } from '@/programming/template';

export const useWorkoutSetExercise = (id: number): WorkoutSetExerciseRecord | undefined =>
  useAppSelector(({ template }) => template.workoutSetExerciseLookup[id], isDeepEqual);
