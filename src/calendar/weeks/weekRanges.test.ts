import { formatDate } from '@/common/time';
import { getWeekOffset } from '@/common/weeks';
import { getMonths, getWeeks } from './weekRanges';

const at = (day: string) => new Date(`${day}T15:30:00`);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['2024-11-06', false, 0, '2024-11-03', '2024-11-09'], // the clocks of New York change on its Sunday
  ['2024-11-03', false, 1, '2024-11-10', '2024-11-16'],
  ['2024-11-03', true, 0, '2024-10-28', '2024-11-03'], // a Sunday ends a Monday week
  ['2025-01-01', true, -1, '2024-12-23', '2024-12-29'],
  ['2025-01-01', false, 0, '2024-12-29', '2025-01-04'],
])('on %s, Monday first: %s, week %s runs from %s to %s', (today, startsOnMonday, offset, first, last) => {
  jest.setSystemTime(at(today));
  const week = getWeeks(at(today), startsOnMonday)
    .getWeek(offset)
    .map(({ date }) => formatDate(date));
  expect([week[0], week[6]]).toEqual([first, last]);
  expect(new Set(week).size).toBe(7);
});

test.each(['2024-02-29', '2024-10-31', '2025-01-01'])(
  'on %s, every day that the month picker offers has a week in the strip',
  (today) => {
    jest.setSystemTime(at(today));
    const weeks = getWeeks(at(today));
    const months = getMonths();
    expect(months[0].format('YYYY-MM')).toBe('2014-01');
    const oldest = getWeekOffset(months[0].startOf('month').toDate());
    const newest = getWeekOffset(months[months.length - 1].endOf('month').toDate());
    expect([weeks.first, weeks.last]).toEqual([oldest, newest]);
  },
);
