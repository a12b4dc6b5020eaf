import { find } from './lookup';
import type { TrainingState } from './training';
import type { TrainingBlock } from './trainingTransform';

/** Whether a block is still part of a session on its calendar: what somebody has deleted stays in the look-ups. */
export function isStanding(training: TrainingState, { id, sessionId, athleteId }: TrainingBlock) {
  const { sessionLookup, dateLookup, contextDateLookup } = training;
  // A session that was made on this device is also filed under its temporary id, but only as it was then.
  const session = find(sessionLookup, find(sessionLookup, sessionId)?.id ?? sessionId);
  if (!session?.blocks.includes(id)) return false;
  const day = (athleteId ? contextDateLookup[athleteId] : dateLookup)?.[session.dateString];
  // Of a past session that was opened by itself, such as from the history, the day is not loaded.
  return day?.includes(session.id) !== false;
}
