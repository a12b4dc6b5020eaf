import dayjs from 'dayjs';
import { addDays, getToday, getWeekDays, getWeeksBetween } from '@/common/weeks';

/** How far the calendar reaches. */
const MINIMUM_DATE = '2014-01-01';
const MONTHS_AHEAD = 12;

/** The months that the calendar reaches, oldest first, each as its first day. */
export const getMonths = () =>
  Array.from({ length: dayjs(getToday()).diff(MINIMUM_DATE, 'month') + MONTHS_AHEAD + 1 }, (_, index) =>
    dayjs(MINIMUM_DATE).add(index, 'month'),
  );

export type WeekPages = {
  count: number;
  getPage: (date: string) => number;
  getDays: (page: number) => string[];
};

/** The weeks of all these months as pages, counted from the oldest: a new week moves none of them. */
export function getWeekPages(today: string, startsOnMonday: boolean): WeekPages {
  const getPage = (date: string) => getWeeksBetween(MINIMUM_DATE, date, startsOnMonday);
  const lastDay = dayjs(today).add(MONTHS_AHEAD, 'month').endOf('month').format('YYYY-MM-DD');
  return {
    count: getPage(lastDay) + 1,
    getPage,
    getDays: (page) => getWeekDays(addDays(MINIMUM_DATE, page * 7), startsOnMonday),
  };
}
