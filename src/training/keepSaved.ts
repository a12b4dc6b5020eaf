import { find, type Lookup } from './lookup';
import { wasSavedSince } from './saving';
import { type SessionRecords, withValuesOf } from './schemas';
import type { TrainingState } from './training';

type Kind = Parameters<typeof wasSavedSince>[1];

/**
 * What a load has brought, with the stored values of all that was saved since the load was asked for: the server
 * may have answered it from before.
 */
export function keepSaved(loaded: SessionRecords, askedAt: number, training: TrainingState): SessionRecords {
  const keep = <T>(
    records: { [id: number]: T },
    kind: Kind,
    lookup: Lookup<T>,
    combine: (record: T, stored: T) => T,
  ) => {
    const kept = { ...records };
    for (const id of Object.keys(records).map(Number)) {
      const stored = find(lookup, id);
      if (stored && wasSavedSince(askedAt, kind, id)) kept[id] = combine(records[id], stored);
    }
    return kept;
  };
  return {
    exercises: keep(loaded.exercises, 'Exercise', training.exerciseLookup, (_exercise, stored) => stored),
    blocks: keep(loaded.blocks, 'Block', training.blockLookup, withValuesOf),
    sessions: keep(loaded.sessions, 'Session', training.sessionLookup, (session, stored) => ({
      ...withValuesOf(session, stored),
      dateString: stored.dateString,
      title: stored.title,
    })),
  };
}
