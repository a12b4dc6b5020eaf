import { getIntervals, type Interval } from './intervals';
import { getCountIn } from './setup';
import type { TimerState } from './timer';

export type Position =
  | { phase: 'idle' }
  /** First without a number, then down to 0, which stays a moment while the timer already runs. */
  | { phase: 'countIn'; second?: number }
  | { phase: 'down'; interval: Interval; secondsLeft: number }
  | { phase: 'up'; seconds: number; isPaused: boolean };

const GO_SECONDS = 0.5;

/** Where the timer stands at a moment: read off the clock, so that no missed tick can make it wrong. */
export function positionAt({ setup, startsAt, pausedAt }: TimerState, now: number): Position {
  if (!setup || startsAt === null) return { phase: 'idle' };
  const seconds = ((pausedAt ?? now) - startsAt) / 1000;
  const countIn = getCountIn(setup);
  if (countIn > 0 && seconds < GO_SECONDS) {
    const second = Math.max(0, Math.ceil(-seconds));
    return { phase: 'countIn', second: second > countIn ? undefined : second };
  }
  if (setup.kind === 'Stopwatch' || setup.kind === 'For Time') {
    return { phase: 'up', seconds, isPaused: pausedAt !== null };
  }
  const interval = getIntervals(setup).find((one) => seconds < one.startsAfter + one.seconds);
  return interval
    ? { phase: 'down', interval, secondsLeft: interval.startsAfter + interval.seconds - seconds }
    : { phase: 'idle' };
}
