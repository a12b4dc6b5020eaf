import { getRequestState } from '@/core/server/requestStore';
import { LocalizedStrings } from './monthStrings';
import { daysToMilliseconds, formatDate } from './time';

const MONTH_KEYS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
] as const;

export const MONTHS = MONTH_KEYS.map((month) => month.toUpperCase());

export const getMonth = (date: Date) => LocalizedStrings[`MonthFull${MONTH_KEYS[date.getMonth()]}`];

export const getShortMonth = (date: Date) =>
  LocalizedStrings[`MonthAbbreviation${MONTH_KEYS[date.getMonth()]}`];

// A day is a text, "YYYY-MM-DD". Days are counted in universal time, where none has 23 or 25 hours.
const DAY_MS = daysToMilliseconds(1);
const numberOf = (day: string) => Date.parse(day) / DAY_MS;
const dayOf = (number: number) => new Date(number * DAY_MS).toISOString().slice(0, 10);

/**
 * Today in the device's time zone, but by the server's clock: the device's may be a day off. Unlike `serverNow`, which takes
 * some jumps of the device's clock for a change by hand, this knows at once that the device has slept past midnight.
 */
export const getToday = () => formatDate(Date.now() + getRequestState().serverAheadMs);

export const addDays = (day: string, days: number) => dayOf(numberOf(day) + days);

export const getDaysBetween = (from: string, to: string) => numberOf(to) - numberOf(from);

/** Counted from the first day of a week. The day with the number 0 was a Thursday. */
const countFromWeekStart = (day: string, startsOnMonday: boolean) => numberOf(day) + (startsOnMonday ? 3 : 4);

/** The place of a day in its training week, 0 to 6. */
const getTrainingDay = (day: string, startsOnMonday: boolean) =>
  ((countFromWeekStart(day, startsOnMonday) % 7) + 7) % 7;

/** The seven days of the training week that holds the day. */
export function getWeekDays(day: string, startsOnMonday: boolean) {
  const first = numberOf(day) - getTrainingDay(day, startsOnMonday);
  return [0, 1, 2, 3, 4, 5, 6].map((index) => dayOf(first + index));
}

/** How many training weeks the week of the second day lies after that of the first; negative before it. */
export function getWeeksBetween(from: string, to: string, startsOnMonday: boolean) {
  const [first, second] = [from, to].map((day) => Math.floor(countFromWeekStart(day, startsOnMonday) / 7));
  return second - first;
}
