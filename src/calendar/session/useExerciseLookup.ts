/*
 * Gathers the stored exercises of one session into a record keyed by exercise id. It goes from the
 * session to its blocks and from each block to its exercises, reusing the selector for blocks.
 */
import type { RootState } from '@/app/store';
import { isLookupEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import type { TrainingExercise } from '@/training/trainingTransform';
import { selectBlocksOfSession } from './useBlockLookup';

function selectExercisesOfSession(state: RootState, sessionId: number) {
  const exercises: Record<number, TrainingExercise> = {};
  for (const block of Object.values(selectBlocksOfSession(state, sessionId))) {
    for (const id of block.exercises) {
      const exercise = find(state.training.exerciseLookup, id);
      // Ids without a stored exercise are skipped, so readers must expect gaps.
      if (exercise) exercises[id] = exercise;
    }
  }
  return exercises;
}

/** The exercises of all blocks of a session by their ids. */
export const useExerciseLookup = (sessionId: number) =>
  useAppSelector((state) => selectExercisesOfSession(state, sessionId), isLookupEqual);
