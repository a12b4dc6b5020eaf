import type { RootState } from '@/app/store';
import { CONTEXT_TYPES } from './coachContext';
import { find } from './lookup';
import { ACTIONS, type TrainingState } from './training';
import { getUnsavedItems } from './unsavedItems';

/** The athletes for whom a coach has entered what the server has yet to hear. */
function getAthletesOfUnsaved(training: TrainingState) {
  const { sessionLookup, blockLookup, exerciseLookup } = training;
  const items = getUnsavedItems(training);
  const sessions = [
    ...items.sessions,
    ...items.rescheduledSessions,
    ...items.movedSeries,
    ...items.renamedSessions,
    ...items.questions.map(({ sessionId }) => sessionId),
  ];
  const records = [
    ...items.exercises.map((id) => find(exerciseLookup, id)),
    ...items.blocks.map((id) => find(blockLookup, id)),
    ...sessions.map((id) => find(sessionLookup, id)),
  ];
  return records.map((record) => record?.athleteId);
}

/**
 * At the start of the app: of all the athletes that a coach has looked at, the device keeps the one whose calendar is open
 * and those with something unsaved. The others are loaded again when they are opened, and would only make each start
 * longer.
 */
export function tidyUp({ training, coachContext, user }: RootState, isOnlyTab: boolean) {
  // With another tab open nothing is forgotten: it may be writing to these calendars.
  const athletes = isOnlyTab ? Object.keys(training.contextDateLookup).map(Number) : [];
  const kept = new Set(athletes.length > 0 ? [user.id, ...getAthletesOfUnsaved(training)] : []);
  if (coachContext.type === CONTEXT_TYPES.ATHLETE) kept.add(coachContext.id);
  return { type: ACTIONS.TIDIED, forgotten: athletes.filter((id) => !kept.has(id)) };
}
