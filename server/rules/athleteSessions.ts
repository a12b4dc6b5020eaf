import type { Database } from '../database.ts';
import type { Flag, SessionRow, UserRow } from '../tables.ts';
import { personFor } from './access.ts';
import { found } from './errors.ts';

/** A session of the caller or of an athlete whom the caller coaches. The owner is found from the record. */
export function sessionFor(db: Database, caller: UserRow, sessionId: number) {
  const session = found(db.get<SessionRow>`SELECT * FROM session WHERE id = ${sessionId}`);
  return { ...session, athlete: personFor(db, caller, session.user_id) };
}

function addMissingBlocks(db: Database, sessionIds: number[]) {
  const blocks = db.all<{ saved_workout_id: number; workout_set_id: number }>`
    SELECT session.id AS saved_workout_id, workout_set.id AS workout_set_id
    FROM session JOIN workout_set USING (workout_id)
    WHERE session.id IN (SELECT value FROM json_each(${sessionIds})) AND NOT EXISTS (
      SELECT 1 FROM saved_workout_set
      WHERE saved_workout_id = session.id AND workout_set_id = workout_set.id
    )
    ORDER BY session.id, workout_set."order"`;
  for (const block of blocks) db.insert('saved_workout_set', block);
}

function addMissingExercises(db: Database, sessionIds: number[]) {
  const exercises = db.all<{ saved_workout_set_id: number; workout_set_exercise_id: number }>`
    SELECT block.id AS saved_workout_set_id, prescribed.id AS workout_set_exercise_id
    FROM saved_workout_set AS block
    JOIN workout_set_exercise AS prescribed USING (workout_set_id)
    WHERE block.saved_workout_id IN (SELECT value FROM json_each(${sessionIds})) AND NOT EXISTS (
      SELECT 1 FROM saved_workout_set_exercise AS saved
      WHERE saved_workout_set_id = block.id AND workout_set_exercise_id = prescribed.id
    )
    ORDER BY block.id, prescribed."order"`;
  for (const exercise of exercises) db.insert('saved_workout_set_exercise', exercise);
}

/** Exercises that the coach put into another block take along what was logged in them. */
function moveExercises(db: Database, sessionIds: number[]) {
  db.run`
    UPDATE saved_workout_set_exercise SET saved_workout_set_id = target.id
    FROM workout_set_exercise AS prescribed, saved_workout_set AS source, saved_workout_set AS target
    WHERE source.saved_workout_id IN (SELECT value FROM json_each(${sessionIds}))
      AND saved_workout_set_exercise.saved_workout_set_id = source.id
      AND prescribed.id = saved_workout_set_exercise.workout_set_exercise_id
      AND prescribed.workout_set_id IS NOT source.workout_set_id
      AND target.saved_workout_id = source.saved_workout_id
      AND target.workout_set_id = prescribed.workout_set_id`;
}

/** Adds a block of the athlete's own at the end of a session: nobody has planned it. */
export const addOwnBlock = (db: Database, sessionId: number, completed: Flag = 0) =>
  db.insert('saved_workout_set', {
    saved_workout_id: sessionId,
    order: nextOrder(db, sessionId),
    completed,
  });

const nextOrder = (db: Database, sessionId: number) =>
  (db.get<{ last: number }>`
    SELECT coalesce(max("order"), 0) AS last FROM saved_workout_set WHERE saved_workout_id = ${sessionId}`
    ?.last ?? 0) + 1;

type Orphan = { id: number; saved_workout_id: number; completed: Flag; isKept: Flag };

/**
 * Finds the blocks and exercises whose prescription was deleted: they have neither that nor the place in the order that
 * added ones have. If something was logged in them, they stay as if the athlete had added them. The others are not shown any
 * more, but are kept for an athlete who logs in them without a connection and does not know yet.
 */
function settleOrphans(db: Database, sessionIds: number[]) {
  const exercises = db.all<Orphan>`
    SELECT exercise.id, saved_workout_id, exercise.completed,
      EXISTS (SELECT 1 FROM kept_exercise WHERE id = exercise.id) AS isKept
    FROM saved_workout_set AS block JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    WHERE saved_workout_id IN (SELECT value FROM json_each(${sessionIds}))
      AND workout_set_exercise_id IS NULL AND exercise."order" IS NULL`;
  for (const { id, saved_workout_id, completed, isKept } of exercises) {
    if (!isKept) {
      db.update('saved_workout_set_exercise', id, { exercise_id: null });
      continue;
    }
    const saved_workout_set_id = addOwnBlock(db, saved_workout_id, completed);
    db.update('saved_workout_set_exercise', id, { saved_workout_set_id, order: 1 });
  }

  const blocks = db.all<Orphan>`
    SELECT id, saved_workout_id, completed, test_data_1 > 0 OR notes > '' AS isKept FROM saved_workout_set
    WHERE saved_workout_id IN (SELECT value FROM json_each(${sessionIds}))
      AND workout_set_id IS NULL AND "order" IS NULL`;
  for (const { id, saved_workout_id, isKept } of blocks) {
    if (isKept) db.update('saved_workout_set', id, { order: nextOrder(db, saved_workout_id) });
    else db.update('saved_workout_set', id, { completed: false });
  }
}

/** Brings sessions in line with their prescription as it now stands. */
export function alignSessions(db: Database, sessionIds: number[]) {
  addMissingBlocks(db, sessionIds);
  moveExercises(db, sessionIds);
  addMissingExercises(db, sessionIds);
  settleOrphans(db, sessionIds);
}

/** The athlete's session of a program workout, made when it is first asked for. */
export function makeSession(db: Database, athleteId: number, programWorkoutId: number) {
  const session = db.get<{ id: number }>`
    SELECT id FROM saved_workout WHERE user_id = ${athleteId} AND program_workout_id = ${programWorkoutId}`;
  if (session) return session.id;
  return db.insert('saved_workout', { user_id: athleteId, program_workout_id: programWorkoutId });
}

/** The session of a program workout that stands on the athlete's calendar. */
export function sessionOf(db: Database, athleteId: number, programWorkoutId: number) {
  const isPlanned = db.get`
    SELECT 1 FROM planned_session WHERE athlete_id = ${athleteId} AND program_workout_id = ${programWorkoutId}`;
  if (isPlanned) makeSession(db, athleteId, programWorkoutId);
  return found(
    db.get<{ id: number; day: string }>`
      SELECT id, day FROM calendar_session
      WHERE user_id = ${athleteId} AND program_workout_id = ${programWorkoutId}`,
  );
}

/** The athlete's sessions whose day lies in the range, both days included, by day. */
export function sessionsBetween(db: Database, athleteId: number, firstDay: string, lastDay: string) {
  const isNew = db.all<{ program_workout_id: number }>`
    SELECT DISTINCT program_workout_id FROM planned_session
    WHERE athlete_id = ${athleteId} AND date BETWEEN ${firstDay} AND ${lastDay} AND NOT EXISTS (
      SELECT 1 FROM saved_workout
      WHERE user_id = ${athleteId} AND program_workout_id = planned_session.program_workout_id
    )
    ORDER BY program_workout_id`;
  for (const { program_workout_id } of isNew) makeSession(db, athleteId, program_workout_id);

  return db.all<{ id: number }>`
      SELECT id FROM calendar_session
      WHERE user_id = ${athleteId} AND day BETWEEN ${firstDay} AND ${lastDay}
      ORDER BY day, program_workout_id`.map(({ id }) => id);
}
