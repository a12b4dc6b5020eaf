import type { Database } from '../database.ts';
import type { TeamRow } from '../tables.ts';
import { now } from './dates.ts';
import { found } from './errors.ts';
import { mayCommentIn, streamOfSession } from './streams.ts';

type Notes = { user_id: number; program_workout_id: number; notes: string; isShared: 0 | 1; team_id: number };

/**
 * To be called after each save of a session: its shared notes stand in its stream as a comment of their athlete. If the
 * athlete has left the calendar, they are private from then on: what was shared before stays as it was, until it is
 * shared no longer.
 */
export function shareNotes(db: Database, sessionId: number, timestamp = now()) {
  const session = db.get<Notes>`
    SELECT user_id, program_workout_id, notes, notes_on_feed AND trim(notes) > '' AS isShared, team_id
    FROM session WHERE id = ${sessionId}`;
  if (!session) return;
  const { user_id, program_workout_id, notes: content, isShared } = session;
  const shared = db.get<{ id: number }>`SELECT id FROM comment WHERE saved_workout_id = ${sessionId}`;
  if (!isShared) {
    if (!shared) return;
    // What others have answered is theirs, and stays.
    db.run`UPDATE comment SET parent_id = NULL WHERE parent_id = ${shared.id}`;
    db.run`DELETE FROM comment WHERE id = ${shared.id}`;
    return;
  }
  const calendar = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${session.team_id}`);
  if (!mayCommentIn(db, user_id, calendar)) return;
  if (shared) return db.update('comment', shared.id, { content });
  const stream_id = streamOfSession(db, program_workout_id);
  db.insert('comment', { stream_id, user_id, saved_workout_id: sessionId, content, timestamp });
}
