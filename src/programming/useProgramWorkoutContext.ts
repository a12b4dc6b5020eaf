/*
 * Reads the id from the context and returns that record from the store.
 */
import { use } from 'react';
import { ProgramWorkoutContext } from './ProgramWorkoutContext';
import { useProgramWorkoutLookup } from './useProgramWorkoutLookup';

export const useProgramWorkoutContext = () => useProgramWorkoutLookup(use(ProgramWorkoutContext));
