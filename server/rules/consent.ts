import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { ageOn, dayIn, now } from './dates.ts';
import { Refusal, RefusedFields } from './errors.ts';
import { isEmail, nameInMail, SECONDS_BETWEEN_MAILS, sendMail } from './mail.ts';
import { nameOf } from './messages.ts';
import { hashOf, newSecret } from './sessions.ts';

const HOUR = 3600;
const AGE_OF_CONSENT = 16;

type Consent = { asked_at: number; from_terms: 0 | 1; granted_at: number | null };

const consentOf = (db: Database, userId: number) =>
  db.get<Consent>`SELECT * FROM parental_consent WHERE user_id = ${userId}`;

/**
 * Whether a user's account waits for a parent's consent: at once when it is new, a day after the
 * request when an existing account named its parent in the terms prompt.
 */
export function isWaitingForConsent(db: Database, userId: number) {
  const consent = consentOf(db, userId);
  if (!consent || consent.granted_at !== null) return false;
  return !consent.from_terms || now() >= consent.asked_at + 24 * HOUR;
}

/** New accounts have 72 hours, others 14 days, until they are deleted. */
export function isNewWhenAsked(db: Database, user: UserRow) {
  const consent = consentOf(db, user.id);
  return consent !== undefined && consent.asked_at - user.date_created < 72 * HOUR;
}

/** Asks a parent for consent and returns a key for the child, which must not be the parent's secret. */
export function askParent({ db, address }: Context, user: UserRow, parentGuardianEmail: string) {
  const parent = parentGuardianEmail.trim();
  if (!isEmail(parent)) throw new RefusedFields({ parentGuardianEmail: 'Enter a valid email address' });
  if (parent.toLowerCase() === user.email.toLowerCase()) {
    throw new RefusedFields({ parentGuardianEmail: 'Enter the email address of your parent or guardian' });
  }
  // The app goes by the phone's day, which may be a day behind ours.
  const earliestToday = dayIn('Etc/GMT+12');
  const isChild = user.date_of_birth !== null && ageOn(earliestToday, user.date_of_birth) < AGE_OF_CONSENT;
  if (!isChild || consentOf(db, user.id)?.granted_at) {
    throw new Refusal(409, 'This account needs no consent');
  }

  const lastMail = db.get<{ to: string }>`
    SELECT "to" FROM mail JOIN parental_consent USING (user_id)
    WHERE user_id = ${user.id} AND "to" = parentGuardianEmail
      AND sent_at BETWEEN ${now() - SECONDS_BETWEEN_MAILS} AND ${now()}`;
  if (lastMail && lastMail.to !== parent) {
    throw new RefusedFields({ parentGuardianEmail: 'Please wait a minute before you send another mail' });
  }
  if (lastMail) return newSecret();

  const secret = newSecret();
  db.run`INSERT INTO parental_consent (user_id, asked_at, parentGuardianEmail, secret_hash)
         VALUES (${user.id}, ${now()}, ${parent}, ${hashOf(secret)})
         ON CONFLICT (user_id) DO UPDATE SET
           parentGuardianEmail = excluded.parentGuardianEmail, secret_hash = excluded.secret_hash`;
  sendMail(
    db,
    user.id,
    parent,
    `${nameInMail(user.name_first, 'A child')} would like to use Vantorix`,
    `Hello,\n\n${nameInMail(nameOf(user), 'The child')} is under ${AGE_OF_CONSENT} and needs your consent to log training sessions with Vantorix:\n${address}consent?secret=${secret}\n\nWithout your consent the account will be deleted.`,
  );
  return newSecret();
}

/** The child of a parent's link. */
export const childOfSecret = (db: Database, secret: string) =>
  db.get<{ id: number; name_first: string; name_last: string; granted_at: number | null }>`
    SELECT user.id, name_first, name_last, granted_at FROM parental_consent
    JOIN user ON user.id = user_id WHERE secret_hash = ${hashOf(secret)}`;

export const grantConsent = (db: Database, userId: number) =>
  db.run`UPDATE parental_consent SET granted_at = ${now()} WHERE user_id = ${userId} AND granted_at IS NULL`;
