/*
 * Checks the grid of a month for weeks from Sunday and from Monday: its first row, its number of
 * rows, and that no day is lost.
 */
import dayjs from 'dayjs';
import { getMonthGrid } from './MonthGrid';

// The last case is the shortest grid: 28 days from a Sunday fill exactly 4 rows.
test.each([
  ['2024-09', false, [1, 2, 3, 4, 5, 6, 7], 5], // begins on a Sunday
  ['2024-09', true, [undefined, undefined, undefined, undefined, undefined, undefined, 1], 6],
  ['2015-02', false, [1, 2, 3, 4, 5, 6, 7], 4],
] as const)('%s, Monday first: %s', (month, startsOnMonday, firstWeek, weeks) => {
  const grid = getMonthGrid(dayjs(`${month}-01`), startsOnMonday);
  expect(grid[0]).toEqual(firstWeek);
  expect(grid).toHaveLength(weeks);
  // Days count from 1, so the filter drops nothing but the empty places.
  expect(grid.flat().filter(Boolean)).toHaveLength(dayjs(`${month}-01`).daysInMonth());
});
