import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { ageOn, dayIn, isDay, now } from './dates.ts';
import { Refusal, RefusedFields } from './errors.ts';
import { isEmail, nameInMail, SECONDS_BETWEEN_MAILS, sendMail } from './mail.ts';
import { nameOf } from './names.ts';
import { hashOf, newSecret } from './sessions.ts';
import { TERMS_VERSION } from './terms.ts';

const HOUR = 3600;
export const AGE_OF_CONSENT = 16;
/** The app goes by the phone's day, which may be a day behind ours. */
const EARLIEST_ZONE = 'Etc/GMT+12';
/** Where the next day begins first. */
export const LATEST_ZONE = 'Etc/GMT-14';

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

/** An account that is to be deleted after 72 hours without a parent's consent. */
export const isNewAccount = (user: UserRow) => now() - user.date_created < 72 * HOUR;

/** A parent was asked and has not answered yet. */
export const hasOpenRequest = (db: Database, userId: number) => consentOf(db, userId)?.granted_at === null;

const isChild = (dateOfBirth: string | null) =>
  dateOfBirth !== null && ageOn(dayIn(EARLIEST_ZONE), dateOfBirth) < AGE_OF_CONSENT;

/** Asks the parent of a new account for consent and returns a key for the child, which must not be the parent's secret. */
export function askParent(context: Context, user: UserRow, parentGuardianEmail: string) {
  if (!isChild(user.date_of_birth) || consentOf(context.db, user.id)?.granted_at) {
    throw new Refusal(409, 'This account needs no consent');
  }
  writeToParent(context, user, parentGuardianEmail, false);
  return newSecret();
}

/** For whoever says, asked to agree to new terms, that they are under 16. A consent to earlier terms counts no more. */
export function askParentForTerms(
  context: Context,
  user: UserRow,
  parentGuardianEmail: string,
  dateOfBirth: string,
) {
  if (!isDay(dateOfBirth) || dateOfBirth > dayIn(LATEST_ZONE) || !isChild(dateOfBirth)) {
    throw new RefusedFields({ dateOfBirth: 'Must be under 16' });
  }
  writeToParent(context, user, parentGuardianEmail, true);
  context.db.update('user', user.id, { date_of_birth: dateOfBirth });
}

function writeToParent({ db, address }: Context, user: UserRow, typed: string, isForTerms: boolean) {
  const parent = typed.trim();
  if (!isEmail(parent)) throw new RefusedFields({ parentGuardianEmail: 'Enter a valid email address' });
  if (parent.toLowerCase() === user.email.toLowerCase()) {
    throw new RefusedFields({ parentGuardianEmail: 'Enter the email address of your parent or guardian' });
  }

  const lastMail = db.get<{ to: string }>`
    SELECT "to" FROM mail JOIN parental_consent USING (user_id)
    WHERE user_id = ${user.id} AND "to" = parentGuardianEmail AND granted_at IS NULL
      AND sent_at BETWEEN ${now() - SECONDS_BETWEEN_MAILS} AND ${now()}`;
  if (lastMail && lastMail.to !== parent) {
    throw new RefusedFields({ parentGuardianEmail: 'Please wait a minute before you send another mail' });
  }
  if (lastMail) return;

  const secret = newSecret();
  // The time to answer runs from the first request on.
  db.run`INSERT INTO parental_consent (user_id, asked_at, from_terms, parentGuardianEmail, secret_hash)
         VALUES (${user.id}, ${now()}, ${isForTerms}, ${parent}, ${hashOf(secret)})
         ON CONFLICT (user_id) DO UPDATE SET
           asked_at = iif(granted_at IS NULL, asked_at, excluded.asked_at),
           from_terms = iif(granted_at IS NULL, from_terms, excluded.from_terms),
           granted_at = NULL,
           parentGuardianEmail = excluded.parentGuardianEmail, secret_hash = excluded.secret_hash`;
  sendMail(
    db,
    user.id,
    parent,
    `${nameInMail(user.name_first, 'A child')} would like to use Vantorix`,
    `Hello,\n\n${nameInMail(nameOf(user), 'The child')} is under ${AGE_OF_CONSENT} and needs your consent to log training sessions with Vantorix:\n${address}consent?secret=${secret}\n\nWithout your consent the account will be deleted.`,
  );
}

/** The child of a parent's link. */
export const childOfSecret = (db: Database, secret: string) =>
  db.get<{ id: number; name_first: string; name_last: string; granted_at: number | null }>`
    SELECT user.id, name_first, name_last, granted_at FROM parental_consent
    JOIN user ON user.id = user_id WHERE secret_hash = ${hashOf(secret)}`;

/** It is the agreement to the terms of today, too. */
export function grantConsent(db: Database, userId: number) {
  if (!hasOpenRequest(db, userId)) return;
  db.run`UPDATE parental_consent SET granted_at = ${now()} WHERE user_id = ${userId}`;
  db.update('user', userId, { terms_version: TERMS_VERSION, terms_agreed_at: now() });
}
