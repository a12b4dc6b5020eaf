/*
 * Reads one exercise from the store, re-rendering only when its contents differ.
 */
import { isDeepEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from './lookup';

export const useExercise = (exerciseId: number) =>
  useAppSelector(({ training }) => find(training.exerciseLookup, exerciseId), isDeepEqual);
