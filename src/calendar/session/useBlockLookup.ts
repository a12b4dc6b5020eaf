/*
 * Gathers the stored blocks of one session into a record keyed by block id, as a plain selector
 * and as a hook around it.
 */
import type { RootState } from '@/app/store';
import { isLookupEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import type { TrainingBlock } from '@/training/trainingTransform';

export function selectBlocksOfSession({ training }: RootState, sessionId: number) {
  const blocks: Record<number, TrainingBlock> = {};
  // An unknown session gives an empty record, and ids without a stored block are skipped.
  for (const id of find(training.sessionLookup, sessionId)?.blocks ?? []) {
    const block = find(training.blockLookup, id);
    if (block) blocks[id] = block;
  }
  return blocks;
}

/** The blocks of a session by their ids. */
export const useBlockLookup = (sessionId: number) =>
  useAppSelector((state) => selectBlocksOfSession(state, sessionId), isLookupEqual);
