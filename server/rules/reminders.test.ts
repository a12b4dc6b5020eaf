/*
 * Runs the two reminder jobs at chosen moments and checks what people then find among their
 * notifications. The tests set `clock.read` by hand, call a job directly and read the result
 * through the API with `told`. They share one fixture and its database, so rows from one test can
 * still be there in the next.
 */
import { addSession } from '../demo/planning.ts';
import type { TeamRow } from '../tables.ts';
import { testTraining } from '../testTraining.ts';
import { addDays, clock } from './dates.ts';
import { remindOfOpenSessions, tellOfLowProgramming } from './reminders.ts';

const DAY = '2026-03-04';
/**
 * The Z makes the moment UTC whatever the zone of the machine. The result is in milliseconds, like
 * `Date.now()`, hence the division by 1000 for `timestamp_started`.
 */
const at = (moment: string) => Date.parse(`${moment}Z`);
afterEach(() => {
  clock.read = () => Date.now();
});

const { db, as, coach, ana, kai, otherCoach, team, squats } = testTraining();
const told = async (person: number) => {
  const { body } = await as(person).get('v5/notifications');
  return body.map(({ notificationEvent }: { notificationEvent: { title: string; body: string } }) => [
    notificationEvent.title,
    notificationEvent.body,
  ]);
};

test('whoever leaves a session open is reminded once, in the evening where they are', async () => {
  // Her evening is a night in London.
  db.run`UPDATE user SET time_zone = 'America/Denver' WHERE id = ${ana}`;
  const planned: number[] = [];
  // Every session gets a planned workout on DAY, whenever it began: the job goes by the start, not
  // by the planned day.
  function begin(user_id: number, moment: string, session: object = {}) {
    const program_workout_id = addSession(db, team, DAY, squats);
    planned.push(program_workout_id);
    const timestamp_started = at(moment) / 1000;
    return db.insert('saved_workout', { user_id, program_workout_id, timestamp_started, ...session });
  }
  const open = begin(ana, '2026-03-04T16:00');
  begin(ana, '2026-03-04T16:00', { completed: 1 });
  // This is 22:00 on 3 March in Denver. At 04:00 UTC it is still within the 24 hours of the query,
  // so only the comparison of days keeps it out.
  begin(ana, '2026-03-04T05:00'); // the evening before
  // Begun at 20:30 in Denver, it is less than two hours old at both later runs.
  begin(ana, '2026-03-05T03:30'); // perhaps she is still training
  begin(kai, '2026-03-04T16:00');

  const remindAt = async (moment: string) => {
    clock.read = () => at(moment);
    remindOfOpenSessions({ db });
    return [await told(ana), await told(kai)];
  };
  const reminder = [['Finish your session', 'Lower']];
  expect(await remindAt('2026-03-04T19:00')).toEqual([[], []]);
  // For ana it is only 14:00 now.
  expect(await remindAt('2026-03-04T21:00')).toEqual([[], reminder]);
  expect(await remindAt('2026-03-05T04:00')).toEqual([reminder, reminder]);
  expect(await remindAt('2026-03-05T05:00')).toEqual([reminder, reminder]);
  const [{ id, notificationEvent }] = (await as(ana).get('v5/notifications')).body;
  expect(notificationEvent).toMatchObject({ referenceId: open, metadata: { teamId: team } });
  expect((await as(ana).get(`v5/notifications/${id}/sessionDate`)).body).toEqual({ sessionDate: DAY });

  // Nobody is asked to finish what is finished or gone.
  await as(ana).put(`1.0/athlete/savedworkout/${open}`, { completed: true });
  // The last id in `planned` belongs to kai's session, so his has to stay the last one begun.
  await as(coach).delete(`v5/programWorkouts/${planned.at(-1)}`);
  expect([await told(ana), await told(kai)]).toEqual([[], []]);
});

test('coaches hear once when a calendar runs low, and not of one that was low before', async () => {
  db.run`DELETE FROM program_workout`;
  const toldOn = async (day: string, hour = 21) => {
    clock.read = () => at(`${day}T${hour}:00`);
    tellOfLowProgramming({ db });
    return told(coach);
  };
  expect(await toldOn(DAY)).toEqual([]);
  addSession(db, team, addDays(DAY, 5), squats);
  expect(await toldOn(DAY)).toEqual([]);
  addSession(db, team, addDays(DAY, 8), squats);
  // The last session is now 7 days off, which is enough. That is stored in the morning too,
  // without a message, and makes the next shortage news.
  expect(await toldOn(addDays(DAY, 1), 10)).toEqual([]);

  const first = ['Varsity needs programming', 'No sessions after Thursday'];
  // Six days are too few, but in the morning the job leaves the team as it was, so that the
  // evening run still sees the change.
  expect(await toldOn(addDays(DAY, 2), 10)).toEqual([]);
  expect(await toldOn(addDays(DAY, 2))).toEqual([first]);
  expect(await toldOn(addDays(DAY, 3))).toEqual([first]);
  const next = addSession(db, team, addDays(DAY, 20), squats);
  expect(await toldOn(addDays(DAY, 4))).toEqual([first]);
  await as(coach).delete(`v5/programWorkouts/${next}`);
  // The last session, on DAY + 8, has passed by now, so the text no longer names a day.
  expect(await toldOn(addDays(DAY, 9))).toEqual([
    ['Varsity needs programming', 'No sessions planned'],
    first,
  ]);
  expect(await told(otherCoach)).toEqual([]);
});

test('what a coach has heard of an athlete’s calendar goes with the athlete’s account', async () => {
  const { organisation_id } = db.get`SELECT organisation_id FROM team WHERE id = ${team}` as TeamRow;
  // Starting as planned ahead with no sessions makes the first run see a calendar that has run
  // low. With 0 here nobody would be told.
  const terms = { type: 5, organisation_id, owner_id: coach, is_planned_ahead: 1 } as const;
  db.insert('license', { user_id: kai, team_id: db.insert('team', terms), joined_on: DAY });
  clock.read = () => at(`${DAY}T21:00`);
  tellOfLowProgramming({ db });
  const heard = ['kai needs programming', 'No sessions planned'];
  expect(await told(coach)).toContainEqual(heard);
  expect((await as(kai).post(`v5/users/${kai}/disable`)).status).toBe(200);
  expect(await told(coach)).not.toContainEqual(heard);
});
