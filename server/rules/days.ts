import type { Database } from '../database.ts';
import type { SessionRow } from '../tables.ts';
import { now } from './dates.ts';
import { enter } from './entries.ts';

// On which day an athlete's session stands. As with all that is entered, the later choice counts, by the moment of the tap.

type Choice = { day: string; device: string; enteredAt?: number };

/**
 * Whether a day was chosen for one of these sessions or plans after that moment. A choice of that very moment is the same
 * one, sent before. Later choices of `device` itself don't count: they arrive in order, so its clock was put back.
 */
export const wasMovedSince = (db: Database, ids: number[], moment: number, device = '') =>
  db.get`
    SELECT 1 FROM entry WHERE record_id IN (SELECT value FROM json_each(${ids})) AND field = 'day'
      AND (entered_at = ${moment} OR entered_at > ${moment} AND device <> ${device})` !== undefined;

/** Puts a session on another day. A repeat changes nothing. Returns whether the choice holds. */
export function chooseDay(db: Database, session: SessionRow, { day, device, enteredAt }: Choice) {
  const isRepeat = enteredAt === undefined || wasMovedSince(db, [session.id], enteredAt, device);
  if (!enter(db, session.id, 'day', device, enteredAt)) return false;
  if (day !== session.day || !isRepeat) place(db, session, day);
  return true;
}

/** The same for a session that moves along with an earlier one: what was logged in it stays where it was done. */
export function moveAlong(db: Database, session: SessionRow, { day, device, enteredAt = now() }: Choice) {
  const { id, program_workout_id, is_logged } = session;
  const isPlanMoved = wasMovedSince(db, [program_workout_id], enteredAt, device);
  if (is_logged || isPlanMoved || !enter(db, id, 'day', device, enteredAt)) return false;
  place(db, session, day, true);
  return true;
}

/**
 * Something was logged in a session for the first time. What was done today stays today, even if its coach has moved it
 * meanwhile. A day that the athlete has chosen for it while the save was on its way counts more.
 */
export function settleDay(db: Database, session: SessionRow, day: string, device: string, enteredAt: number) {
  const { id, is_logged, moved_along } = session;
  if (!is_logged || (!moved_along && wasMovedSince(db, [id], enteredAt))) return;
  enter(db, id, 'day', device, enteredAt || undefined);
  place(db, session, day);
}

/** A session goes along with its plan, which was just moved, whatever day it stood on before. */
export function followPlan(db: Database, sessionId: number, device: string, movesAlong: boolean) {
  enter(db, sessionId, 'day', device);
  db.update('saved_workout', sessionId, {
    date_rescheduled: null,
    date_before: null,
    moved_along: movesAlong,
  });
}

function place(db: Database, session: SessionRow, day: string, movesAlong = false) {
  // A session that is brought back to the day of its plan moves along with the plan again.
  const isBack = day === session.date && day !== session.day;
  db.update('saved_workout', session.id, {
    date_rescheduled: isBack ? null : day,
    date_before: session.day,
    moved_along: movesAlong,
  });
}
