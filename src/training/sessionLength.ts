import type { TrainingSession } from './trainingTransform';

/** What a session has taken, in seconds. Unknown while one of its times is missing, or when they can't be right. */
export const getLength = ({ startedAt, endedAt }: Pick<TrainingSession, 'startedAt' | 'endedAt'>) =>
  startedAt && endedAt && endedAt >= startedAt ? endedAt - startedAt : undefined;

/** The same in minutes, as it is shown. */
export function getMinutes(session: Parameters<typeof getLength>[0]) {
  const length = getLength(session);
  return length === undefined ? undefined : Math.round(length / 60);
}
