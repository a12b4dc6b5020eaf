/*
 * Checks order, ties within a day and missing estimates of exerciseTrends on one small history.
 */
import type { HistoryInstanceRecord } from '@/history/api';
import { exerciseTrends } from './exerciseTrends';

/**
 * Fills in just the three fields that exerciseTrends reads, hence the cast.
 */
const instance = (
  dateCompleted: string,
  bestEstimated1RM: number | null,
  ...repMaxes: [reps: number, weight: number][]
) =>
  ({
    dateCompleted,
    bestEstimated1RM,
    repMaxes: repMaxes.map(([reps, weight]) => ({ reps, weight })),
  }) as HistoryInstanceRecord;

test('a history, the newest first, becomes series, the oldest first, with one value a day', () => {
  const { estimated, byReps } = exerciseTrends([
    instance('2026-03-09', 250, [1, 250], [5, 210]),
    instance('2026-03-08', null, [20, 150]),
    instance('2026-03-02', 240, [5, 205]),
    instance('2026-03-02', 245, [5, 200]),
  ]);
  // 2 March keeps 245 over 240, and the null of 8 March leaves no point.
  expect(estimated).toEqual([
    { day: '2026-03-02', value: 245 },
    { day: '2026-03-09', value: 250 },
  ]);
  expect(byReps.get(5)?.map(({ value }) => value)).toEqual([205, 210]);
  // Sorted because the keys come in order of insertion, here 5, 20, 1.
  expect([...byReps.keys()].sort((a, b) => a - b)).toEqual([1, 5, 20]);
});
