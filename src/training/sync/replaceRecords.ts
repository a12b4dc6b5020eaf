import { isDeepEqual } from '@/common/equality';
import { find, type Lookup, merge } from '../lookup';
import { type SessionRecords, withUnsavedOf } from '../schemas';
import type { SessionsByDate, TrainingState } from '../training';
import { inOneUnit, type TrainingExercise, type TrainingSession } from '../trainingTransform';

type Records = Pick<TrainingState, 'sessionLookup' | 'blockLookup' | 'exerciseLookup'>;

/** Lays the loaded records over the stored ones. One that is the same, or is to stay, keeps its identity. */
function lay<T extends { notes: string | null; writtenNotes?: string }>(
  lookup: Lookup<T>,
  loaded: { readonly [id: number]: T },
  choose: (stored: T, loaded: T) => T,
): Lookup<T> {
  const changed: { [id: number]: T } = {};
  for (const [key, record] of Object.entries(loaded)) {
    const stored = find(lookup, Number(key));
    let chosen = stored === undefined ? record : choose(stored, record);
    const written = stored?.writtenNotes;
    if (written && written === chosen.notes) chosen = { ...chosen, writtenNotes: written };
    if (!isDeepEqual(stored, chosen)) changed[Number(key)] = chosen;
  }
  return merge(lookup, changed);
}

export const inUnit = (exercise: TrainingExercise, isMetric: boolean): TrainingExercise => ({
  ...exercise,
  ...inOneUnit(exercise, { isMetric }),
});

/** A loaded exercise comes in the account's unit. If the person has chosen another one for it here, it is converted. */
export function inChosenUnit(loaded: TrainingExercise, stored: TrainingExercise): TrainingExercise {
  if (stored.isMetric === stored.startedMetric || stored.isMetric === loaded.isMetric) return loaded;
  return inUnit(loaded, stored.isMetric);
}

/**
 * A load replaces what is stored, but never what the server has yet to hear. An unsaved exercise stays whole:
 * its values belong to its kinds of parameters. Unsaved blocks and sessions keep only their unsaved values, and take the rest
 * from the load, such as the list of what they hold.
 */
export const replaceRecords = (state: Records, loaded: SessionRecords): Records => ({
  exerciseLookup: lay(state.exerciseLookup, loaded.exercises, (stored, news) =>
    stored.saved ? inChosenUnit(news, stored) : stored,
  ),
  blockLookup: lay(state.blockLookup, loaded.blocks, (stored, news) =>
    stored.saved ? news : withUnsavedOf(news, stored),
  ),
  sessionLookup: lay(state.sessionLookup, loaded.sessions, replaceSession),
});

function replaceSession(stored: TrainingSession, loaded: TrainingSession): TrainingSession {
  const session = stored.saved ? { ...loaded } : withUnsavedOf(loaded, stored);
  if (!stored.saved && 'knownStart' in stored) session.knownStart = stored.knownStart;
  if (stored.rescheduledAndSaved === false) {
    session.dateString = stored.dateString;
    session.rescheduledAndSaved = false;
    session.rescheduledAt = stored.rescheduledAt;
    session.movesAlong = stored.movesAlong;
  }
  if (stored.renamedAndSaved === false) {
    session.title = stored.title;
    session.renamedAndSaved = false;
    session.renamedAt = stored.renamedAt;
  }
  return session;
}

/**
 * The loaded days with their new lists. A session stands where its record says: one that was moved or made on
 * this device stays there, though the server does not know yet, and one that comes with another day leaves its old one.
 */
export function replaceDays(
  days: SessionsByDate,
  loaded: SessionsByDate,
  sessions: Lookup<TrainingSession>,
): SessionsByDate {
  const known = new Set(Object.values(loaded).flat());
  const replaced: { [date: string]: readonly number[] } = { ...days };
  for (const [date, ids] of Object.entries(loaded)) {
    const list = [...new Set([...ids, ...(days[date] ?? [])])].filter((id) => {
      const session = find(sessions, id);
      if (session?.dateString !== date) return false;
      return known.has(id) || session.isLocalToDevice || session.rescheduledAndSaved === false;
    });
    if (!isDeepEqual(days[date], list)) replaced[date] = list;
  }
  for (const [date, ids] of Object.entries(days)) {
    if (date in loaded) continue;
    const list = ids.filter((id) => !known.has(id) || find(sessions, id)?.dateString === date);
    if (list.length < ids.length) replaced[date] = list;
  }
  return replaced;
}
