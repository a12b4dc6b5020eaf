import type { Database } from '../database.ts';
import type { TeamRow } from '../tables.ts';
import { now } from './dates.ts';
import { found } from './errors.ts';
import { mayCommentIn, streamOfSession } from './streams.ts';

/**
 * Shared notes stand in the session's stream as a comment of their athlete. The comment shows the session's
 * own notes, so that it follows every change.
 */
export function shareNotes(db: Database, sessionId: number, timestamp = now()) {
  const session = db.get<{ user_id: number; program_workout_id: number; isShared: 0 | 1; team_id: number }>`
    SELECT user_id, program_workout_id, notes_on_feed AND notes > '' AS isShared, team_id
    FROM session WHERE id = ${sessionId}`;
  if (!session) return;
  const { user_id, program_workout_id, isShared } = session;
  if (!isShared) {
    // What others have answered is theirs, and stays.
    db.run`UPDATE comment SET parent_id = NULL
           WHERE parent_id IN (SELECT id FROM comment WHERE saved_workout_id = ${sessionId})`;
    db.run`DELETE FROM comment WHERE saved_workout_id = ${sessionId}`;
    return;
  }
  if (db.get`SELECT 1 FROM comment WHERE saved_workout_id = ${sessionId}`) return;
  const calendar = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${session.team_id}`);
  if (!mayCommentIn(db, user_id, calendar)) return;
  const stream_id = streamOfSession(db, program_workout_id);
  db.insert('comment', { stream_id, user_id, saved_workout_id: sessionId, timestamp });
}
