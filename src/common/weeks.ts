import dayjs from 'dayjs';
import { LocalizedStrings } from './monthStrings';
import { formatDate } from './time';

/** One day of a training week; `date` keeps the time of day that the week was built from. */
export type TrainingWeekDay = { day: number; date: Date };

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

let firstWeekday = 0;

/** The calendar sets this from the user's record before it builds its weeks; every caller shares it. */
export function setCalendarStartsOnMonday(startsOnMonday: boolean) {
  firstWeekday = startsOnMonday ? 1 : 0;
}

/** The index of the day within its training week, 0 to 6. */
export const getTrainingDay = (date: Date) => (date.getDay() - firstWeekday + 7) % 7;

/** By the calendar, at the same time of day: a day with a change of the clocks has 23 or 25 hours. */
export function addDays(date: Date, days: number) {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}

/** The seven days of the training week that holds the date. */
export function getWeekDays(date: Date): TrainingWeekDay[] {
  const trainingDay = getTrainingDay(date);
  return [0, 1, 2, 3, 4, 5, 6].map((index) => {
    const weekDay = addDays(date, index - trainingDay);
    return { day: weekDay.getDate(), date: weekDay };
  });
}

export const getWeekWithOffset = (date: Date, offset: number) => getWeekDays(addDays(date, offset * 7));

/** The days of the week that lies this many weeks from the present one, as "YYYY-MM-DD". */
export const getDatesOfWeek = (weekOffset: number) =>
  getWeekWithOffset(new Date(), weekOffset).map(({ date }) => formatDate(date));

/** Counts whole days alike in every time zone and season. */
const dayNumber = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;

const firstDayNumber = (date: Date) => dayNumber(date) - getTrainingDay(date);

/** How many training weeks the week of the day lies after this week; negative before it. A text is "YYYY-MM-DD". */
export const getWeekOffset = (day: Date | string) =>
  (firstDayNumber(dayjs(day).toDate()) - firstDayNumber(new Date())) / 7;
