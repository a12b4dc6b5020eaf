/*
 * Checks how the end, the length and the corrected times of a session follow from what was
 * recorded, with a fixed clock in seconds and lengths in minutes.
 */
import { getDuration, getEnd, getTimes } from './duration';

const HOUR = 3600;
const NOW = 100 * HOUR;

test.each([
  ['is done after an hour', { startedAt: NOW - HOUR }, { endedAt: NOW, minutes: 60 }],
  ['was never started', {}, { endedAt: NOW, minutes: 0 }],
  [
    'went on after its end',
    { startedAt: NOW - 2 * HOUR, endedAt: NOW - HOUR },
    { endedAt: NOW, minutes: 120 },
  ],
  [
    'was done in the morning',
    { startedAt: NOW - 9 * HOUR, endedAt: NOW - 8 * HOUR },
    { endedAt: NOW - 8 * HOUR, minutes: 60 },
  ],
  [
    'was left open the day before',
    { startedAt: NOW - 13 * HOUR },
    { endedAt: undefined, minutes: undefined },
  ],
  ['started before the clock was set back', { startedAt: NOW + HOUR }, { endedAt: NOW, minutes: 0 }],
])('"Done Training" in a session that %s', (_case, times, { endedAt, minutes }) => {
  // The computed end is fed back into the length, as marking a session done would do. A start 13
  // hours ago exceeds the limit of 12, so both come out undefined.
  const end = getEnd(times, NOW);
  expect(end).toBe(endedAt);
  expect(getDuration({ ...times, endedAt: end })).toBe(minutes);
});

test.each([
  [
    'moves the start',
    { startedAt: NOW - 3 * HOUR, endedAt: NOW - HOUR },
    45,
    { startedAt: NOW - 1.75 * HOUR },
  ],
  ['moves the end when nobody knew it', { startedAt: NOW - 20 * HOUR }, 45, { endedAt: NOW - 19.25 * HOUR }],
  ['of 0 moves nothing', { startedAt: NOW - 3 * HOUR, endedAt: NOW - HOUR }, 0, {}],
])('a corrected length %s', (_case, times, minutes, expected) => {
  // With an end one hour ago, 45 minutes is 0.75 hours, so the start moves to 1.75 hours ago and
  // the end is left out of the result.
  expect(getTimes(times, minutes, NOW)).toEqual(expected);
});
