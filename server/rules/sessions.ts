import { createHash, randomBytes } from 'node:crypto';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { now } from './dates.ts';

const SESSION_SECONDS = 365 * 86_400;

/** Only hashes of tokens and secrets are stored. */
export const hashOf = (secret: string) => createHash('sha256').update(secret).digest('base64url');

export const newSecret = () => randomBytes(32).toString('base64url');

/** The session record of a login. `adminId`: the administrator who becomes this user. */
export function startSession(db: Database, userId: number, adminId: number | null = null) {
  const token = newSecret();
  db.run`INSERT INTO login (token_hash, user_id, expires_at, admin_id)
         VALUES (${hashOf(token)}, ${userId}, ${now() + SESSION_SECONDS}, ${adminId})`;
  return { session_id: token, id: userId };
}

/** With the administrator who became this user, if one did. */
export type Caller = UserRow & { admin_id: number | null };

/** The user of a living session. */
export const userOfSession = (db: Database, token: string) =>
  db.get<Caller>`SELECT user.*, admin_id FROM login JOIN user ON user.id = user_id
                  WHERE token_hash = ${hashOf(token)} AND expires_at > ${now()} AND disabled_at IS NULL`;

/** Whether the session ended with its account: there is nothing to log in to any more. */
export const isOfClosedAccount = (db: Database, token: string) =>
  db.get`SELECT 1 FROM login JOIN user ON user.id = user_id
         WHERE token_hash = ${hashOf(token)} AND disabled_at IS NOT NULL` !== undefined;

/**
 * Ends all sessions of a person, also those in which an administrator has become somebody else. They expire at 0: had they
 * only expired now, a clock that is set back would bring them to life again.
 */
export const endSessions = (db: Database, userId: number) =>
  db.run`UPDATE login SET expires_at = 0 WHERE user_id = ${userId} OR admin_id = ${userId}`;

export const endAllSessions = (db: Database) => db.run`UPDATE login SET expires_at = 0`;
