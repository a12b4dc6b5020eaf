import type { TrainingSession } from '@/training/trainingTransform';

export const STEP = 5;

type Times = Pick<TrainingSession, 'startedAt' | 'endedAt'>;

/** Whoever is done later than this has forgotten to say so. */
const LONGEST_SESSION = 12 * 3600;

/** Whoever opens a session later than this after its end looks at it, or puts something right: they did not train on. */
const LONGEST_BREAK = 2 * 3600;

/** When a session has ended of which somebody says now that it is done. Nobody knows it of one that was left open. */
export function getEnd({ startedAt, endedAt }: Times, now: number) {
  if (endedAt) return now - endedAt > LONGEST_BREAK ? endedAt : now;
  return now - (startedAt ?? now) < LONGEST_SESSION ? now : undefined;
}

/** What a session has taken, in minutes; undefined while its end is not known. */
export const getDuration = ({ startedAt, endedAt }: Times) =>
  endedAt ? Math.max(0, Math.round((endedAt - (startedAt ?? endedAt)) / 60)) : undefined;

/** The times of a session that has taken so many minutes. Its end stays; of one without, the start does. */
export function getTimes({ startedAt, endedAt }: Times, minutes: number, now: number): Times {
  const seconds = minutes * 60;
  if (seconds === 0) return {};
  return endedAt ? { startedAt: endedAt - seconds } : { endedAt: startedAt ? startedAt + seconds : now };
}
