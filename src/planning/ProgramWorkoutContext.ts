import { createContext, use } from 'react';
import { useAppSelector } from '@/core/hooks';
import type { ProgramWorkoutRecord, WorkoutRecord } from './template';

/** The id of the program workout that is shown or edited inside; none for a library template. */
export const ProgramWorkoutContext = createContext<number | undefined>(undefined);

/** The id of the workout that is shown or edited inside. */
export const WorkoutContext = createContext<number | undefined>(undefined);

export const useProgramWorkoutContext = () => useProgramWorkoutLookup(use(ProgramWorkoutContext));

export const useProgramWorkoutLookup = (id?: number): ProgramWorkoutRecord | undefined =>
  useAppSelector(({ template }) => (id === undefined ? undefined : template.programWorkoutLookup[id]));

export const useWorkoutLookup = (id?: number): WorkoutRecord | undefined =>
  useAppSelector(({ template }) => (id === undefined ? undefined : template.workoutLookup[id]));

export const useWorkoutContext = () => useWorkoutLookup(use(WorkoutContext));
