/*
 * Runs against the server's routes to pin down which memberships let a coach reach an athlete's
 * data. The table test gives one athlete a single varying tie to the coach's organisation, then
 * sends the same calls as that coach and as a second coach whose tie stays fixed. The last test
 * covers a coach who works for two organisations, and checks which of them the one-to-one calendar
 * belongs to.
 */
import { addSession } from '../demo/planning.ts';
import type { LicenseRow, TeamRow } from '../tables.ts';
import { testTraining } from '../testTraining.ts';

/**
 * The type goes into the team row; whatever else a case names is spread into the licence row.
 */
type Tie = Partial<LicenseRow> & Pick<TeamRow, 'type'>;

// `stranger` has a tie to the coach's organisation, another coach elsewhere, and a session on the own calendar.
test.each<[string, boolean, Tie]>([
  ['a team', true, { type: 0 }],
  ['one-to-one coaching', true, { type: 5 }],
  ['a team until the end of the term', true, { type: 0, status: 3, expiresDate: '2999-01-01' }],
  ['a team that was left', false, { type: 0, status: 4 }],
  ['a free program', false, { type: 2 }],
  ['a bought program', false, { type: 2, cycle: 4 }],
])('%s opens the athlete’s sessions to its coaches: %s', async (_, isCoach, { type, ...terms }) => {
  const { as, db, coach, stranger, otherCoach, team, otherTeam, squats, ownCalendar, today } = testTraining();
  const organisation_id = db.get<TeamRow>`SELECT * FROM team WHERE id = ${team}`?.organisation_id;
  // Only the case with cycle 4 makes a calendar that is not free; where cycle is left out, the
  // comparison is true.
  const calendar = db.insert('team', { type, organisation_id, owner_id: coach, is_free: terms.cycle !== 4 });
  for (const membership of [{ team_id: calendar, ...terms }, { team_id: otherTeam }]) {
    db.insert('license', { user_id: stranger, joined_on: today, ...membership });
  }
  const own = ownCalendar(stranger);
  db.update('team', own, { survey: 1 });
  const planned = addSession(db, own, today, squats);
  // The athlete's own reply supplies the ids of the saved session and its blocks, which the calls
  // below need.
  const [payload] = (await as(stranger).get('3.0/athlete/programworkout/range')).body;
  const { id: session, workoutSets } = payload.summarizedSavedWorkout.saved_workout;
  const [block] = workoutSets;

  const answersTo = async (caller: number) => {
    const { get, put, post } = as(caller);
    // These run one after another, writes included. Rescheduling to today keeps the session on its
    // day for the next caller, and the paste goes to the caller's own calendar, so access to the
    // source decides.
    const replies = [
      await get(`3.0/coach/athlete/programworkout/range/${stranger}`),
      await get(`v5/programWorkouts/${planned}/teams/${own}?userId=${stranger}`),
      await get(`3.0/athlete/savedWorkout/${session}`),
      await get(`3.0/athlete/leaderboard/${planned}`),
      await get(`v5/monitoring/trends/shortTerm?userId=${stranger}`),
      await get(`v5/savedWorkouts/${session}/futureSessionsToReschedule?dateRescheduled=${today}`),
      await put(`v5/savedWorkouts/${session}/reschedule`, { dateRescheduled: today }),
      await put(`1.0/coach/savedworkout/${session}/${stranger}`, { notes: 'Well done' }),
      await put(`1.0/athlete/savedworkoutset/${block.id}`, { notes: 'Well done' }),
      await put(`1.0/athlete/savedworkoutsetexercise/${block.workoutSetExercises[0].id}`, { notes: 'Wow' }),
      await post(`v5/programWorkouts/${planned}/paste`, { teamId: ownCalendar(caller), date: today }),
      await get(`v5/calendars/athletes/${stranger}/coachAthleteTeam`),
    ];
    // These two calls are judged by what they contain, not by their status.
    const athletes: { id: number }[] = (await get('v5/athletes')).body;
    const surveys = (await get(`3.0/athlete/savedworkout/surveys?swIds=[${session}]`)).body;
    return {
      statuses: new Set(replies.map(({ status }) => status)),
      isListed: athletes.some(({ id }) => id === stranger),
      hasSurvey: session in surveys,
    };
  };
  // A set of one status holds all twelve replies to it: a single 200 among 404s gives two members
  // and fails.
  const all = { statuses: new Set([200]), isListed: true, hasSurvey: true };
  const nothing = { statuses: new Set([404]), isListed: false, hasSurvey: false };
  expect(await answersTo(coach)).toEqual(isCoach ? all : nothing);
  // Shows that a 404 for the first coach comes from the tie, not from absent data.
  expect(await answersTo(otherCoach)).toEqual(all);
});

test('one-to-one coaching belongs to the organisation in which the athlete trains', async () => {
  const { as, db, coach, ana, team } = testTraining();
  // The coach works for the maker of a program that ana follows, too.
  const organisation_id = db.insert('organisation', { name: 'Programs' });
  db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${coach})`;
  const program = db.insert('team', { type: 2, organisation_id, owner_id: coach });
  // Clears the existing memberships so that the program's licence is inserted first. With equal
  // joining dates, simply taking the earliest licence would pick the wrong organisation.
  db.run`DELETE FROM license WHERE user_id = ${ana}`;
  for (const team_id of [program, team]) {
    db.insert('license', { user_id: ana, team_id, joined_on: '2024-01-01' });
  }
  const { id } = (await as(coach).get(`v5/calendars/athletes/${ana}/coachAthleteTeam`)).body;
  expect(db.get`SELECT organisation_id FROM team WHERE id = ${id}`).toEqual(
    db.get`SELECT organisation_id FROM team WHERE id = ${team}`,
  );
});
