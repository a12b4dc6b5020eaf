/*
 * Selects a workout by id; without an id the result is undefined.
 */
import { useAppSelector } from '@/core/hooks';
import type { WorkoutRecord } from './template';

export const useWorkoutLookup = (id?: number): WorkoutRecord | undefined =>
  useAppSelector(({ template }) => (id === undefined ? undefined : template.workoutLookup[id]));
