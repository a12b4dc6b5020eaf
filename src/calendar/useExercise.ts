/*
 * Reads one exercise from the store; an equal copy causes no redraw.
 */
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import { isDeepEqual } from './equality';

export const useExercise = (exerciseId: number) =>
  useAppSelector(({ training }) => find(training.exerciseLookup, exerciseId), isDeepEqual);
