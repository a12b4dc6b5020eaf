import { formatDate, formatTimerTime, secondsToTimeObject } from './time';

// Rounding to whole hundredths comes before the split: 59.996 becomes 6000 hundredths, a full
// minute.
test.each([
  [0.07, '00:00.07'],
  [75, '01:15.00'],
  ['75.5', '01:15.50'],
  [3725.25, '01:02:05.25'],
  [360000, '100:00:00.00'],
  [59.996, '01:00.00'],
  ['MAX', '00:00.00'],
  [null, '00:00.00'],
])('%s seconds are %s on the clock', (seconds, text) => {
  expect(secondsToTimeObject(seconds).stringVal).toBe(text);
});

test('a duration comes apart into whole numbers', () => {
  expect(secondsToTimeObject(3725.25)).toMatchObject({
    hoursVal: 1,
    minutesVal: 2,
    secondsVal: 5,
    fractionVal: 25,
  });
});

// Without decimals 59.6 rounds up to 1:00; with one, 59.99 is cut to 599 tenths. An empty text
// needs its own check, as Number('') is 0 and would show "00.0".
test.each([
  [5, 0, '0:05'],
  [59.6, 0, '1:00'],
  [0.3, 0, '0:00'],
  [3665, 0, '1:01:05'],
  [5.37, 1, '0:05.3'],
  [10, 1, '0:10.0'],
  [4.35, 2, '0:04.35'],
  [59.99, 1, '0:59.9'],
  [3665.99, 1, '1:01:05.9'],
  [0, 0, '00.0'],
  [-3, 1, '00.0'],
  ['65', 0, '1:05'],
  [Number.NaN, 0, ''],
  ['MAX', 0, ''],
  ['', 1, ''],
  [undefined, 1, ''],
])('a timer at %s with %s decimals shows "%s"', (seconds, decimals, text) => {
  expect(formatTimerTime(seconds, decimals)).toBe(text);
});

// Months count from 0, so 2 is March. At 23:59 the UTC date can already be the next day.
test('dates are those of the local calendar', () => {
  expect(formatDate(new Date(2024, 2, 7, 23, 59))).toBe('2024-03-07');
  expect(formatDate(new Date(2024, 11, 31).getTime())).toBe('2024-12-31');
});
