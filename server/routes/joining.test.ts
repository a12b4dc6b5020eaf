import { addSession } from '../demo/planning.ts';
import { createAccount } from '../rules/accounts.ts';
import { clock } from '../rules/dates.ts';
import { found } from '../rules/errors.ts';
import { testTraining } from '../testTraining.ts';

const { db, as, team, coach, ana, kai, stranger, otherCoach, squats, today, log, ownCalendar } =
  testTraining();

db.run`UPDATE team SET access_code = 'VARSITY1' WHERE id = ${team}`;
const join = (user: number, code: string, id: number) =>
  as(user).post('1.0/user/payment/code', { code, id, type: 'team', forCoaching: false });
const lookUp = async (user: number, code: string) =>
  (await as(user).post('v5/teamAccess/code', { code })).body;
const mailsTo = (email: string) => db.all<{ body: string }>`SELECT body FROM mail WHERE "to" = ${email}`;
const licenseOf = async (user: number) =>
  (await as(user).get('1.0/athlete/userlicense')).body.licenses.team[0].id;

test('what a coach sees of somebody, and somebody of the team, begins with joining and ends with leaving', async () => {
  const planned = addSession(db, team, today, squats);
  const own = log(today, [[5, 135]], { athlete: stranger });
  const range = `3.0/athlete/programworkout/range?startDate=${today}&endDate=${today}&preview=false`;
  const channel = (await as(ana).get('v5/messaging/streams')).body.teams[0].id;
  const plan = `v5/programWorkouts/${planned}/teams/${team}`;
  const [member, other] = [as(stranger), as(coach)];
  const holds = (list: object[], record: object) => list.some((item) => matches(item, record));
  const matches = (item: object, record: object) =>
    Object.entries(record).every(([name, value]) => (item as Record<string, unknown>)[name] === value);

  // Each call once before, once as a member, once after.
  const calls: [string, () => Promise<unknown>][] = [
    ['the team’s session on the day', async () => holds((await member.get(range)).body, { id: planned })],
    ['the session by itself', async () => (await member.get(plan)).status === 200],
    [
      'its comments',
      async () =>
        (await member.get(`v5/messaging/streams/programWorkouts/${planned}/${team}`)).status === 200,
    ],
    [
      'its board',
      async () => (await member.get(`3.0/athlete/leaderboard/${team}/${planned}`)).status === 200,
    ],
    [
      'that of everybody who did it',
      async () => (await member.get(`3.0/athlete/leaderboard/${planned}`)).status === 200,
    ],
    [
      'copying it',
      async () =>
        (
          await member.post(`v5/programWorkouts/${planned}/paste`, {
            teamId: ownCalendar(stranger),
            date: today,
          })
        ).status === 200,
    ],
    [
      'the channel',
      async () => (await member.get(`v5/messaging/streams/${channel}/comments`)).status === 200,
    ],
    [
      'writing there',
      async () =>
        (await member.post(`v5/messaging/streams/${channel}/comments`, { type: 0, content: 'Hi' })).status ===
        200,
    ],
    [
      'the team among one’s own',
      async () => holds((await member.get('user/mobile')).body.teams, { id: team }),
    ],
    [
      'the coach reads the training',
      async () => (await other.get(`3.0/coach/athlete/programworkout/range/${stranger}`)).status === 200,
    ],
    ['lists the athlete', async () => holds((await other.get('v5/athletes')).body, { id: stranger })],
    [
      'finds the session in the feed',
      async () =>
        holds((await other.get('v5/coaches/activity/teams/1')).body.activity, { sessionId: own.id }),
    ],
    [
      'and among those of new members',
      async () =>
        holds((await other.get('v5/coaches/activity/newAthletes/1')).body.activity, { sessionId: own.id }),
    ],
    [
      'writes in it',
      async () =>
        (await other.put(`1.0/coach/savedworkout/${own.id}/${stranger}`, { notes: 'Good' })).status === 200,
    ],
    [
      'talks to the athlete',
      async () => (await other.get(`v5/messaging/streams/athletes/${stranger}`)).status === 200,
    ],
  ];
  const allowed = async () => {
    const names: string[] = [];
    for (const [name, isAllowed] of calls) if (await isAllowed()) names.push(name);
    return names;
  };
  expect(await allowed()).toEqual([]);
  expect((await join(stranger, 'VARSITY1', team + 1)).status).toBe(404);
  // A lost answer is asked for again.
  for (let time = 0; time < 2; time++) expect((await join(stranger, 'varsity1', team)).status).toBe(200);
  expect(await allowed()).toEqual(calls.map(([name]) => name));

  // A coach who opens an athlete's calendar does not keep the athlete: with the team all ends.
  expect((await as(coach).get(`v5/calendars/athletes/${stranger}/coachAthleteTeam`)).status).toBe(200);
  expect((await as(stranger).get('user/mobile')).body.onetoone).toEqual([]);
  const license = await licenseOf(stranger);
  for (let time = 0; time < 2; time++) {
    expect((await as(stranger).post(`v5/userLicenses/${license}/cancelLicense`)).status).toBe(200);
  }
  expect(await allowed()).toEqual([]);

  // Nor do they hear of each other: by notes, a like of an old result, or a reaction to what was once said.
  const { id: block } = found(
    db.get<{ id: number }>`SELECT id FROM saved_workout_set WHERE saved_workout_id = ${own.id}`,
  );
  db.run`UPDATE saved_workout_set SET test_data_1 = 90 WHERE id = ${block}`;
  const said = db.get<{ id: number }>`SELECT id FROM comment WHERE user_id = ${stranger}`?.id;
  const told = () => db.all`SELECT * FROM notification WHERE user_id IN (${stranger}, ${coach}, ${ana})`;
  const heard = told();
  const replies = [
    await member.put(`1.0/athlete/savedworkout/${own.id}`, { notes: 'Alone now', postToFeed: true }),
    await other.post(`1.0/athlete/leaderboard/likeResult/${team}/${planned}/${block}`),
    await other.put(`v5/messaging/streams/${channel}/comments/${said}/reactions`, { reactionId: 1 }),
  ];
  expect(replies.map(({ status }) => status)).toEqual([200, 200, 200]);
  expect(told()).toEqual(heard);
  expect(db.get`SELECT * FROM comment WHERE saved_workout_id = ${own.id}`).toBeUndefined();
});

test('a stopped subscription runs until its last day, a bundled one says why it can’t be left', async () => {
  const license = await licenseOf(kai);
  const leave = () => as(kai).post(`v5/userLicenses/${license}/cancelLicense`);
  db.run`UPDATE license SET cycle = 2, expiresDate = date('now', '+9 days') WHERE id = ${license}`;
  expect((await as(ana).post(`v5/userLicenses/${license}/cancelLicense`)).status).toBe(404);
  await leave();
  const membership = async () => (await as(kai).get('user/mobile')).body.teams[0];
  expect(await membership()).toMatchObject({ id: team, status: 3 });
  db.run`UPDATE license SET expiresDate = date('now', '-3 days') WHERE id = ${license}`;
  expect(await membership()).toBeUndefined();
  db.run`UPDATE license SET status = 1, expiresDate = NULL WHERE id = ${license}`;
});

test('a code tells of the team, and wrong ones slow down further tries, also with right ones in between', async () => {
  expect(await lookUp(stranger, ' varsity1 ')).toMatchObject({
    team_id: team,
    is_subscribed: 0,
    deleted: null,
  });
  expect(await lookUp(ana, 'VARSITY1')).toMatchObject({ is_subscribed: 1, deleted: null });
  expect(await lookUp(stranger, '')).toEqual({});
  const statuses: number[] = [];
  for (let time = 0; time < 8; time++) {
    statuses.push((await as(otherCoach).post('v5/teamAccess/code', { code: `GUESS${time}` })).status);
    if (time === 3) await lookUp(otherCoach, 'VARSITY1');
  }
  expect(statuses.at(-1)).toBe(429);
  expect((await join(otherCoach, 'VARSITY1', team)).status).toBe(429);
});

test('an invitation brings the code by mail, waits for its address alone, and is used up by joining', async () => {
  const newcomer = createAccount(db, { username: 'newcomer', email: 'newcomer@example.com' });
  const invite = async (path: string, emails: string, ids: object) => {
    const { body: checked } = await as(coach).post('v5/emails/validate', { emails });
    return (await as(coach).post(path, { ...ids, emails: checked, message: 'Come & lift' })).body;
  };
  expect((await as(coach).post('v5/emails/validate', { emails: 'a@b.co, nonsense' })).body).toEqual([
    { emails: 'nonsense is not a valid email address' },
  ]);
  expect(
    await invite('v5/athletes/inviteToTeam', 'ana@example.com; Guest@Example.com', { teamId: team }),
  ).toEqual({
    notSent: ['ana@example.com'],
  });
  expect(mailsTo('guest@example.com')[0].body).toContain('VARSITY1');

  // However often somebody is invited, one calendar waits for them. Within a minute no second mail goes out.
  for (const secondsAgo of [90, 20, 0]) {
    clock.read = () => Date.now() - 1000 * secondsAgo;
    await invite('v5/athletes/inviteToOrg', 'newcomer@example.com', { orgId: null });
  }
  clock.read = Date.now;
  expect(mailsTo('newcomer@example.com')).toHaveLength(2);
  // An invitation to another calendar is mailed at once.
  await invite('v5/athletes/inviteToOrg', 'guest@example.com', { orgId: null });
  expect(mailsTo('guest@example.com')).toHaveLength(2);
  const pending = (user: number, email: string) => as(user).post('v5/teamAccess/email', { email });
  expect((await pending(kai, 'newcomer@example.com')).body).toEqual({});
  const { body: access } = await pending(newcomer, 'Newcomer@example.com');
  expect(access).toMatchObject({ program_type: 5, coach_name_first: 'coach', is_subscribed: 0 });

  // A coach who tries the code leaves the place to the invited.
  expect(await lookUp(coach, access.access_code)).toMatchObject({ is_subscribed: 1, deleted: null });
  await join(coach, access.access_code, access.team_id);
  await join(newcomer, access.access_code, access.team_id);
  expect((await pending(newcomer, 'newcomer@example.com')).body).toEqual({});
  expect((await as(newcomer).get('user/mobile')).body.onetoone).toMatchObject([{ id: access.team_id }]);
  expect(await lookUp(newcomer, access.access_code)).toMatchObject({ is_subscribed: 1, deleted: null });
  expect(await lookUp(kai, access.access_code)).toMatchObject({ is_subscribed: 0, deleted: 1 });
  expect((await join(kai, access.access_code, access.team_id)).status).toBe(409);

  // To somebody who has left, the app promises that the code leads back.
  await as(newcomer).post(`v5/userLicenses/${await licenseOf(newcomer)}/cancelLicense`);
  expect((await as(newcomer).get('user/mobile')).body.onetoone).toEqual([]);
  expect(await lookUp(newcomer, access.access_code)).toMatchObject({ is_subscribed: 0, deleted: null });
  await join(newcomer, access.access_code, access.team_id);
  expect((await as(newcomer).get('user/mobile')).body.onetoone).toMatchObject([{ id: access.team_id }]);

  // It reached somebody at another address than that of the account.
  await invite('v5/athletes/inviteToOrg', 'at.work@example.com', { orgId: null });
  const [, code = ''] = mailsTo('at.work@example.com')[0].body.match(/code: (\w+)/) ?? [];
  await join(stranger, code, (await lookUp(stranger, code)).team_id);
  const { body: invites } = await as(coach).get('v5/athletes/invites');
  expect(invites.map(({ email }: { email: string }) => email)).toEqual([
    'guest@example.com',
    'guest@example.com',
  ]);
});

test('the feed brings each session once, whatever comes or moves while somebody reads', async () => {
  db.run`DELETE FROM saved_workout`;
  const days = Array.from({ length: 25 }, (_, index) => `2026-01-${String(index + 1).padStart(2, '0')}`);
  const sessions = days.map((day) => log(day, [[5, 135]]).id);
  const read = async (page: number, after = '') =>
    (await as(coach).get(`v5/coaches/activity/teams/${page}?after=${after}`)).body.activity;
  const first = await read(1);
  log('2026-01-26', [[5, 135]]);
  db.run`UPDATE saved_workout SET date_rescheduled = '2026-01-27' WHERE id = ${sessions[0]}`;
  const second = await read(2, first.at(-1).key);
  const third = await read(3, second.at(-1).key);
  expect([...first, ...second, ...third].map(({ sessionId }) => sessionId)).toEqual(
    sessions.slice(1).reverse(),
  );
  expect((await as(coach).get('v5/coaches/activity/teams/1?teamIds=')).body).toEqual({
    pageSize: 10,
    activity: [],
  });
  expect(
    (await as(otherCoach).get(`v5/coaches/activity/athletes/1?athleteIds=${ana}`)).body.activity,
  ).toEqual([]);

  // Coaches read of themselves, too, also without a membership of their own. A new team makes them no new member.
  const { id: sessionId } = log(today, [[5, 135]], { athlete: coach });
  expect((await read(1))[0]).toMatchObject({ sessionId });
  await as(coach).post('1.0/coach/team/createWithTitleAndCode', { title: 'Early Birds' });
  expect((await as(coach).get('v5/coaches/activity/newAthletes/1')).body.activity).toEqual([]);
});
