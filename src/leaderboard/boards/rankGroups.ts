import { groupBy } from '@/common/groupBy';
import type { BoardReply, BoardRow } from '@/leaderboard/api';

/** Up to here everybody of a shared rank is listed; more fold into one row. */
export const MOST_SHOWN = 5;

export type BoardItem =
  | { kind: 'person'; key: string; row: BoardRow }
  /** People who share a rank. */
  | { kind: 'group'; key: string; rows: BoardRow[] }
  /** People are left out here. */
  | { kind: 'gap'; key: string };

/** The lines of a board. `opened` are the ranks that somebody has unfolded. */
export function listBoard(sections: BoardReply['sections'], opened: ReadonlySet<number>): BoardItem[] {
  const items: BoardItem[] = [];
  for (const { rows, isEndOfLeaderboard } of sections) {
    for (const [rank, sharing] of groupBy(rows, (row) => row.rank)) {
      if (sharing.length > MOST_SHOWN && !opened.has(rank)) {
        items.push({ kind: 'group', key: `rank ${rank}`, rows: sharing });
      } else {
        for (const row of sharing) items.push({ kind: 'person', key: `person ${row.userId}`, row });
      }
    }
    if (!isEndOfLeaderboard) items.push({ kind: 'gap', key: `gap after ${rows.at(-1)?.rank}` });
  }
  return items;
}
