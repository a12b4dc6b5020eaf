export type Kind = 'Session' | 'Move' | 'Block' | 'Exercise' | 'Survey';

let last = 0;
const saves = new Map<string, number>();
const loads = new Map<string | number, number>();

/** Puts what is asked for, and what is saved, in one order. A clock can show the same time for both. */
export function nextMoment() {
  last += 1;
  return last;
}

export const noteSave = (kind: Kind, id: number) => saves.set(`${kind} ${id}`, nextMoment());

/** A load that was asked for before may still bring the value from before the save. */
export const wasSavedSince = (moment: number, kind: Kind, id: number) =>
  (saves.get(`${kind} ${id}`) ?? 0) > moment;

const deletions = new Map<number, number>();

export const noteDeletion = (programWorkoutId: number) => deletions.set(programWorkoutId, nextMoment());

/** A load that was asked for before would bring it back. */
export const wasDeletedSince = (moment: number, programWorkoutId: number) =>
  (deletions.get(programWorkoutId) ?? 0) > moment;

/** On this device. */
export const wasDeleted = (programWorkoutId: number) => deletions.has(programWorkoutId);

/** Notes that a session, by its id, or a day, by its key, is stored as the server had it at that moment. */
export const noteLoad = (loaded: string | number, askedAt: number) => loads.set(loaded, askedAt);

/** Whether something newer than this answer is stored already: answers may overtake each other. */
export const isOutdated = (loaded: string | number, askedAt: number) => (loads.get(loaded) ?? 0) > askedAt;

/** Since the app has started. */
export const wasLoaded = (loaded: string | number) => loads.has(loaded);
