/*
 * Builds the list of time ranges to choose from, each with a label to show, an identifier and
 * either a count of sessions or a pair of days. The days are reckoned from today at the time of
 * the call, so a list that is kept for long goes stale.
 */
import dayjs from 'dayjs';
import { getToday } from '@/common/weeks';

/** The latest sessions, or all of some days; without days, from the first one on. */
export type StatsRange = { label: string; identifier: string } & (
  | { type: 'count'; sessionCount: number }
  | { type: 'date'; startDate: string | null; endDate: string | null }
);

const DATE_FORMAT = 'YYYY-MM-DD';

export function getStatsRanges(today = dayjs(getToday())): StatsRange[] {
  const format = (day: dayjs.Dayjs) => day.format(DATE_FORMAT);
  // The running year ends today, an earlier one on its last day. On 2024-05-17, yearsAgo(0) spans
  // 2024-01-01 to 2024-05-17 and yearsAgo(1) 2023-01-01 to 2023-12-31.
  const yearsAgo = (years: number): StatsRange => {
    const year = today.subtract(years, 'year');
    const endDate = years === 0 ? format(today) : `${year.year()}-12-31`;
    const name = String(year.year());
    return { label: name, identifier: name, type: 'date', startDate: `${name}-01-01`, endDate };
  };
  return [
    { label: 'Last 10 Sessions', identifier: 'last10sessions', type: 'count', sessionCount: 10 },
    {
      label: 'Last 30 Days',
      identifier: 'last30days',
      type: 'date',
      startDate: format(today.subtract(30, 'day')),
      endDate: format(today),
    },
    yearsAgo(0),
    yearsAgo(1),
    yearsAgo(2),
    { label: 'All Time', identifier: 'alltime', type: 'date', startDate: null, endDate: null },
  ];
}
