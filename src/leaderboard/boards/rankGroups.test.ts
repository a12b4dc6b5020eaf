/*
 * Checks which lines `listBoard` makes of two sections, with a group written as its number of
 * people and other lines as their kind.
 */
import type { BoardRow } from '@/leaderboard/api';
import { listBoard } from './rankGroups';

/**
 * Ids differ across ranks: rank 7 gets 700 to 705.
 */
const people = (rank: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ rank, userId: 100 * rank + index }) as BoardRow);

const lines = (opened: number[] = []) =>
  listBoard(
    [
      { isEndOfLeaderboard: false, rows: [...people(1, 1), ...people(2, 5), ...people(7, 6)] },
      { isEndOfLeaderboard: true, rows: people(50, 1) },
    ],
    new Set(opened),
  ).map((item) => (item.kind === 'group' ? item.rows.length : item.kind));

test('a rank shared by more than five folds into one line until it is opened; left-out people are marked', () => {
  const five = Array.from({ length: 5 }, () => 'person');
  // Five at rank 2 stay single, six at rank 7 fold, and the unfinished first section ends in a
  // gap.
  expect(lines()).toEqual(['person', ...five, 6, 'gap', 'person']);
  expect(lines([7])).toEqual(['person', ...five, ...five, 'person', 'gap', 'person']);
});
