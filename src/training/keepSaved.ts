import type { RootState } from '@/app/store';
import { withSetsOf } from './keepOpen';
import { find, type Lookup } from './lookup';
import { isOutdated, type Kind, noteLoad, wasSavedSince } from './moments';
import { type SessionRecords, withValuesOf } from './schemas';
import { newMaxesSince, withLoadsOf } from './workingMaxes';

/**
 * What a load has brought, to be stored at once. The server may have answered it from before: what was saved since
 * it was asked for keeps its stored values. A session stays as it is when a later load has brought it. While its coach
 * works on it, only what is logged in it changes, and its day.
 */
export function keepSaved(
  loaded: SessionRecords,
  askedAt: number,
  state: Pick<RootState, 'training' | 'outbox' | 'user'>,
): SessionRecords {
  const { training } = state;
  const maxes = newMaxesSince(askedAt, state);
  const isHeld = (sessionId: number) => loaded.sessions[sessionId]?.isUnpublished;
  const exercises = Object.fromEntries(
    Object.values(loaded.exercises).map((exercise) => {
      const held = isHeld(exercise.sessionId) && find(training.exerciseLookup, exercise.id);
      return [exercise.id, held ? withSetsOf(held, exercise) : maxes.reduce(withLoadsOf, exercise)];
    }),
  );
  const keep = <T extends { id: number; sessionId?: number }>(
    records: { [id: number]: T },
    kind: Kind,
    lookup: Lookup<T>,
    combine: (record: T, stored: T) => T,
  ) => {
    const kept = { ...records };
    for (const record of Object.values(records)) {
      const stored = find(lookup, record.id);
      if (!stored) continue;
      const sessionId = record.sessionId ?? record.id;
      const plan = isHeld(sessionId) ? stored : record;
      if (isOutdated(sessionId, askedAt)) kept[record.id] = stored;
      else if (wasSavedSince(askedAt, kind, record.id)) kept[record.id] = combine(plan, stored);
      else if (plan === stored) kept[record.id] = combine(stored, record);
    }
    return kept;
  };
  const kept = {
    exercises: keep(exercises, 'Exercise', training.exerciseLookup, (_exercise, stored) => stored),
    blocks: keep(loaded.blocks, 'Block', training.blockLookup, withValuesOf),
    sessions: keep(loaded.sessions, 'Session', training.sessionLookup, (session, stored) => ({
      ...withValuesOf(session, stored),
      dateString: stored.dateString,
      title: stored.title,
    })),
  };
  for (const { id } of Object.values(loaded.sessions)) if (!isOutdated(id, askedAt)) noteLoad(id, askedAt);
  return kept;
}
