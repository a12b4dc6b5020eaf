import type { TrainingSession } from '@/training/trainingTransform';

export const STEP = 5;

/** Whole minutes; undefined for what is no number. */
export function getTypedDuration(text: string) {
  const minutes = Number.parseInt(text || '0', 10);
  return Number.isNaN(minutes) ? undefined : Math.max(0, minutes);
}

type Times = Pick<TrainingSession, 'startedAt' | 'endedAt'>;

/** What it has taken so far, in minutes. */
export function getDuration({ startedAt, endedAt }: Times, now: number) {
  const seconds = (endedAt ?? now) - (startedAt ?? now);
  return Math.max(0, Math.round(seconds / 60));
}

/** The times of a session that has taken so many minutes up to now; without any it keeps its own. */
export const getTimes = (minutes: number, now: number): Times =>
  minutes > 0 ? { startedAt: now - minutes * 60, endedAt: now } : {};
