/*
 * Fills the database with the demo's organisations, teams, programs, licenses, invitations and
 * placements, and hands their ids back by name. Rows go in by dependency: organisations first,
 * since a team row needs an organisation id, then teams and programs, and last what links people
 * and programs to them. Dates are reckoned from the clock that is passed in, so the spans between
 * them stay the same whichever day the demo is built. The ids returned here are what the training
 * and the conversations of the demo are attached to.
 */
import type { Database } from '../database.ts';
import { ownCalendar } from '../rules/calendars.ts';
import { weekStart } from '../rules/dates.ts';
import type { TeamRow } from '../tables.ts';
import type { People } from './people.ts';
import type { Clock } from './world.ts';

/**
 * Teams, one-to-one calendars and programs are all rows of the one team table, so each plain
 * number here is a team id.
 */
export type Calendars = {
  varsity: number;
  morning: number;
  evening: number;
  legacy: number;
  /** One-to-one coaching by `coach`. */
  ofSam: number;
  ofKim: number;
  /** The calendar that waits for invited@example.com. */
  ofInvited: number;
  // Programs: their sessions stand from 2001-01-01 on.
  base: number;
  peak: number;
  offSeason: number;
  mobility: number;
  running: number;
  /** Programs that were put on calendars. Each needs copies of its program's sessions, dated from `startDate`. */
  placements: { id: number; programId: number; startDate: string }[];
  /** Everybody's own calendar, by user id. */
  own: (userId: number) => number;
};

/**
 * The people have to be in the database before, as their ids go straight into licenses and
 * ownership.
 */
export function addCalendars(db: Database, { day, today }: Clock, people: People): Calendars {
  const { sam, kim, alex, pat, coach, coach2, admin, teammates } = people;
  const northHigh = db.insert('organisation', { name: 'North High', logo: 'north-high.png' });
  const cityBarbell = db.insert('organisation', { name: 'City Barbell', logo: 'city-barbell.png' });
  const harbor = db.insert('organisation', { name: 'Harbor Athletics' });
  for (const [organisation, user] of [
    [northHigh, coach],
    [northHigh, admin],
    [cityBarbell, coach],
    [harbor, coach2],
  ]) {
    db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation}, ${user})`;
  }

  // The spread comes last, so a team could name another owner; none here does, and the coach owns
  // them all.
  const add = (organisation_id: number, team: Partial<TeamRow> & Pick<TeamRow, 'type'>) =>
    db.insert('team', { organisation_id, owner_id: coach, ...team });

  // The keys have to match those of Calendars, because the object is spread into the result as it
  // is.
  const teams = {
    varsity: add(northHigh, {
      type: 0,
      title: 'Varsity',
      logo: 'varsity.png',
      access_code: 'VARSITY1',
      survey: 1,
    }),
    morning: add(cityBarbell, {
      type: 0,
      title: 'Morning',
      logo: 'morning.png',
      access_code: 'MORNING1',
      survey: 2,
    }),
    evening: add(cityBarbell, { type: 0, title: 'Evening', logo: 'evening.png', access_code: 'EVENING1' }),
    legacy: add(northHigh, {
      type: 0,
      title: 'Legacy',
      logo: 'legacy.png',
      access_code: 'LEGACY1',
      code_withdrawn: 1,
    }),
    ofSam: add(cityBarbell, { type: 5, survey: 1 }),
    ofKim: add(northHigh, { type: 5, survey: 1 }),
    ofInvited: add(cityBarbell, { type: 6, access_code: 'INVITED1' }),
  };

  const addProgram = (program: Partial<TeamRow>) => add(cityBarbell, { type: 2, ...program });
  const programs = {
    base: addProgram({
      title: 'Base',
      access_code: 'BASE1',
      logo: 'base.png',
      lengthWeeks: 6,
      teamDifficulty: 'Beginner',
      is_free: 1,
      survey: 1,
      description: 'Easy engine work beside your lifting: three half hours a week that get a little longer.',
    }),
    peak: addProgram({
      title: 'Peak',
      logo: 'peak.png',
      lengthWeeks: 4,
      teamDifficulty: 'Advanced',
      description: 'Heavy singles and little volume, up to a day of testing.',
    }),
    offSeason: addProgram({
      title: 'Off-Season',
      logo: 'off-season.png',
      lengthWeeks: 8,
      teamDifficulty: 'Intermediate',
      description: 'Builds strength and size while there are no games.',
    }),
    mobility: addProgram({
      title: 'Move Well',
      logo: 'move-well.png',
      lengthWeeks: 4,
      is_free: 1,
      survey: 1,
      description: 'Hips, shoulders and ankles in fifteen minutes a day.',
    }),
    running: addProgram({
      title: 'First 5K',
      logo: 'first-5k.png',
      lengthWeeks: 8,
      teamDifficulty: 'Beginner',
      is_free: 1,
      survey: 1,
      description: 'From walking to half an hour of running.',
    }),
  };

  // Takes the days as a positive count and turns them round: 370 is stored as day(-370). Further
  // columns come in through terms.
  const join = (user_id: number, team_id: number, joinedDaysAgo: number, terms: object = {}) =>
    db.insert('license', { user_id, team_id, joined_on: day(-joinedDaysAgo), ...terms });

  for (const team of [teams.varsity, teams.morning, teams.evening, teams.legacy]) join(coach, team, 1290);
  join(sam, teams.varsity, 1280);
  // Everybody joins before their first logged training in addAthletesTraining: kim 370 days ago
  // against 365, alex 410 against 400, pat 38 against 30. Keep that order when changing either
  // side.
  join(kim, teams.varsity, 370);
  join(alex, teams.varsity, 410);
  join(pat, teams.varsity, 38);
  // The last teammate is the new one, who joined 6 days ago and logs sessions from offset -6 on.
  // The others come a day apart: index 0 joined 190 days ago, index 1 joined 189 days ago.
  teammates.forEach((teammate, index) => {
    join(teammate, teams.varsity, index === teammates.length - 1 ? 6 : 190 - index);
  });
  join(sam, teams.morning, 500, { cycle: 2, expiresDate: day(19) });
  join(sam, teams.evening, 300, { cycle: 2, status: 3, expiresDate: day(11) });
  join(sam, teams.legacy, 900, { is_bundled: true });
  join(sam, teams.ofSam, 600);
  join(kim, teams.ofKim, 200);
  join(sam, programs.base, 130);
  join(sam, programs.peak, 4);

  // Without "as const" the pairs would widen to arrays of string or number, and neither part would
  // fit its column.
  for (const [email, team_id] of [
    ['jo@example.com', teams.varsity],
    ['guest@example.com', teams.varsity],
    ['invited@example.com', teams.ofInvited],
  ] as const) {
    db.insert('invitation', { email, team_id });
  }

  const own = (userId: number) => ownCalendar(db, userId);
  // Repeats program and start beside the new id, so that the sessions can be copied without
  // reading the row back.
  const place = (programId: number, team_id: number, startDate: string) => ({
    id: db.insert('placement', { program_id: programId, team_id, start_date: startDate }),
    programId,
    startDate,
  });
  const thisWeek = weekStart(today, true);
  // Base lasts six weeks, or 42 days. Begun 7 days ago, it runs up to day 34; begun 126 days ago,
  // it ended on day -85.
  return {
    ...teams,
    ...programs,
    own,
    placements: [
      // One runs now, the other is over.
      place(programs.base, own(sam), day(-7)),
      place(programs.base, own(sam), day(-126)),
      place(programs.offSeason, teams.varsity, weekStart(day(-21), true)),
      place(programs.offSeason, teams.morning, thisWeek),
    ],
  };
}
