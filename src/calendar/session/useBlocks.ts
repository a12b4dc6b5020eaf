import type { RootState } from '@/app/store';
import { isLookupEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import type { TrainingBlock, TrainingExercise } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';

/** The blocks of a session: those the coach prescribed, and those the athlete added. */
export function useBlocks(sessionId: number) {
  const session = useSession(sessionId);
  const blockLookup = useBlockLookup(sessionId);
  const blocks = session?.blocks.flatMap((id) => blockLookup[id] ?? []);
  return {
    session,
    prescribedBlocks: blocks?.filter(({ isAdded }) => !isAdded),
    addedBlocks: blocks?.filter(({ isAdded }) => isAdded),
  };
}

function selectBlocksOfSession({ training }: RootState, sessionId: number) {
  const blocks: Record<number, TrainingBlock> = {};
  for (const id of find(training.sessionLookup, sessionId)?.blocks ?? []) {
    const block = find(training.blockLookup, id);
    if (block) blocks[id] = block;
  }
  return blocks;
}

/** The blocks of a session by their ids. */
export const useBlockLookup = (sessionId: number) =>
  useAppSelector((state) => selectBlocksOfSession(state, sessionId), isLookupEqual);

function selectExercisesOfSession(state: RootState, sessionId: number) {
  const exercises: Record<number, TrainingExercise> = {};
  for (const block of Object.values(selectBlocksOfSession(state, sessionId))) {
    for (const id of block.exercises) {
      const exercise = find(state.training.exerciseLookup, id);
      if (exercise) exercises[id] = exercise;
    }
  }
  return exercises;
}

/** The exercises of all blocks of a session by their ids. */
export const useExerciseLookup = (sessionId: number) =>
  useAppSelector((state) => selectExercisesOfSession(state, sessionId), isLookupEqual);
