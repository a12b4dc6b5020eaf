import { Type } from '@fastify/type-provider-typebox';
import type { Database } from '../database.ts';
import type { Context } from '../frame.ts';
import type { UserRow } from '../tables.ts';
import { createAccount } from './accounts.ts';
import { AGE_OF_CONSENT, awaitParent, LATEST_ZONE, problemOfBirthday } from './consent.ts';
import { ageOn, dayIn, isDay, isTimeZone, now } from './dates.ts';
import { Refusal, RefusedFields } from './errors.ts';
import { Line } from './inputs.ts';
import { emailOf, isEmail } from './mail.ts';
import { hashPassword, isPassword, problemOfPassword } from './passwords.ts';
import { startSession } from './sessions.ts';
import { TERMS_VERSION } from './terms.ts';

export const NewAthlete = Type.Object({
  full_name: Line,
  email: Line,
  password: Line,
  date_of_birth: Line,
  token: Type.Optional(Type.String({ maxLength: 10_000 })),
});

type NewAthlete = Type.Static<typeof NewAthlete>;

/** A repeat within this time is of somebody who did not hear the answer. */
const LOST_ANSWER_SECONDS = 600;

/** "Mia Sofie Holt" is Mia Sofie, of the Holts; a single word is a first name. */
function splitName(fullName: string) {
  const words = fullName.trim().split(/\s+/);
  const name_last = words.length > 1 ? (words.pop() as string) : '';
  return { name_first: words.join(' '), name_last };
}

/** A free user name of small letters and digits, made from those of the person's name, if it has any. */
function newUsername({ db }: Pick<Context, 'db'>, fullName: string) {
  const letters = fullName
    .normalize('NFKD')
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '')
    .replace(/^\d+/, '')
    .slice(0, 30);
  const base = letters || 'athlete';
  const isTaken = (username: string) => db.get`SELECT 1 FROM user WHERE username = ${username}` !== undefined;
  let username = base;
  for (let digits = 100; isTaken(username); digits *= 10) {
    username = `${base}${Math.floor(digits * (1 + 9 * Math.random()))}`;
  }
  return username;
}

function refuse(fields: Record<string, string | undefined>) {
  const problems = Object.entries(fields).filter((entry): entry is [string, string] => Boolean(entry[1]));
  if (problems.length) throw new RefusedFields(Object.fromEntries(problems));
}

function checkAthlete({ full_name, email, password, date_of_birth }: NewAthlete, today: string) {
  const age = isDay(date_of_birth) ? ageOn(today, date_of_birth) : -1;
  refuse({
    full_name: full_name.trim() ? undefined : 'Enter your name',
    email: isEmail(emailOf(email)) ? undefined : 'Enter a valid email address',
    password: problemOfPassword(password),
    date_of_birth: age < 0 || age > 120 ? 'Please enter a valid date of birth' : undefined,
  });
  return age;
}

/** A form that is sent again may have been corrected: what it says now holds, but no child becomes an adult by that. */
function correctAccount(
  db: Database,
  known: UserRow,
  { full_name, date_of_birth }: NewAthlete,
  isMinor: boolean,
) {
  refuse({ date_of_birth: isMinor ? undefined : problemOfBirthday(db, known, date_of_birth) });
  db.update('user', known.id, { ...splitName(full_name), date_of_birth });
  if (isMinor) awaitParent(db, known.id);
}

/** Creates an athlete's account and answers its first session. */
export async function signUp(context: Context, athlete: NewAthlete, tzName: string | undefined, ip: string) {
  const { db, throttle, captcha, switches } = context;
  const time_zone = tzName && isTimeZone(tzName) ? tzName : undefined;
  // Without a time zone it goes by the one where a day begins first: whoever turns 16 today by their phone needs no parent.
  const isMinor = checkAthlete(athlete, dayIn(time_zone ?? LATEST_ZONE)) < AGE_OF_CONSENT;
  const email = emailOf(athlete.email);
  const find = () => db.get<UserRow>`SELECT * FROM user WHERE email = ${email}`;

  if (switches.captcha && !(await captcha.isSolved(athlete.token))) {
    throw new Refusal(400, 'Please confirm once more that you are a person.');
  }

  const known = find();
  if (known) {
    const isRepeat = now() - known.date_created < LOST_ANSWER_SECONDS && !known.disabled_at;
    // The answer tells whether a password is right, so tries count as those of a login.
    const guesser = `${email} ${ip}`;
    if (isRepeat) {
      throttle.tries(guesser);
      if (await isPassword(athlete.password, known.password_hash)) {
        throttle.succeeded(guesser);
        return db.transaction(() => {
          correctAccount(db, known, athlete, isMinor);
          return startSession(db, known.id);
        });
      }
    }
    throw new RefusedFields({ email: 'Email already in use' });
  }

  const password_hash = await hashPassword(athlete.password);
  return db.transaction(() => {
    // Asked again: another call may have taken the address while this one was hashing.
    if (find()) throw new RefusedFields({ email: 'Email already in use' });
    const id = createAccount(db, {
      username: newUsername(context, athlete.full_name),
      email,
      password_hash,
      ...splitName(athlete.full_name),
      date_of_birth: athlete.date_of_birth,
      time_zone,
      terms_version: TERMS_VERSION,
      terms_agreed_at: now(),
    });
    if (isMinor) awaitParent(db, id);
    return startSession(db, id);
  });
}
