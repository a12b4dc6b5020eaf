import { find, type Lookup } from './lookup';
import { isOutdated, noteLoad, wasSavedSince } from './moments';
import { type SessionRecords, withValuesOf } from './schemas';
import type { TrainingState } from './training';

type Kind = Parameters<typeof wasSavedSince>[1];

/**
 * What a load has brought, to be stored at once. The server may have answered it from before: what was saved since
 * it was asked for keeps its stored values, and a session that a later load has brought stays as it is.
 */
export function keepSaved(loaded: SessionRecords, askedAt: number, training: TrainingState): SessionRecords {
  const keep = <T>(
    records: { [id: number]: T },
    kind: Kind,
    lookup: Lookup<T>,
    sessionIdOf: (record: T) => number,
    combine: (record: T, stored: T) => T,
  ) => {
    const kept = { ...records };
    for (const id of Object.keys(records).map(Number)) {
      const stored = find(lookup, id);
      if (!stored) continue;
      if (isOutdated(sessionIdOf(records[id]), askedAt)) kept[id] = stored;
      else if (wasSavedSince(askedAt, kind, id)) kept[id] = combine(records[id], stored);
    }
    return kept;
  };
  const { sessionLookup, blockLookup, exerciseLookup } = training;
  const kept = {
    exercises: keep(
      loaded.exercises,
      'Exercise',
      exerciseLookup,
      ({ sessionId }) => sessionId,
      (_exercise, stored) => stored,
    ),
    blocks: keep(loaded.blocks, 'Block', blockLookup, ({ sessionId }) => sessionId, withValuesOf),
    sessions: keep(
      loaded.sessions,
      'Session',
      sessionLookup,
      ({ id }) => id,
      (session, stored) => ({
        ...withValuesOf(session, stored),
        dateString: stored.dateString,
        title: stored.title,
      }),
    ),
  };
  for (const { id } of Object.values(loaded.sessions)) if (!isOutdated(id, askedAt)) noteLoad(id, askedAt);
  return kept;
}
