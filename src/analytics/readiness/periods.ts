import dayjs from 'dayjs';
import type { Period } from '@/analytics/api';
import { getToday } from '@/common/weeks';

type PeriodChoice = Period & { label: string };

const format = (day: dayjs.Dayjs) => day.format('YYYY-MM-DD');

const daysBefore = (endDate: string, count: number, unit: 'day' | 'year' = 'day') =>
  format(dayjs(endDate).subtract(count, unit));

/** "Last 30 Days" up to today, "Previous 30 Days" up to another day. */
const getPrefix = (endDate: string) => (endDate === getToday() ? 'Last' : 'Previous');

const SESSIONS = 10;

/** Where a period has a `sessionsConstraint`, only so many of its latest sessions count. */
export function getSubscorePeriods(endDate: string): (PeriodChoice & { sessionsConstraint?: number })[] {
  const prefix = getPrefix(endDate);
  return [
    {
      label: `${prefix} ${SESSIONS} Sessions`,
      startDate: daysBefore(endDate, 1, 'year'),
      endDate,
      sessionsConstraint: SESSIONS,
    },
    ...[30, 90].map((days) => ({
      label: `${prefix} ${days} Days`,
      startDate: daysBefore(endDate, days),
      endDate,
    })),
  ];
}

/** A year that is over says nothing about how the athlete is now: it has no insight. */
export function getBalancePeriods(endDate: string): (PeriodChoice & { shouldShowInsight: boolean })[] {
  const prefix = getPrefix(endDate);
  const year = dayjs(endDate).year();
  // In January people look back at sessions of December. "This Year" would be wrong for them: the years are numbers then.
  const names = getToday().startsWith(String(year)) ? ['This Year', 'Last Year'] : [];
  const nameOf = (ago: number) => names[ago] ?? String(year - ago);
  return [
    ...[30, 90, 180].map((days) => ({
      label: `${prefix} ${days} Days`,
      startDate: daysBefore(endDate, days),
      endDate,
      shouldShowInsight: true,
    })),
    { label: nameOf(0), startDate: `${year}-01-01`, endDate, shouldShowInsight: true },
    ...[1, 2, 3].map((ago) => ({
      label: nameOf(ago),
      startDate: `${year - ago}-01-01`,
      endDate: `${year - ago}-12-31`,
      shouldShowInsight: false,
    })),
  ];
}
