import { useSession } from '@/training/useSession';
import { useBlockLookup } from './useBlockLookup';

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
