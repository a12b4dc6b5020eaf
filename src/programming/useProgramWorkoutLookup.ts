/*
 * Selects a program workout by id; without an id the result is undefined.
 */
import { useAppSelector } from '@/core/hooks';
import type { ProgramWorkoutRecord } from './template';

export const useProgramWorkoutLookup = (id?: number): ProgramWorkoutRecord | undefined =>
  useAppSelector(({ template }) => (id === undefined ? undefined : template.programWorkoutLookup[id]));
