import { weakMapMemoize } from '@reduxjs/toolkit';
import { getCountIn, hasRounds, type IntervalSetup, type TimerSetup } from './setup';
import type { TimerSound } from './sounds';

/** A sound and its moment, in seconds before the end of its interval. */
type Cue = [sound: TimerSound, secondsLeft: number];

export type Interval = {
  /** From 1. */
  round: number;
  title: string;
  seconds: number;
  /** After the start of the first interval. */
  startsAfter: number;
  cues: Cue[];
};

// Speakers that sleep swallow the beginning of a sound: where one matters, silence wakes them first.

const BEEPS: Cue[] = [
  ['SILENCE', 4.2],
  ['COUNT_DOWN_BEEPS', 3.1],
];

const tenSeconds = (seconds: number, secondsLeft: number): Cue[] =>
  seconds >= 20 ? [['TEN_SECONDS', secondsLeft]] : [];

/** Says which round comes after this one, if any does. */
function nextRound(round: number, rounds: number): Cue[] {
  const next = round + 1;
  if (next > rounds) return [];
  const name = next === rounds ? 'FINAL_ROUND' : next > 30 ? 'NEXT_ROUND' : (`ROUND_${next}` as TimerSound);
  return [
    ['SILENCE', 7.2],
    [name, 6],
  ];
}

type Part = Omit<Interval, 'startsAfter'>;

const rest = (seconds: number): Part => ({
  round: 1,
  title: 'Rest',
  seconds,
  cues: [['CHIME', 0.4]],
});

const forRounds = (seconds: number): Part => ({
  round: 1,
  title: 'For Rounds',
  seconds,
  cues: [
    ['SILENCE', seconds / 2 + 2.1],
    ['HALFWAY_THERE', seconds / 2 + 0.5],
    ['SILENCE', 11.2],
    ...tenSeconds(seconds, 10.1),
    ...BEEPS,
    ['LONG_TONE', 0.1],
  ],
});

const everyMinute = (seconds: number, round: number, rounds: number): Part => ({
  round,
  title: `Round ${round}`,
  seconds,
  cues: [
    ['HALFWAY_THERE', seconds / 2 + 0.5],
    ...tenSeconds(seconds, 10.1),
    ...nextRound(round, rounds),
    ...BEEPS,
    [round === rounds ? 'LONG_TONE' : 'GO', 0.1],
  ],
});

function workAndRest({ workSeconds, restSeconds, rounds }: IntervalSetup, round: number): Part[] {
  return [
    {
      round,
      title: 'Work',
      seconds: workSeconds,
      cues: [...tenSeconds(workSeconds, 10.4), ...BEEPS, ['REST', 0.1]],
    },
    {
      round,
      title: 'Rest',
      seconds: restSeconds,
      cues: round === rounds ? [] : [...nextRound(round, rounds), ['COUNT_DOWN_GO', 3.1]],
    },
  ];
}

function partsOf(setup: TimerSetup): Part[] {
  switch (setup.kind) {
    case 'Rest':
      return [rest(setup.seconds)];
    case 'Amrap':
      return [forRounds(setup.seconds)];
    case 'Emom':
      return setup.roundSeconds > 0
        ? numbersTo(setup.rounds).map((round) => everyMinute(setup.roundSeconds, round, setup.rounds))
        : [];
    case 'Tabata':
    case 'Interval':
      return numbersTo(setup.rounds).flatMap((round) => workAndRest(setup, round));
    default:
      return [];
  }
}

const numbersTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** What a timer counts down, one after the other; nothing for those that count up. */
export const getIntervals = weakMapMemoize((setup: TimerSetup): Interval[] => {
  let startsAfter = 0;
  return partsOf(setup).map((part) => {
    const interval = { ...part, startsAfter };
    startsAfter += part.seconds;
    return interval;
  });
});

/** What is heard before the first interval, in seconds before it. */
const countInCues = (setup: TimerSetup): Cue[] =>
  hasRounds(setup)
    ? [
        ['LONG_SILENCE', 6],
        ['ROUND_1', 5],
        ['COUNT_DOWN_GO', 3.1],
      ]
    : [
        ['LONG_SILENCE', 5],
        ['COUNT_DOWN_GO', 3.1],
      ];

/** All that is heard, in seconds after the start of the first interval: what belongs to the count-in is before it. */
export const getCues = weakMapMemoize((setup: TimerSetup): [sound: TimerSound, second: number][] => [
  ...(getCountIn(setup) > 0 ? countInCues(setup) : []).map(([sound, left]): Cue => [sound, -left]),
  ...getIntervals(setup).flatMap(({ startsAfter, seconds, cues }) =>
    cues
      // A short interval has no room for the early ones.
      .filter(([, left]) => left <= seconds)
      .map(([sound, left]): Cue => [sound, startsAfter + seconds - left]),
  ),
]);
