import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { now } from './dates.ts';
import { found, RefusedFields } from './errors.ts';
import { nameInMail, SECONDS_BETWEEN_MAILS, sendMail } from './mail.ts';
import { hashPassword, problemOfPassword } from './passwords.ts';
import { endSessions, hashOf, newSecret } from './sessions.ts';

const SECRET_SECONDS = 3600;

/**
 * Mails a link to the account's own address, which opens the app. The answer is the same when there is no such account.
 * The secret stands behind a "#": browsers keep that part to themselves.
 */
export function requestPasswordReset({ db, address }: Context, user: UserRow | undefined) {
  if (!user || user.disabled_at !== null) return;
  // Deletes expired links, and those from before the server's clock was set back: they would seem new, and keep the next
  // mail from being sent until the clock has caught up.
  db.run`DELETE FROM password_reset
         WHERE user_id = ${user.id} AND expires_at NOT BETWEEN ${now()} AND ${now() + SECRET_SECONDS}`;
  const isOnItsWay = db.get`
    SELECT 1 FROM password_reset WHERE user_id = ${user.id} AND email = ${user.email}
      AND expires_at > ${now() - SECONDS_BETWEEN_MAILS + SECRET_SECONDS}`;
  if (isOnItsWay) return;

  // Earlier links stay valid: anybody can ask for a new one, and would make those in the person's mails useless.
  const secret = newSecret();
  db.run`INSERT INTO password_reset (secret_hash, user_id, email, expires_at)
         VALUES (${hashOf(secret)}, ${user.id}, ${user.email}, ${now() + SECRET_SECONDS})`;
  sendMail(
    db,
    user.id,
    user.email,
    'Reset your password',
    `Hello ${nameInMail(user.name_first, 'there')},\n\nchoose a new password within the next hour:\n${address}app/#/resetPassword?secret=${secret}\n\nIf you did not ask for this, ignore this mail.`,
  );
}

/** The user whose password a secret opens; 404 when it is unknown, used or too old, or went to a former address. */
export const userOfReset = ({ db }: Context, secret: string) =>
  found(
    db.get<{ user_id: number }>`
      SELECT user_id FROM password_reset JOIN user ON user.id = user_id AND user.email = password_reset.email
      WHERE secret_hash = ${hashOf(secret)} AND expires_at > ${now()}`,
  ).user_id;

export async function resetPassword(context: Context, secret: string, password: string) {
  userOfReset(context, secret);
  const problem = problemOfPassword(password);
  if (problem) throw new RefusedFields({ password: problem });
  const password_hash = await hashPassword(password);
  const { db } = context;
  db.transaction(() => {
    // Asked again: another call may have used the secret while this one was hashing.
    const userId = userOfReset(context, secret);
    db.update('user', userId, { password_hash });
    db.run`DELETE FROM password_reset WHERE user_id = ${userId}`;
    endSessions(db, userId);
  });
}
