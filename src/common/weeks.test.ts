import { runInThisContext } from 'node:vm';
import { formatDate } from './time';
import {
  getShortMonth,
  getTrainingDay,
  getWeekDays,
  getWeekOffset,
  getWeekWithOffset,
  setCalendarStartsOnMonday,
} from './weeks';

// A test sees a copy of the environment; clocks follow the real one.
const { env } = runInThisContext('process') as typeof process;
const ownZone = env.TZ;

afterEach(() => {
  if (ownZone) env.TZ = ownZone;
  else delete env.TZ;
  jest.useRealTimers();
  setCalendarStartsOnMonday(false);
});

/** Days in universal time have no clock changes to go wrong with. */
const utcDay = (index: number) => new Date(Date.UTC(2024, 0, 1 + index)).toISOString().slice(0, 10);

test.each([
  ['America/New_York', false],
  ['America/New_York', true],
  ['Australia/Sydney', false],
  ['Australia/Sydney', true],
  ['America/Santiago', true], // midnight itself is skipped there in September
])('in %s every day of two years lies in its own week (Monday first: %s)', (zone, startsOnMonday) => {
  env.TZ = zone;
  setCalendarStartsOnMonday(startsOnMonday);
  jest.useFakeTimers({ now: new Date(2024, 9, 30, 21, 15) });
  const today = 303;
  // 1 January 2024 is a Monday.
  const firstOfWeek = (day: number) => day - ((day + (startsOnMonday ? 0 : 1)) % 7);

  for (let day = 7; day < 2 * 366; day++) {
    const first = firstOfWeek(day);
    const week = Array.from({ length: 7 }, (_, index) => utcDay(first + index));
    const midnight = new Date(2024, 0, 1 + day);
    const lateEvening = new Date(2024, 0, 1 + day, 23, 30);

    expect(getWeekDays(midnight).map(({ date }) => formatDate(date))).toEqual(week);
    expect(getWeekDays(lateEvening).map(({ date }) => formatDate(date))).toEqual(week);
    expect(formatDate(getWeekWithOffset(midnight, -1)[0].date)).toBe(utcDay(first - 7));
    expect(getTrainingDay(midnight)).toBe(day - first);
    expect(getWeekOffset(midnight)).toBe((first - firstOfWeek(today)) / 7);
  }
});

test('a week names the days of both months and keeps the time of day', () => {
  const week = getWeekDays(new Date(2024, 4, 1, 9, 41));
  expect(week.map(({ day }) => day)).toEqual([28, 29, 30, 1, 2, 3, 4]);
  expect(week[0].date).toEqual(new Date(2024, 3, 28, 9, 41));
  expect(week.map(({ date }) => getShortMonth(date)).slice(2, 4)).toEqual(['Apr', 'May']);
});
