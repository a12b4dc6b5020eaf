import { getDuration, getTimes, getTypedDuration } from './duration';

test.each([
  ['007', 7],
  ['', 0],
  ['-3', 0],
  ['.', undefined],
])('the typed duration "%s" is %s', (text, minutes) => {
  expect(getTypedDuration(text)).toBe(minutes);
});

test.each([
  [{}, 0],
  [{ startedAt: 9400, endedAt: null }, 10],
  [{ startedAt: 1000, endedAt: 2770 }, 30],
  // The phone's clock was set back meanwhile.
  [{ startedAt: 20_000 }, 0],
])('a session with the times %j has taken %s minutes', (times, minutes) => {
  expect(getDuration(times, 10_000)).toBe(minutes);
});

test('a session ends now and began as many minutes before as it took; without any it keeps its times', () => {
  expect(getTimes(45, 10_000)).toEqual({ startedAt: 7300, endedAt: 10_000 });
  expect(getTimes(0, 10_000)).toEqual({});
});
