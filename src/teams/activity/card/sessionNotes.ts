import type { FeedSession } from '@/teams/activity/feedSession';
import { find } from '@/training/lookup';

type SessionNote = {
  id: number;
  notes: string;
  /** Of the block or exercise that the note is about; a note on the whole session has none. */
  title?: string;
};

/** What the athlete noted: on the session first, then on each block and its exercises. */
export function getNotesForSession({
  session,
  blocks,
  exercises,
}: Pick<FeedSession, 'session' | 'blocks' | 'exercises'>): SessionNote[] {
  const onBlocks = session.blocks.flatMap((id) => {
    const block = find(blocks, id);
    return block
      ? [block, ...block.exercises.flatMap((exerciseId) => find(exercises, exerciseId) ?? [])]
      : [];
  });
  return [{ id: session.id, notes: session.notes, title: undefined }, ...onBlocks].flatMap(
    ({ id, notes, title }) => (notes ? [{ id, notes, title }] : []),
  );
}
