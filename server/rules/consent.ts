import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { ageOn, dayIn, isDay, now } from './dates.ts';
import { Refusal, RefusedFields } from './errors.ts';
import { emailOf, isEmail, nameInMail, SECONDS_BETWEEN_MAILS, sendMail } from './mail.ts';
import { nameOf } from './names.ts';
import { hashOf, newSecret } from './sessions.ts';
import { TERMS_VERSION } from './terms.ts';

const HOUR = 3600;
export const AGE_OF_CONSENT = 16;
/** Where a day ends last. The app goes by the phone's day, which may be a day behind the server's. */
const EARLIEST_ZONE = 'Etc/GMT+12';
/** Where the next day begins first. */
export const LATEST_ZONE = 'Etc/GMT-14';

type Consent = {
  asked_at: number;
  from_terms: 0 | 1;
  parentGuardianEmail: string | null;
  granted_at: number | null;
};

const consentOf = (db: Database, userId: number) =>
  db.get<Consent>`SELECT * FROM parental_consent WHERE user_id = ${userId}`;

type Person = Pick<UserRow, 'id' | 'date_of_birth' | 'time_zone'>;

/** Whether a parent has to agree in this person's place: under 16, as far as the date of birth is known. */
export const isChild = ({ date_of_birth, time_zone }: Omit<Person, 'id'>, today = dayIn(time_zone)) =>
  date_of_birth !== null && ageOn(today, date_of_birth) < AGE_OF_CONSENT;

function openRequestOf(db: Database, user: Person) {
  const consent = consentOf(db, user.id);
  return consent?.granted_at === null && isChild(user) ? consent : undefined;
}

/** A parent was asked, or is to be, and has not answered yet. */
export const hasOpenRequest = (db: Database, user: Person) => openRequestOf(db, user) !== undefined;

/**
 * Whether a user's account waits for a parent's consent: at once when it is new, a day after the
 * request when an existing account named its parent in the terms prompt.
 */
export function isWaitingForConsent(db: Database, user: Person) {
  const request = openRequestOf(db, user);
  return request !== undefined && (!request.from_terms || now() >= request.asked_at + 24 * HOUR);
}

export const WAITS_FOR_CONSENT = 'This account waits for the consent of a parent or guardian';

/**
 * Whether the account was new when a parent was asked: new ones are deleted after 72 hours without consent, others after 14
 * days.
 */
export function isNewWhenAsked(db: Database, user: UserRow) {
  const consent = consentOf(db, user.id);
  return consent !== undefined && consent.asked_at - user.date_created < 72 * HOUR;
}

/** An account that is to be deleted after 72 hours without a parent's consent. */
export const isNewAccount = (user: UserRow) => now() - user.date_created < 72 * HOUR;

/** A child has signed up: the account waits for a parent, who is the one to agree to the terms, too. */
export function awaitParent(db: Database, userId: number) {
  if (consentOf(db, userId)) return;
  db.run`INSERT INTO parental_consent (user_id, asked_at) VALUES (${userId}, ${now()})`;
  db.update('user', userId, { terms_version: null, terms_agreed_at: null });
}

/** Why a person's date of birth can't become this one: what a child types later must not change who decides. */
export function problemOfBirthday(db: Database, user: Person, date_of_birth: string | null) {
  if (date_of_birth === user.date_of_birth) return;
  const consent = consentOf(db, user.id);
  if (isChild({ ...user, date_of_birth })) {
    return consent?.granted_at ? undefined : 'Under 16 you need the consent of a parent or guardian';
  }
  return consent && isChild(user)
    ? 'You were under 16 by the date you gave before. If that was wrong, please contact support.'
    : undefined;
}

/** Asks the parent of a new account for consent and returns a key for the child, which must not be the parent's secret. */
export function askParent(context: Context, user: UserRow, parentGuardianEmail: string) {
  if (!isChild(user, dayIn(EARLIEST_ZONE)) || consentOf(context.db, user.id)?.granted_at) {
    throw new Refusal(409, 'This account needs no consent');
  }
  writeToParent(context, user, parentGuardianEmail, false);
  return newSecret();
}

/** Only adults agree themselves, whatever somebody says whose birthday we know. */
export function agreeToTerms({ db }: Pick<Context, 'db'>, user: UserRow) {
  if (isChild(user)) {
    throw new Refusal(409, 'By your date of birth you are under 16, so a parent or guardian has to agree.');
  }
  db.update('user', user.id, { terms_version: TERMS_VERSION, terms_agreed_at: now() });
}

/** For whoever says, asked to agree to new terms, that they are under 16. A consent to earlier terms counts no more. */
export function askParentForTerms(
  context: Context,
  user: UserRow,
  parentGuardianEmail: string,
  dateOfBirth: string,
) {
  const said = { ...user, date_of_birth: dateOfBirth };
  if (!isDay(dateOfBirth) || dateOfBirth > dayIn(LATEST_ZONE) || !isChild(said, dayIn(EARLIEST_ZONE))) {
    throw new RefusedFields({ dateOfBirth: 'Must be under 16' });
  }
  writeToParent(context, user, parentGuardianEmail, true);
  // A child's birthday that we know already stays: by a later one they would agree themselves too early.
  if (!isChild(user)) context.db.update('user', user.id, { date_of_birth: dateOfBirth });
}

function writeToParent({ db, address }: Context, user: UserRow, typed: string, isForTerms: boolean) {
  const parent = emailOf(typed);
  if (!isEmail(parent)) throw new RefusedFields({ parentGuardianEmail: 'Enter a valid email address' });
  if (parent === user.email) {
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

  const request = openRequestOf(db, user);
  // Earlier mails to the same parent are as good as this one.
  if (request?.parentGuardianEmail !== parent) db.run`DELETE FROM consent_link WHERE user_id = ${user.id}`;
  // The time to answer runs from the first mail on.
  const askedAt = request?.parentGuardianEmail ? request.asked_at : now();
  db.run`INSERT INTO parental_consent (user_id, asked_at, from_terms, parentGuardianEmail)
         VALUES (${user.id}, ${askedAt}, ${request?.from_terms ?? isForTerms}, ${parent})
         ON CONFLICT (user_id) DO UPDATE SET
           asked_at = excluded.asked_at, from_terms = excluded.from_terms, granted_at = NULL,
           parentGuardianEmail = excluded.parentGuardianEmail`;
  const secret = newSecret();
  db.run`INSERT INTO consent_link (secret_hash, user_id) VALUES (${hashOf(secret)}, ${user.id})`;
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
  db.get<UserRow>`SELECT user.* FROM consent_link JOIN user ON user.id = user_id WHERE secret_hash = ${hashOf(secret)}`;

/** Stores that a parent has consented. That is the agreement to today's terms, too. */
export function grantConsent(db: Database, child: UserRow) {
  if (!hasOpenRequest(db, child)) return;
  db.run`UPDATE parental_consent SET granted_at = ${now()} WHERE user_id = ${child.id}`;
  db.update('user', child.id, { terms_version: TERMS_VERSION, terms_agreed_at: now() });
}
