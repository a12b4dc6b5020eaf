import { Type } from '@fastify/type-provider-typebox';
import type { Database } from '../database.ts';
import { now } from './dates.ts';
import { Day, Moment } from './inputs.ts';

/** What a save tells about the values that it brings. */
export const entered = {
  /** The fields that the person has changed. */
  unsavedFields: Type.Optional(Type.Array(Type.String(), { maxItems: 100 })),
  /** When each field was entered. One that is only sent once more, not entered anew, has no moment, and gives way. */
  enteredAt: Type.Optional(Type.Record(Type.String(), Moment)),
  /** The day on which the person saw the session. */
  day: Type.Optional(Day),
};

export type Save = { unsavedFields?: string[]; enteredAt?: Record<string, number>; day?: string };

/** When the last of its values was entered. */
export const lastEntry = (enteredAt: Save['enteredAt'] = {}) => Math.max(0, ...Object.values(enteredAt));

// A phone reads our clock off whole seconds, and may be a little ahead.
export const LEEWAY_SECONDS = 2;

/**
 * Notes that a value was entered, unless it was entered later on another device: then that one stays. Those of one
 * device arrive in their order, whatever its clock says.
 */
export function enter(db: Database, recordId: number, field: string, device: string, at = now()) {
  const latest = now() + LEEWAY_SECONDS;
  // An entry from the future was made before this server's clock was put back: no new value would hold until it catches up.
  db.run`DELETE FROM entry WHERE record_id = ${recordId} AND field = ${field} AND entered_at > ${latest}`;
  const entries = db.run`
    INSERT INTO entry (record_id, field, entered_at, device)
    VALUES (${recordId}, ${field}, ${Math.min(at, latest)}, ${device})
    ON CONFLICT DO UPDATE SET entered_at = max(entered_at, excluded.entered_at), device = excluded.device
    WHERE device = excluded.device OR entered_at <= excluded.entered_at`;
  return entries > 0;
}

/** Whether a save brings nothing new: each of its values has arrived before, or was not entered anew and has no moment. */
export const hasCome = (db: Database, recordId: number, device: string, { unsavedFields, enteredAt }: Save) =>
  enteredAt !== undefined &&
  unsavedFields?.every(
    (field) =>
      enteredAt[field] === undefined ||
      db.get`
        SELECT 1 FROM entry
        WHERE record_id = ${recordId} AND field = ${field} AND device = ${device} AND entered_at >= ${enteredAt[field]}`,
  );

/** To be called when another exercise takes this place: entries of the former one's sets must not beat new values. */
export const forgetEntries = (db: Database, exerciseId: number) =>
  db.run`DELETE FROM entry WHERE record_id = ${exerciseId} AND field LIKE 'param%'`;

/** A save may arrive long after its values were entered: takes out those that were changed later on another device. */
export function settle<Body extends Save>(db: Database, recordId: number, device: string, save: Body): Body {
  const { unsavedFields, enteredAt } = save;
  const holding = unsavedFields?.filter((field) =>
    enter(db, recordId, field, device, enteredAt && (enteredAt[field] ?? 0)),
  );
  return { ...save, unsavedFields: holding };
}

const isSame = (sent: unknown, standing: unknown) => String(sent ?? '') === String(standing ?? '');

/** What stands in place of values that a save has brought, for its answer. */
export function standingFor(save: Save, record: object) {
  const sent = Object.entries(save);
  const others = Object.entries(record).filter(
    ([field, value]) =>
      save.unsavedFields?.includes(field) && !isSame(sent.find(([name]) => name === field)?.[1], value),
  );
  return others.length > 0 ? { stands: Object.fromEntries(others) } : undefined;
}
