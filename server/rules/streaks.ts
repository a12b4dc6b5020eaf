import type { StreakSummary } from '@/calendar/api';
import { addDays, weekStart } from './dates.ts';

/**
 * Weeks in a row with a logged session. A row that reached last week still runs: this week is not over.
 */
export function streaksOf(days: string[], today: string, startsOnMonday: boolean): StreakSummary {
  const thisWeek = weekStart(today, startsOnMonday);
  const weeks = [...new Set(days.map((day) => weekStart(day, startsOnMonday)))]
    .filter((week) => week <= thisWeek)
    .sort();

  let longest = 0;
  let length = 0;
  let previous: string | undefined;
  for (const week of weeks) {
    length = previous && addDays(previous, 7) === week ? length + 1 : 1;
    longest = Math.max(longest, length);
    previous = week;
  }
  const current = previous && previous >= addDays(thisWeek, -7) ? length : 0;
  return {
    currentStreakLengthWeeks: current,
    longestStreakLengthWeeks: longest,
    currentToLongestStreakRatio: longest ? current / longest : 0,
    hasLoggedSessionInCurrentWeek: previous === thisWeek,
  };
}
