/*
 * Checks the arithmetic behind the trend graph: the marks on its value axis, the first day of each
 * range, which ranges lack a line, and where a cut line begins. Days are compared as text, so the
 * cases need no time zone.
 */
import { spread } from '@/common/charts/scale';
import { emptyRanges, getTrendDomain, pointsSince, type RepMaxPoint, rangeStarts } from './trend';

test.each([
  [
    [100, 180],
    [180, 164, 148, 132, 116, 100],
  ],
  [
    [19, 101],
    [125, 100, 75, 50, 25, 0],
  ],
  [
    [100, 100],
    [110, 106, 102, 98, 94, 90],
  ],
  [
    [102, 102],
    [105, 104, 103, 102, 101, 100],
  ],
  [
    [0, 0],
    [10, 6, 2, -2, -6, -10],
  ],
  [
    [2.5, 3],
    [5, 4, 3, 2, 1, 0],
  ],
])('the axis for %j', (values, marks) => {
  // For 19 and 101 the step is first 20; as 19 lies below it, the step is taken from 101 alone,
  // which makes 25 and an axis from 0 to 125.
  expect(spread(getTrendDomain(values), 6).map(Math.round)).toEqual(marks);
});

const points = (...days: string[]): RepMaxPoint[] =>
  days.map((day, index) => ({ day, value: 100 + index * 10 }));

test.each([
  ['2026-05-31', ['2026-02-28', '2025-11-30', '2025-05-31', '2026-01-01']],
  ['2024-02-29', ['2023-11-29', '2023-08-29', '2023-02-28', '2024-01-01']],
  // The clocks change in between.
  ['2026-04-02', ['2026-01-02', '2025-10-02', '2025-04-02', '2026-01-01']],
])('on %s the ranges start on %j', (today, starts) => {
  // ALL is checked apart, as it follows the first point and the others only today.
  const { ALL, ...others } = rangeStarts(points('2020-02-03'), today);
  expect(Object.values(others)).toEqual(starts);
  expect(ALL).toBe('2020-02-03');
});

test('a range with fewer than two points has no line', () => {
  const series = points('2025-12-20', '2026-01-20', '2026-02-08');
  expect(emptyRanges(series, rangeStarts(series, '2026-02-08'))).toEqual([]);
  // 3M begins on 2026-01-25 here, which leaves a single point.
  expect(emptyRanges(series, rangeStarts(series, '2026-04-25'))).toEqual(['3M']);
  expect(emptyRanges([], rangeStarts([], '2026-04-25'))).toHaveLength(5);
});

test.each([
  [
    '2026-03-05',
    [
      ['2026-03-05', 105],
      ['2026-03-10', 110],
    ],
  ],
  [
    '2026-02-28',
    [
      ['2026-02-28', 100],
      ['2026-03-10', 110],
    ],
  ],
  ['2026-03-10', [['2026-03-10', 110]]],
  ['2026-03-11', []],
])('the line from %s on, over the night in which the clocks change', (start, expected) => {
  // The two points are 10 days and 10 units apart, so 5 days in the line stands at 105.
  const line = pointsSince(points('2026-02-28', '2026-03-10'), start);
  expect(line.map(({ day, value }) => [day, value])).toEqual(expected);
});
