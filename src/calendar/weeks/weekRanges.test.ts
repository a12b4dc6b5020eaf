/*
 * Checks that the month picker and the week pages reach equally far at both ends, and that a
 * page's number does not depend on the day it was asked for.
 */
import { getMonths, getWeekPages } from './weekRanges';

afterEach(() => jest.useRealTimers());

test.each([
  ['2024-02-29', false],
  ['2024-10-31', true],
  ['2025-01-01', true],
])(
  'on %s, Monday first: %s, every day of the month picker has a page, and each page its days',
  (today, startsOnMonday) => {
    // getMonths takes no date, so the clock has to agree with the day passed to getWeekPages.
    jest.useFakeTimers({ now: new Date(`${today}T23:30:00`) });
    const { count, getPage, getDays } = getWeekPages(today, startsOnMonday);
    const months = getMonths();
    expect(months[0].format('YYYY-MM')).toBe('2014-01');
    expect(getPage(months[0].format('YYYY-MM-DD'))).toBe(0);
    expect(getPage(months[months.length - 1].endOf('month').format('YYYY-MM-DD'))).toBe(count - 1);
    expect(getDays(getPage(today))).toContain(today);
    // A new week moves no page.
    expect(getWeekPages('2026-06-01', startsOnMonday).getPage(today)).toBe(getPage(today));
  },
);
