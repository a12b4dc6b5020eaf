import type { ProgramWorkoutReply } from '@/planning/api';
import type { ProgramWorkoutPayload } from '@/training/api';
import { addSession } from '../demo/planning.ts';
import { testTraining } from '../testTraining.ts';
import { addDays } from './dates.ts';

/** A coach of two gyms, and what the two see of the calendar that the coach shares with Ana. */
function testCoaching() {
  const training = testTraining();
  const { db, as, coach, ana, today, squats } = training;
  const organisation_id = db.insert('organisation', { name: 'Second gym' });
  for (const user_id of [coach, training.stranger]) {
    db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${user_id})`;
  }
  const secondTeam = db.insert('team', {
    type: 0,
    organisation_id,
    owner_id: coach,
    access_code: 'SECOND11',
  });
  const range = `startDate=${addDays(today, -7)}&endDate=${addDays(today, 7)}`;

  /** The coach opens Ana's calendar. */
  const look = async () => (await as(coach).get(`v5/calendars/athletes/${ana}/coachAthleteTeam`)).body.id;
  const plan = (calendar: number, title: string, isPublished: boolean, day = addDays(today, 1)) => {
    const id = addSession(db, calendar, day, { ...squats, title });
    db.update('program_workout', id, { published: isPublished });
    return id;
  };
  const planned = async (calendar: number, reader = coach) => {
    const { body } = await as(reader).get(`v5/calendars/teams/${calendar}?${range}`);
    const sessions: ProgramWorkoutReply[] = body.programWorkouts ?? [];
    return Object.fromEntries(sessions.map(({ workout, published }) => [workout.title, published]));
  };
  const seenByAna = async () => {
    const { body } = await as(ana).get(`3.0/athlete/programworkout/range?${range}`);
    return (body as ProgramWorkoutPayload[]).map(({ workout_title }) => workout_title);
  };
  const conversation = async (person: number, other: number) => {
    const { body: stream } = await as(person).get(`v5/messaging/streams/athletes/${other}`);
    return `v5/messaging/streams/${stream.id}/comments`;
  };
  const say = async (content: string) => as(coach).post(await conversation(coach, ana), { type: 0, content });
  const heardByAna = async () => {
    const { body } = await as(ana).get(await conversation(ana, coach));
    return body.map(({ content }: { content: string }) => content);
  };
  const join = (code: string, id: number) => as(ana).post('1.0/user/payment/code', { code, id });
  /** Ana leaves all that she can leave. */
  const leave = async () => {
    const { body } = await as(ana).get('1.0/athlete/userlicense');
    for (const { id } of body.licenses.team) await as(ana).post(`v5/userLicenses/${id}/cancelLicense`);
  };
  return { ...training, secondTeam, look, plan, planned, seenByAna, say, heardByAna, join, leave };
}

test('an accepted invitation keeps what the two have said and planned before, there and here', async () => {
  const { db, as, coach, ana, look, plan, planned, seenByAna, say, heardByAna, join } = testCoaching();
  await as(coach).post('v5/athletes/inviteToOrg', { emails: ['ana.at.work@example.com'] });
  const waiting = db.get<{
    id: number;
    access_code: string;
  }>`SELECT id, access_code FROM team WHERE type = 6`;
  const { id, access_code } = waiting ?? { id: 0, access_code: '' };
  plan(id, 'Begin', true);
  plan(id, 'Go on', false);
  await say('Have a look at your mail');
  const calendar = await look();
  plan(calendar, 'Draft', false);
  plan(calendar, 'Plan', true);

  // A lost answer is asked for again.
  for (let time = 0; time < 2; time++) {
    expect(await join(access_code, id)).toEqual({ status: 200, body: { team_id: calendar } });
  }
  expect(await heardByAna()).toEqual(['Have a look at your mail']);
  expect(await look()).toBe(calendar);
  expect(await planned(calendar)).toEqual({ Begin: true, 'Go on': false, Draft: false, Plan: true });
  expect((await seenByAna()).sort()).toEqual(['Begin', 'Plan']);
  expect((await as(ana).get('user/mobile')).body.onetoone).toMatchObject([{ id: calendar }]);
  expect((await as(coach).get('v5/athletes/invites')).body).toEqual([]);
});

test('an athlete who changes to another gym of the coach keeps plan and conversation, for that gym alone', async () => {
  const { as, coach, kai, otherCoach, stranger, db, team, secondTeam, ...rest } = testCoaching();
  const { look, plan, planned, seenByAna, say, heardByAna, join, leave } = rest;
  db.run`
    INSERT INTO organisation_coach (organisation_id, user_id)
    SELECT organisation_id, ${kai} FROM team WHERE id = ${team}`;
  const calendar = await look();
  plan(calendar, 'Before', true);
  await say('See you there');
  expect([await planned(calendar, kai), await planned(calendar, stranger)]).toEqual([{ Before: true }, {}]);

  await join('SECOND11', secondTeam);
  db.run`UPDATE license SET status = 4 WHERE team_id = ${team}`;
  const { body: draft } = await as(coach).post('v5/programWorkouts', {
    date: addDays(rest.today, 2),
    teamId: calendar,
  });
  await as(coach).put(`v5/workouts/${draft.workout.id}`, { title: 'After' });
  await as(coach).put('v5/programWorkouts/publish', [draft.id]);
  expect(await seenByAna()).toEqual(['Before', 'After']);

  expect(await look()).toBe(calendar);
  const plans = { Before: true, After: true };
  expect([await planned(calendar, kai), await planned(calendar, stranger)]).toEqual([{}, plans]);
  expect(await heardByAna()).toEqual(['See you there']);
  await leave();
  expect(await seenByAna()).toEqual([]);
});

test('after a parting, what was planned ahead is a draft, and the athlete hears of it when it is published', async () => {
  const { as, db, coach, ana, team, today, ...rest } = testCoaching();
  const { look, plan, planned, seenByAna, read, leave, join } = rest;
  db.run`UPDATE team SET access_code = 'VARSITY1' WHERE id = ${team}`;
  const calendar = await look();
  plan(calendar, 'Missed', true, addDays(today, -3));
  plan(calendar, 'Done', true, today);
  const ahead = plan(calendar, 'Ahead', false);
  const publish = () => as(coach).put('v5/programWorkouts/publish', [ahead]);
  await publish();
  await as(ana).put(`1.0/athlete/savedworkout/${(await read(ana)).id}`, { completed: '1' });

  const comeBack = async () => {
    await join('VARSITY1', team);
    await look();
    expect(await planned(calendar)).toEqual({ Missed: true, Done: true, Ahead: false });
    expect(await seenByAna()).toEqual(['Missed', 'Done']);
  };
  await leave();
  expect(await seenByAna()).toEqual(['Done']);
  await comeBack();
  const told = () => db.all`SELECT id FROM notification WHERE user_id = ${ana}`.length;
  expect(told()).toBe(0);
  await publish();
  expect([await seenByAna(), told()]).toEqual([['Missed', 'Done', 'Ahead'], 1]);

  // Also when the membership has run out by itself.
  db.run`UPDATE license SET status = 3, expiresDate = ${addDays(today, -2)} WHERE team_id = ${team}`;
  expect(await seenByAna()).toEqual(['Done']);
  await comeBack();
});

test('an athlete who has left the calendar alone, not the team, sees what the coach publishes or moves there next', async () => {
  const { as, coach, ana, today, look, plan, read, seenByAna } = testCoaching();
  const calendar = await look();
  const missed = plan(calendar, 'Missed', true, addDays(today, -1));
  const { body } = await as(ana).get('1.0/athlete/userlicense');
  const license = body.licenses.team.find(({ team_id }: { team_id: number }) => team_id === calendar);
  const leave = () => as(ana).post(`v5/userLicenses/${license.id}/cancelLicense`);
  await leave();
  await as(coach).put(`v5/programWorkouts/${missed}`, { date: today });
  expect(await seenByAna()).toEqual(['Missed']);
  const { id } = await read(ana);
  await as(ana).put(`v5/savedWorkouts/${id}/reschedule`, { dateRescheduled: addDays(today, -1) });
  await leave();
  await as(coach).put(`v5/savedWorkouts/${id}/reschedule`, { dateRescheduled: today });
  expect(await seenByAna()).toEqual(['Missed']);
  await leave();
  await as(coach).put('v5/programWorkouts/publish', [plan(calendar, 'Next', false)]);
  expect(await seenByAna()).toEqual(['Next']);
});

test('whose calendar was only looked at needs no programming, and is asked for readiness once there is a plan', async () => {
  const { as, db, coach, ana, today, look, plan } = testCoaching();
  const listed = async () =>
    (await as(coach).get(`v5/lowProgramming/teams?dateToday=${today}`)).body.flatMap(
      ({ userId }: { userId?: number }) => userId ?? [],
    );
  const calendar = await look();
  expect(await listed()).toEqual([]);
  plan(calendar, 'First', true);
  expect(await listed()).toEqual([ana]);
  await as(ana).get(`3.0/athlete/programworkout/range?startDate=${today}&endDate=${addDays(today, 1)}`);
  const session = db.get<{ id: number }>`SELECT id FROM session WHERE user_id = ${ana}`?.id ?? 0;
  const { body } = await as(ana).get(`3.0/athlete/savedworkout/surveys?swIds=[${session}]`);
  expect(Object.keys(body)).toEqual([String(session)]);
});
