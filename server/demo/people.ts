/*
 * Creates the people of the demo and returns their ids, by which other code refers to them. The
 * named accounts are written out by hand and share one password hash; teammates and others are
 * drawn at random and get none. Dates are counted back from the clock's day, so ages and histories
 * stay the same whenever the demo is set up. setDemoPassword later finds the named accounts by the
 * hash they share, so addPeople has to give them all the same one.
 */
import type { Database } from '../database.ts';
import { createAccount } from '../rules/accounts.ts';
import { TERMS_VERSION } from '../rules/terms.ts';
import type { UserRow } from '../tables.ts';
import { createRandom, type Random } from './random.ts';
import type { Clock } from './world.ts';

/**
 * These names serve as usernames, as the local parts of the email addresses and as keys of People.
 * A name added here needs an entry in demoAccounts, or the Record type there fails to compile.
 */
type Accounts =
  'sam' | 'kim' | 'alex' | 'pat' | 'jo' | 'new' | 'minor' | 'teen' | 'coach' | 'coach2' | 'admin';

export type People = Record<Accounts, number> & {
  /** Twelve more members of Varsity; the last one has just joined. */
  teammates: number[];
  /** 1,200 people of all ages and weights, who only carry results. */
  others: number[];
};

/**
 * Only the names and the description are required. addPeople supplies the login, the time zone and
 * the terms, and whatever an account sets itself wins over those.
 */
type Account = Partial<UserRow> & Pick<UserRow, 'name_first' | 'name_last'> & { who: string };

/** Everybody has a password and can log in as `<name>@example.com`. */
export function demoAccounts({ day, moment }: Clock): Record<Accounts, Account> {
  // The two fields differ in form: date_created is a moment in seconds, the start of the
  // onboarding a plain day.
  const since = (days: number) => ({
    date_created: moment(day(-days), '00:01'),
    mobile_app_onboarding_flow_started_at: day(-days),
  });
  // The null has to follow the spread, or since would put the day back.
  const notOnboarded = (days: number) => ({ ...since(days), mobile_app_onboarding_flow_started_at: null });
  // The 120 days past the birthday keep both young accounts well inside the age of fifteen, so
  // that rounding a year to 365.25 days can't tip them over either edge.
  const fifteen = day(-15 * 365.25 - 120);

  return {
    sam: {
      who: 'Athlete, three and a half years of sessions, pounds',
      name_first: 'Sam',
      name_last: 'Reed',
      ...since(1290),
      city: 'Denver',
      country: 'US',
      commitment_description: 'Squat twice my body weight before the season starts.',
      date_of_birth: day(-29 * 365.25 - 40),
      gender_enum: 1,
      height_inches: 71,
      weight_lbs: 181.5,
      image: 'sam.png',
      profile_validated: moment(day(-200)) * 1000,
      isNutritionEnabled: 1,
      onesignal_push: 1,
    },
    kim: {
      who: 'Athlete, one year of sessions, kilograms',
      name_first: 'Kim',
      name_last: 'Larsen',
      ...since(380),
      city: 'Aarhus',
      country: 'DK',
      date_of_birth: day(-24 * 365.25 - 200),
      gender_enum: 2,
      height_inches: 66,
      weight_lbs: 141.1,
      use_metric: 1,
      training_week_starts_on_monday: 1,
      image: 'kim.png',
    },
    alex: {
      who: 'Athlete, timed work only, hidden from leaderboards',
      name_first: 'Alex',
      name_last: 'Moreau',
      ...since(420),
      date_of_birth: day(-35 * 365.25 - 10),
      gender_enum: 3,
      height_inches: 68,
      weight_lbs: 158,
      exclude_from_leaderboards: 1,
    },
    pat: {
      who: 'Athlete, two sessions, has to agree to the new terms',
      name_first: 'Pat',
      name_last: 'Okafor',
      ...since(40),
      date_of_birth: day(-31 * 365.25 - 77),
      gender_enum: 1,
      terms_version: TERMS_VERSION - 1,
    },
    jo: {
      who: 'Athlete without a team or a session, but invited',
      name_first: 'Jo',
      name_last: 'Lindgren',
      ...since(1),
      date_of_birth: day(-27 * 365.25 - 5),
    },
    new: {
      who: 'Athlete who just signed up',
      name_first: 'Nora',
      name_last: 'West',
      ...notOnboarded(0),
      date_of_birth: day(-22 * 365.25 - 150),
    },
    minor: {
      who: '15 years old, just signed up, needs a parent’s consent',
      name_first: 'Milo',
      name_last: 'Grant',
      ...notOnboarded(0),
      date_of_birth: fifteen,
    },
    teen: {
      who: '15 years old, needs a parent’s consent to the terms',
      name_first: 'Tess',
      name_last: 'Grant',
      ...since(300),
      date_of_birth: fifteen,
    },
    coach: {
      who: 'Coach of all athletes that have a team',
      name_first: 'Dana',
      name_last: 'Brooks',
      ...since(1400),
      date_of_birth: day(-41 * 365.25 - 90),
      gender_enum: 2,
      height_inches: 67,
      weight_lbs: 150,
      image: 'coach.png',
      resetDate: day(-30),
    },
    coach2: {
      who: 'Coach without teams or athletes',
      name_first: 'Ravi',
      name_last: 'Stone',
      ...notOnboarded(3),
      date_of_birth: day(-38 * 365.25 - 20),
    },
    admin: {
      who: 'Administrator and coach',
      name_first: 'Ada',
      name_last: 'Berg',
      ...since(1500),
      date_of_birth: day(-45 * 365.25 - 60),
      gender_enum: 2,
      image: 'admin.png',
      is_admin: 1,
    },
  };
}

/**
 * The keys are the values of gender_enum that generated draws, so that a first name goes with the
 * gender.
 */
const FIRST_NAMES = {
  1: 'Adam Ben Carlos Diego Elias Felix George Hugo Ivan Jonas Karim Leo Marco Noah Omar Pablo Quinn Ruben Simon Tom'.split(
    ' ',
  ),
  2: 'Ana Bea Carla Dina Emma Fatima Grace Hanna Ines Julia Katja Lena Maya Nina Olivia Petra Rosa Sofia Tara Uma'.split(
    ' ',
  ),
};
const LAST_NAMES =
  'Abel Bauer Costa Dahl Engel Ferrari Garcia Holt Ito Jansen Kaya Lopez Moretti Novak Olsen Park Rossi Silva Tanaka Urban Vega Weber Young Zhou Adler Bishop Carter Dunn Ellis Fox'.split(
    ' ',
  );

/**
 * Draws one person, aged from youngest to oldest in years. The properties are evaluated from top
 * to bottom and each takes its values from the same random source, so adding, removing or moving
 * one changes what everybody after it gets. For the date of birth, an age of 17 and 100 extra days
 * give 6209 + 100, so 6309 days ago; the extra days stay below a year and don't raise the age.
 * With a spread of 1, a man is 72.5 inches tall, rounded to 73, and weighs 210 pounds. The profile
 * is validated at most 199 days ago and the account created at least 200, which keeps the two in
 * order.
 */
function generated(random: Random, { day, moment }: Clock, youngest: number, oldest: number) {
  const gender_enum = random.pick([1, 2] as const);
  return {
    name_first: random.pick(FIRST_NAMES[gender_enum]),
    name_last: random.pick(LAST_NAMES),
    gender_enum,
    date_of_birth: day(-Math.round(random.between(youngest, oldest) * 365.25) - random.between(0, 364)),
    height_inches: Math.round((gender_enum === 1 ? 70 : 65) + 2.5 * random.spread()),
    weight_lbs: Math.round(10 * ((gender_enum === 1 ? 185 : 145) + 25 * random.spread())) / 10,
    date_created: moment(day(-random.between(200, 1200))),
    profile_validated: moment(day(-random.between(1, 199))) * 1000,
    terms_version: TERMS_VERSION,
  };
}

/**
 * Expects a database without these usernames. The passwordHash is made once by the caller and not
 * per account, because a fresh salt for each would leave setDemoPassword no shared hash to find.
 */
export function addPeople(db: Database, clock: Clock, passwordHash: string): People {
  const { timeZone: time_zone, day, moment } = clock;
  // The description in who is taken out here, as it is no column of the user table.
  const accounts = Object.entries(demoAccounts(clock)).map(([username, { who: _who, ...account }]) => {
    const email = `${username}@example.com`;
    // The terms count as agreed to at the moment the account was created.
    const terms = { terms_version: TERMS_VERSION, terms_agreed_at: account.date_created };
    // The account is spread last so that it can override the defaults: pat keeps TERMS_VERSION - 1
    // and so still has to agree to the current terms.
    const id = createAccount(db, {
      username,
      email,
      password_hash: passwordHash,
      time_zone,
      ...terms,
      ...account,
    });
    return [username, id];
  });

  // One source serves the teammates first and then the others, so a change in the number of
  // teammates would alter all the others as well.
  const random = createRandom('people');
  const people: People = {
    ...(Object.fromEntries(accounts) as Record<Accounts, number>),
    teammates: Array.from({ length: 12 }, (_, index) => {
      const username = `teammate${index + 1}`;
      // Every third teammate has no picture: the indexes 2, 5, 8 and 11, which are teammate3, 6, 9
      // and 12. The other file names have to match those that drawPictures writes.
      const image = index % 3 === 2 ? null : `${username}.png`;
      const person = generated(random, clock, 17, 35);
      return createAccount(db, { username, email: `${username}@example.com`, time_zone, image, ...person });
    }),
    others: Array.from({ length: 1200 }, (_, index) => {
      const username = `athlete${index + 1}`;
      const person = generated(random, clock, 15, 70);
      return createAccount(db, { username, email: `${username}@example.com`, time_zone, ...person });
    }),
  };

  // These rows need the ids from above. The minor is asked at the very moment of signing up, 00:01
  // today.
  db.run`INSERT INTO parental_consent (user_id, asked_at) VALUES (${people.minor}, ${moment(day(0), '00:01')})`;
  // The teen has had an account for 300 days and is asked because of the terms, which from_terms
  // marks; a parent's address is already given.
  db.run`INSERT INTO parental_consent (user_id, asked_at, from_terms, parentGuardianEmail)
         VALUES (${people.teen}, ${moment(day(-2))}, 1, 'parent@example.com')`;
  return people;
}

/** Gives the demo accounts the password of this start. Whoever has chosen one of their own keeps it. */
export function setDemoPassword(db: Database, passwordHash: string) {
  // Every hash has a salt, so the only one that several people share is the demo's.
  db.run`UPDATE user SET password_hash = ${passwordHash} WHERE password_hash IN (
           SELECT password_hash FROM user GROUP BY password_hash HAVING count(*) > 1
         )`;
}
