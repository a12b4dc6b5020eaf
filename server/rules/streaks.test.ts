/*
 * Runs streaksOf over a table of logged days, each row with its own "today" and first weekday, and
 * compares the whole summary.
 */
import { streaksOf } from './streaks.ts';

// After the flag for Monday weeks come the current row, the longest and whether this week counts.
// Across the new year, the Sunday weeks begin on December 15, 22 and 29: three in a row.
test.each([
  ['nothing logged', [], '2025-01-02', false, 0, 0, false],
  ['across the new year', ['2024-12-20', '2024-12-28', '2025-01-01'], '2025-01-02', false, 3, 3, true],
  ['this week still open', ['2024-12-20', '2024-12-28'], '2025-01-02', false, 2, 2, false],
  ['last week missed', ['2024-12-13', '2024-12-20'], '2025-01-02', false, 0, 2, false],
  [
    'an older, longer row',
    ['2024-10-01', '2024-10-08', '2024-10-15', '2025-01-01'],
    '2025-01-02',
    false,
    1,
    3,
    true,
  ],
  // Saturday and Sunday are two weeks from Sunday on, but one from Monday on.
  ['Sunday weeks', ['2025-01-04', '2025-01-05'], '2025-01-05', false, 2, 2, true],
  ['Monday weeks', ['2025-01-04', '2025-01-05'], '2025-01-05', true, 1, 1, true],
  ['logged ahead of time', ['2025-01-01', '2025-01-09'], '2025-01-02', false, 1, 1, true],
] as const)('%s', (_, days, today, startsOnMonday, current, longest, isLoggedThisWeek) => {
  // Copied because "as const" makes the days readonly, while streaksOf takes a mutable array.
  expect(streaksOf([...days], today, startsOnMonday)).toEqual({
    currentStreakLengthWeeks: current,
    longestStreakLengthWeeks: longest,
    currentToLongestStreakRatio: longest ? current / longest : 0,
    hasLoggedSessionInCurrentWeek: isLoggedThisWeek,
  });
});
