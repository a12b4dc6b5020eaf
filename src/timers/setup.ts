/**
 * Describes what a timer is set up to do, as a union told apart by `kind`: a switch on it narrows
 * to the fields which that kind has. `setUpKind` builds a whole new set-up and carries over the
 * count-in and the rounds of the last one where the new kind has them. `getCountIn` and
 * `hasRounds` look for the field itself, not for the kind. Lengths are in seconds throughout.
 */
export type TimerSetup =
  | { kind: 'Rest'; seconds: number }
  | { kind: 'Stopwatch' | 'For Time'; countInSeconds: number }
  | { kind: 'Amrap'; countInSeconds: number; seconds: number }
  | { kind: 'Emom'; countInSeconds: number; rounds: number; roundSeconds: number }
  | IntervalSetup;

export type IntervalSetup = {
  kind: 'Tabata' | 'Interval';
  countInSeconds: number;
  rounds: number;
  workSeconds: number;
  restSeconds: number;
};

export type TimerKind = TimerSetup['kind'];

export const TITLES: Record<TimerKind, string> = {
  Rest: 'Rest Timer',
  Stopwatch: 'Stopwatch',
  'For Time': 'For Time',
  Amrap: 'AMRAP',
  Emom: 'EMOM Timer',
  Tabata: 'Tabata Timer',
  Interval: 'Custom Interval',
};

export const SHORTEST_COUNT_IN_SECONDS = 5;
export const LONGEST_COUNT_IN_SECONDS = 60;

/** A kind as it is first offered; it takes over from the last one what both have. */
export function setUpKind(kind: TimerKind, last: TimerSetup | null): TimerSetup {
  // `||` and not `??`: `getCountIn` gives 0 for a rest and for no set-up, and both must fall back
  // to 5.
  const countInSeconds = getCountIn(last) || SHORTEST_COUNT_IN_SECONDS;
  const rounds = last && 'rounds' in last ? last.rounds : undefined;
  switch (kind) {
    case 'Rest':
      return { kind, seconds: 60 };
    case 'Stopwatch':
    case 'For Time':
      return { kind, countInSeconds };
    case 'Amrap':
      // An EMOM hands on its whole length: 3 rounds of 30 seconds make an AMRAP of 90.
      return {
        kind,
        countInSeconds,
        seconds: last?.kind === 'Emom' ? last.rounds * last.roundSeconds : 600,
      };
    case 'Emom':
      return { kind, countInSeconds, rounds: rounds ?? 10, roundSeconds: 60 };
    case 'Tabata':
      return { kind, countInSeconds, rounds: rounds ?? 8, workSeconds: 20, restSeconds: 10 };
    case 'Interval':
      return { kind, countInSeconds, rounds: rounds ?? 10, workSeconds: 60, restSeconds: 30 };
  }
}

/** 0 for a rest, which begins at once. */
export const getCountIn = (setup: TimerSetup | null) =>
  setup && 'countInSeconds' in setup ? setup.countInSeconds : 0;

export const hasRounds = (setup: TimerSetup) => 'rounds' in setup;
