/*
 * Defines which fields people may change in their own profile, checks them and stores them.
 * changeProfile first has problemsOf collect a message for each refused field, so that a form can
 * show them all at once, and writes only when there are none. Undefined means that a field was not
 * sent, which is why the checks keep it apart from null and from an empty text.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';
import { problemOfBirthday } from './consent.ts';
import { ageOn, dayIn, isDay } from './dates.ts';
import { RefusedFields } from './errors.ts';
import { isOn, Line, Switch } from './inputs.ts';
import { emailOf, isEmail } from './mail.ts';

/** What people may change about themselves. A field that is not sent stays. */
export const ProfileChanges = Type.Partial(
  Type.Object({
    email: Line,
    name_first: Line,
    name_last: Line,
    city: Line,
    commitment_description: Line,
    date_of_birth: Line,
    use_metric: Switch,
    height_inches: Type.Union([Type.Number(), Type.Null()]),
    weight_lbs: Type.Union([Type.Number(), Type.Null()]),
    country: Line,
    gender: Type.Integer({ minimum: 0, maximum: 3 }),
    exclude_from_leaderboards: Switch,
    training_week_starts_on_monday: Switch,
  }),
);

type Changes = Type.Static<typeof ProfileChanges>;

/**
 * Both limits are allowed. Null and undefined pass, so a height or weight can be cleared or left
 * out.
 */
const isBetween = (value: number | null | undefined, lowest: number, highest: number) =>
  value == null || (value >= lowest && value <= highest);

/**
 * Leaves out the user's own row, so that sending the present address again is no conflict.
 */
export const isEmailTaken = (db: Database, user: UserRow, email: string) =>
  db.get`SELECT 1 FROM user WHERE email = ${email} AND id <> ${user.id}` !== undefined;

/** Why somebody can't have this date of birth. Empty is none. */
function problemOfDate(db: Database, user: UserRow, date: string) {
  // Text that is no day counts as -1 and is refused below together with dates in the future. Empty
  // text gets -1 as well, but the next line lets it through, and problemOfBirthday then receives
  // null.
  const age = isDay(date) ? ageOn(dayIn(user.time_zone), date) : -1;
  if (date && (age < 0 || age > 120)) return 'Enter your date of birth';
  return problemOfBirthday(db, user, date || null);
}

/** The message for each field that cannot be stored. */
function problemsOf(db: Database, user: UserRow, changes: Changes) {
  const problems: Record<string, string> = {};
  const { date_of_birth } = changes;
  // Compared in the form in which it is stored. Empty text stays empty and is still checked, since
  // only undefined skips the checks.
  const email = changes.email && emailOf(changes.email);
  if (email !== undefined && !isEmail(email)) problems.email = 'Enter a valid email address';
  else if (email !== undefined && isEmailTaken(db, user, email)) problems.email = 'Email already in use';
  // Blanks alone count as empty, because the name is trimmed when it is stored. A name that was
  // not sent passes.
  if (changes.name_first?.trim() === '') problems.name_first = 'Enter your first name';
  if ((changes.commitment_description?.length ?? 0) > 140) {
    problems.commitment_description = 'Use at most 140 characters';
  }
  const wrongDate = date_of_birth !== undefined && problemOfDate(db, user, date_of_birth);
  if (wrongDate) problems.date_of_birth = wrongDate;
  if (!isBetween(changes.weight_lbs, 40, 1000)) problems.weight_lbs = 'Check your weight';
  if (!isBetween(changes.height_inches, 24, 108)) problems.height_inches = 'Check your height';
  return problems;
}

/** Stores all changes or none. */
export function changeProfile(db: Database, user: UserRow, changes: Changes) {
  const problems = problemsOf(db, user, changes);
  if (Object.keys(problems).length) throw new RefusedFields(problems);
  // Texts that were not sent go in as undefined. An empty date of birth becomes null, which
  // removes the stored one.
  db.update('user', user.id, {
    email: changes.email && emailOf(changes.email),
    name_first: changes.name_first?.trim(),
    name_last: changes.name_last?.trim(),
    city: changes.city?.trim(),
    commitment_description: changes.commitment_description,
    date_of_birth: changes.date_of_birth === '' ? null : changes.date_of_birth,
    use_metric: isOn(changes.use_metric),
    height_inches: changes.height_inches,
    weight_lbs: changes.weight_lbs,
    country: changes.country,
    gender_enum: changes.gender,
    exclude_from_leaderboards: isOn(changes.exclude_from_leaderboards),
    training_week_starts_on_monday: isOn(changes.training_week_starts_on_monday),
  });
}
