import type { Database } from '../database.ts';
import type { Flag, ProgramWorkoutRow } from '../tables.ts';
import { addOwnBlock, alignSessions } from './athleteSessions.ts';
import { now } from './dates.ts';
import { LEEWAY_SECONDS, lastEntry } from './entries.ts';

// Somebody may be logging in what is deleted, perhaps without a signal. So its row stays: an exercise or a block is only
// taken off its session, and a session off its athlete, where no query finds it any more. `deleted_from` tells where it was.
// It comes back when something is logged in it on another device, or on the same one after the deletion. What that device
// had logged before, and only arrives now, brings nothing back.

/** Deletes a planned session, with what was logged in it. Athletes who have left the calendar keep theirs. */
export function deleteProgramWorkout(db: Database, id: number, device: string) {
  db.run`
    WITH calendar AS (
      SELECT team.* FROM program_workout JOIN team ON team.id = coalesce(team_id, deleted_from)
      WHERE program_workout.id = ${id}
    )
    UPDATE saved_workout SET user_id = NULL, deleted_from = user_id, deleted_by = ${device}, deleted_at = ${now()}
    WHERE program_workout_id = ${id} AND user_id IN (
      SELECT owner_id FROM calendar WHERE type = 4
      UNION ALL SELECT user_id FROM running_license JOIN calendar ON calendar.id = team_id
    )`;
  // It may have come back to some of its athletes, and goes again.
  db.run`UPDATE program_workout SET team_id = NULL, deleted_from = coalesce(team_id, deleted_from) WHERE id = ${id}`;
}

/**
 * Deletes an exercise of a session, with what was logged in it. For the last exercise of an added block the block is deleted,
 * with the exercise left in it: if a set for it still arrives, both come back.
 */
export function deleteExercise(db: Database, id: number, device: string) {
  const isLast = db.run`
    UPDATE saved_workout_set AS block
    SET saved_workout_id = NULL, deleted_from = saved_workout_id, deleted_by = ${device}, deleted_at = ${now()}
    WHERE id = (SELECT saved_workout_set_id FROM saved_workout_set_exercise WHERE id = ${id}) AND workout_set_id IS NULL
      AND NOT EXISTS (SELECT 1 FROM saved_workout_set_exercise WHERE saved_workout_set_id = block.id AND id <> ${id})`;
  if (isLast) return;
  db.run`
    UPDATE saved_workout_set_exercise
    SET saved_workout_set_id = NULL, deleted_by = ${device}, deleted_at = ${now()}, deleted_from = (
      SELECT saved_workout_id FROM saved_workout_set WHERE id = saved_workout_set_id
    )
    WHERE id = ${id}`;
}

/**
 * Deletes a planned block. Once athletes have it in their sessions, its plan is moved into a deleted session and stays there
 * for as long as the calendar: results that arrive later belong to it. Athletes who have logged in a coach's block keep it.
 */
export function deleteBlock(db: Database, workoutSetId: number, device: string) {
  // Since athletes last read their sessions, exercises may have been moved into this block or out of it.
  const sessions = db.all<{ id: number }>`
    SELECT saved_workout.id
    FROM workout_set JOIN program_workout USING (workout_id)
    JOIN saved_workout ON program_workout_id = program_workout.id
    WHERE workout_set.id = ${workoutSetId}`;
  alignSessions(
    db,
    sessions.map(({ id }) => id),
  );
  const session = db.get<ProgramWorkoutRow & { isOwn: Flag }>`
    SELECT program_workout.*, team.type = 4 AS isOwn
    FROM workout_set JOIN program_workout USING (workout_id) JOIN team ON team.id = team_id
    WHERE workout_set.id = ${workoutSetId}
      AND EXISTS (SELECT 1 FROM saved_workout_set WHERE workout_set_id = workout_set.id)`;
  if (!session) {
    db.run`DELETE FROM workout_set WHERE id = ${workoutSetId}`;
    return;
  }
  const { date, team_id, isOwn } = session;
  db.run`
    UPDATE saved_workout_set AS block
    SET saved_workout_id = NULL, deleted_from = saved_workout_id, deleted_by = ${device}, deleted_at = ${now()}
    WHERE workout_set_id = ${workoutSetId} AND (${isOwn} OR (
      completed OR test_data_1 > 0 OR notes > ''
      OR EXISTS (SELECT 1 FROM kept_exercise WHERE saved_workout_set_id = block.id)
    ) IS NOT TRUE)`;
  const workout_id = db.insert('workout', {});
  db.insert('program_workout', { workout_id, date, deleted_from: team_id });
  db.update('workout_set', workoutSetId, { workout_id });
}

type Deleted = { id: number; deleted_from: number };

/**
 * To be called before something is logged in a session, a block or an exercise with this id. Brings it back if it was
 * deleted, unless the device that deleted it had entered these values before.
 */
export function bringBack(db: Database, id: number, device: string, enteredAt?: Record<string, number>) {
  // By a clock that is ahead, what was logged right before the deletion seems to come after it.
  const enteredLast = Math.min(lastEntry(enteredAt), now()) - LEEWAY_SECONDS;
  const exercise = db.get<Deleted>`
    SELECT id, deleted_from FROM saved_workout_set_exercise
    WHERE id = ${id} AND saved_workout_set_id IS NULL AND (deleted_by <> ${device} OR deleted_at < ${enteredLast})`;
  if (exercise) {
    db.update('saved_workout_set_exercise', id, {
      saved_workout_set_id: addOwnBlock(db, exercise.deleted_from),
      order: 1,
    });
  }

  const block = db.get<Deleted>`
    SELECT id, deleted_from FROM saved_workout_set
    WHERE saved_workout_id IS NULL AND (deleted_by <> ${device} OR deleted_at < ${enteredLast}) AND (
      id = ${id} OR id = (SELECT saved_workout_set_id FROM saved_workout_set_exercise WHERE id = ${id})
    )`;
  if (block) {
    db.update('saved_workout_set', block.id, { saved_workout_id: block.deleted_from });
    // On the athlete's own calendar the block's plan comes back, too, behind the other blocks. A team's plan stays as its
    // coach has made it.
    db.run`
      UPDATE workout_set SET workout_id = session.workout_id, "order" = (
        SELECT coalesce(max("order"), 0) + 1 FROM workout_set WHERE workout_id = session.workout_id
      )
      FROM saved_workout JOIN program_workout AS session ON session.id = program_workout_id
      JOIN team ON team.id = coalesce(team_id, session.deleted_from) AND team.type = 4
      WHERE saved_workout.id = ${block.deleted_from}
        AND workout_set.id = (SELECT workout_set_id FROM saved_workout_set WHERE id = ${block.id})`;
  }

  const session = db.get<Deleted & { program_workout_id: number }>`
    SELECT id, deleted_from, program_workout_id FROM saved_workout
    WHERE user_id IS NULL AND (deleted_by <> ${device} OR deleted_at < ${enteredLast}) AND (id = ${id} OR id IN (
      SELECT saved_workout_id FROM saved_workout_set
      WHERE id = ${id} OR id = (SELECT saved_workout_set_id FROM saved_workout_set_exercise WHERE id = ${id})
    ))`;
  if (!session) return;
  db.update('saved_workout', session.id, { user_id: session.deleted_from });
  // To the athletes of a team it comes back one by one, and the team's calendar stays without it.
  db.run`
    UPDATE program_workout SET team_id = deleted_from, deleted_from = NULL
    WHERE id = ${session.program_workout_id} AND team_id IS NULL
      AND EXISTS (SELECT 1 FROM team WHERE id = deleted_from AND type = 4)`;
}
