import type { TrainingSession } from '@/training/trainingTransform';

export const STEP = 5;

type Times = Pick<TrainingSession, 'startedAt' | 'endedAt'>;

/** A session that is still open after so many seconds was not ended in time: nobody knows when it was over. */
const LONGEST_SESSION = 12 * 3600;

/** Whoever opens a session so many seconds after its end looks at it, or corrects something: they did not train on. */
const LONGEST_BREAK = 2 * 3600;

/** The end of a session that somebody marks as done now; undefined if it was left open for too long to know. */
export function getEnd({ startedAt, endedAt }: Times, now: number) {
  if (endedAt) return now - endedAt > LONGEST_BREAK ? endedAt : now;
  return now - (startedAt ?? now) < LONGEST_SESSION ? now : undefined;
}

/** What a session has taken, in minutes; undefined while its end is not known. */
export const getDuration = ({ startedAt, endedAt }: Times) =>
  endedAt ? Math.max(0, Math.round((endedAt - (startedAt ?? endedAt)) / 60)) : undefined;

/** The times of a session that has taken so many minutes. This moves the start or, where no end is known, sets the end. */
export function getTimes({ startedAt, endedAt }: Times, minutes: number, now: number): Times {
  const seconds = minutes * 60;
  if (seconds === 0) return {};
  return endedAt ? { startedAt: endedAt - seconds } : { endedAt: startedAt ? startedAt + seconds : now };
}
