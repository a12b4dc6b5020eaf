import { runInThisContext } from 'node:vm';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { daysToMilliseconds } from './time';
import { addDays, getToday, getWeekDays, getWeeksBetween } from './weeks';

const SUNDAY = false;
const MONDAY = true;

test.each([
  ['2024-11-06', SUNDAY, '2024-11-03', '2024-11-09', 3],
  ['2024-11-03', SUNDAY, '2024-11-03', '2024-11-09', 0], // the first day itself
  ['2024-11-03', MONDAY, '2024-10-28', '2024-11-03', 6], // a Sunday ends a Monday week
  ['2025-01-01', SUNDAY, '2024-12-29', '2025-01-04', 3], // across the new year
  ['2025-01-01', MONDAY, '2024-12-30', '2025-01-05', 2],
  ['2024-02-29', MONDAY, '2024-02-26', '2024-03-03', 3],
  ['1969-12-31', SUNDAY, '1969-12-28', '1970-01-03', 3],
])('%s, weeks from Monday: %s, lies between %s and %s', (day, startsOnMonday, first, last, place) => {
  const week = getWeekDays(day, startsOnMonday);
  expect([week[0], week[6], week[place]]).toEqual([first, last, day]);
  expect(week).toEqual([0, 1, 2, 3, 4, 5, 6].map((days) => addDays(first, days)));
});

test.each([
  ['2024-11-09', '2024-11-10', SUNDAY, 1], // neighbours in two weeks
  ['2024-11-09', '2024-11-10', MONDAY, 0],
  ['2024-11-10', '2024-11-11', SUNDAY, 0],
  ['2024-11-10', '2024-11-11', MONDAY, 1],
  ['2024-11-16', '2024-11-03', SUNDAY, -1], // thirteen days in two weeks
  ['2024-12-31', '2025-01-04', SUNDAY, 0],
  ['2024-12-31', '2014-01-01', SUNDAY, -574],
])('from %s to %s, weeks from Monday: %s, it is %i weeks', (from, to, startsOnMonday, weeks) => {
  expect(getWeeksBetween(from, to, startsOnMonday)).toBe(weeks);
});

// A test sees a copy of the environment; clocks follow the real one.
const { env } = runInThisContext('process') as typeof process;
const ownZone = env.TZ;

afterEach(() => {
  if (ownZone) env.TZ = ownZone;
  else delete env.TZ;
  jest.useRealTimers();
});

test.each([
  ['America/New_York', '2024-11-04T04:59Z', '2024-11-03'], // the last minute of a day of 25 hours
  ['America/New_York', '2024-03-11T03:59Z', '2024-03-10'], // and of one of 23
  ['America/Santiago', '2024-09-08T04:00Z', '2024-09-08'], // midnight itself is skipped there
  ['Pacific/Kiritimati', '2024-12-31T10:00Z', '2025-01-01'],
])('in %s at %s it is %s', (zone, now, today) => {
  env.TZ = zone;
  jest.useFakeTimers({ now: new Date(now) });
  expect(getToday()).toBe(today);
  expect(addDays(addDays(today, -1), 1)).toBe(today);
});

test('a phone whose clock is a day ahead has the day of the server', () => {
  jest.useFakeTimers({ now: new Date('2024-11-04T12:00:00') });
  const setAhead = (serverAheadMs: number) =>
    getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
  setAhead(-daysToMilliseconds(1));
  expect(getToday()).toBe('2024-11-03');
  setAhead(0);
});
