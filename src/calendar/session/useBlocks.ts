/*
 * Joins a session with its stored blocks and splits them by who added them. The selector gathers
 * the blocks by id, and the hook then puts them back into the session's own order.
 */
import type { RootState } from '@/app/store';
import { isLookupEqual } from '@/common/equality';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
import type { TrainingBlock } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';

/** The blocks of a session: those the coach prescribed, and those the athlete added. */
export function useBlocks(sessionId: number) {
  const session = useSession(sessionId);
  const blockLookup = useAppSelector((state) => selectBlocksOfSession(state, sessionId), isLookupEqual);
  // Mapping over the session's ids keeps their order, and the empty array drops an id whose block
  // is not stored. Without a session the result is undefined, and so are both lists below.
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
