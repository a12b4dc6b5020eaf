import { find, type Lookup } from './lookup';
import type { TrainingState } from './training';

export type UnsavedItems = {
  exercises: number[];
  blocks: number[];
  sessions: number[];
  rescheduledSessions: number[];
  /** Moved sessions that are not on this device. */
  distantSessions: number[];
  /** Moved sessions whose later ones are to follow: the server has yet to say which these are. */
  movedSeries: number[];
  renamedSessions: number[];
  questions: { sessionId: number; questionId: number }[];
  unsavedItemCount: number;
};

/** Without a list of all records in between: ten years of them would hold up the first screen. */
function idsOf<T>(lookup: Lookup<T>, isUnsaved: (record: T) => boolean) {
  const ids: number[] = [];
  for (const page of Object.values(lookup)) {
    for (const id in page) if (isUnsaved(page[id])) ids.push(Number(id));
  }
  return ids;
}

/** What the server has yet to hear. */
export function getUnsavedItems(training: TrainingState): UnsavedItems {
  const { sessionLookup, blockLookup, exerciseLookup, surveyLookup } = training;
  const items = {
    exercises: idsOf(exerciseLookup, ({ saved }) => !saved),
    blocks: idsOf(blockLookup, ({ saved }) => !saved),
    // A session that the server has yet to make has nothing to save there.
    sessions: idsOf(sessionLookup, ({ saved, isLocalToDevice }) => !saved && !isLocalToDevice),
    rescheduledSessions: idsOf(sessionLookup, (session) => session.rescheduledAndSaved === false),
    distantSessions: Object.keys(training.distantMoves).map(Number),
    movedSeries: training.seriesMoves.map(({ id }) => id),
    renamedSessions: idsOf(sessionLookup, (session) => session.renamedAndSaved === false),
    // Surveys outlast a log-out: those of another user's sessions are not this one's to send.
    questions: Object.values(surveyLookup)
      .filter(({ id }) => find(sessionLookup, id))
      .flatMap(({ id: sessionId, questions }) =>
        questions.flatMap(({ id, saved }) => (saved ? [] : { sessionId, questionId: id })),
      ),
  };
  const unsavedItemCount = Object.values(items).reduce((count, list) => count + list.length, 0);
  return { ...items, unsavedItemCount };
}
