import dayjs from 'dayjs';
import { createExactScaler, getExtent, type Range } from '@/common/charts/scale';
import { getDaysBetween } from '@/common/weeks';

/** A value on a day, "YYYY-MM-DD". */
export type RepMaxPoint = { day: string; value: number };

export const DATE_RANGES = ['3M', '6M', '1Y', 'YTD', 'ALL'] as const;
export type DateRange = (typeof DATE_RANGES)[number];

/** The first day of each range. */
export function rangeStarts(points: RepMaxPoint[], today: string): Record<DateRange, string> {
  const before = (count: number, unit: 'month' | 'year') =>
    dayjs(today).subtract(count, unit).format('YYYY-MM-DD');
  return {
    '3M': before(3, 'month'),
    '6M': before(6, 'month'),
    '1Y': before(1, 'year'),
    YTD: `${today.slice(0, 4)}-01-01`,
    ALL: points[0]?.day ?? today,
  };
}

/** Ranges that hold too few points for a line. */
export const emptyRanges = (points: RepMaxPoint[], starts: Record<DateRange, string>) =>
  DATE_RANGES.filter((range) => points.filter(({ day }) => day >= starts[range]).length < 2);

/** The points from a day on. Where the line crosses that day, it begins. */
export function pointsSince(points: RepMaxPoint[], start: string): RepMaxPoint[] {
  const first = points.findIndex(({ day }) => day >= start);
  if (first <= 0) return first < 0 ? [] : points;
  const [before, after] = [points[first - 1], points[first]];
  const rest = points.slice(first);
  if (after.day === start) return rest;
  const days: Range = [0, getDaysBetween(before.day, after.day)];
  const value = createExactScaler(days, [before.value, after.value])(getDaysBetween(before.day, start));
  return [{ day: start, value }, ...rest];
}

const STEP = 5;

/** What the value axis runs over: about five steps, each a multiple of 5 as the weights of plates are. */
export function getTrendDomain(values: number[]): Range {
  const [lowest, highest] = getExtent(values);
  const stepFor = (spread: number) => STEP * Math.ceil(spread / (5 * STEP)) || STEP;
  let step = stepFor(highest - lowest);
  if (lowest < step) step = stepFor(highest);
  const domain: Range = [step * Math.floor(lowest / step), step * Math.ceil(highest / step)];
  return domain[0] === domain[1] ? [domain[0] - 10, domain[1] + 10] : domain;
}
