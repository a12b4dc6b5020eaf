import dayjs from 'dayjs';
import {
  getTrainingDay,
  getWeekOffset,
  getWeekWithOffset,
  setCalendarStartsOnMonday,
  type TrainingWeekDay,
} from '@/common/weeks';

/** How far the calendar reaches. */
const MINIMUM_DATE = '2014-01-01';
const MONTHS_AHEAD = 12;

/** The months that the calendar reaches, oldest first, each as its first day. */
export const getMonths = () =>
  Array.from({ length: dayjs().diff(MINIMUM_DATE, 'month') + MONTHS_AHEAD + 1 }, (_, index) =>
    dayjs(MINIMUM_DATE).add(index, 'month'),
  );

export type WeekTable = {
  /** Offsets of the first and the last week, counted from this one. */
  first: number;
  last: number;
  getWeek: (offset: number) => TrainingWeekDay[];
  /** The place of a day in its week. */
  getDayIndex: (date: Date) => number;
};

/**
 * The weeks around a moment, as far as the month picker reaches. From here on every week of the app
 * starts on the given day.
 */
export function getWeeks(now: Date, startsOnMonday = false): WeekTable {
  setCalendarStartsOnMonday(startsOnMonday);
  const lastDay = dayjs(now).add(MONTHS_AHEAD, 'month').endOf('month');
  return {
    first: getWeekOffset(MINIMUM_DATE),
    last: getWeekOffset(lastDay.toDate()),
    getWeek: (offset) => getWeekWithOffset(now, offset),
    getDayIndex: getTrainingDay,
  };
}
