import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { addSession } from '../demo/planning.ts';
import { addDemoWorld } from '../demo/world.ts';
import { testServer, turning } from '../testing.ts';
import { testTraining } from '../testTraining.ts';
import { createAccount, deleteOldTraces, deleteOverdueAccounts } from './accounts.ts';
import { awaitParent } from './consent.ts';
import { addDays, dayIn, now } from './dates.ts';
import { REPS } from './kinds.ts';

const DAY = 86_400;

afterEach(() => jest.restoreAllMocks());

test('accounts go when they are overdue, with all that was theirs, but not a coach whose teams train on', () => {
  const { app, db } = testServer((db) => {
    addDemoWorld(db, '');
  });
  const start = now();
  const leftAfter = (days: number) => {
    jest.spyOn(Date, 'now').mockReturnValue((start + days * DAY) * 1000);
    deleteOverdueAccounts(app.context);
    expect(db.all`PRAGMA foreign_key_check`).toEqual([]);
    return db.all<{ username: string }>`SELECT username FROM user ORDER BY username`.map(
      ({ username }) => username,
    );
  };
  const everybody = leftAfter(0);
  const without = (...gone: string[]) => everybody.filter((name) => !gone.includes(name));
  expect(everybody).toContain('minor');
  expect(leftAfter(4)).toEqual(without('minor'));
  expect(leftAfter(13)).toEqual(without('minor', 'teen'));

  createAccount(db, { username: 'late', email: 'late@example.com' });
  db.run`UPDATE user SET disabled_at = ${start} WHERE username <> 'late'`;
  expect(leftAfter(31)).toEqual(['coach', 'late', 'system']);
});

test('a parent has 72 hours from the first mail on, and nobody is deleted who is 16 by then', async () => {
  const { app, db, as } = testServer();
  const start = now();
  const [milo, tess] = [400, 3].map((daysTo16) => {
    const id = createAccount(db, {
      username: `child${daysTo16}`,
      email: `child${daysTo16}@example.com`,
      date_of_birth: turning(16, addDays(dayIn('UTC'), daysTo16)),
    });
    awaitParent(db, id);
    return id;
  });
  const isThereAfter = (hours: number, id: number) => {
    jest.spyOn(Date, 'now').mockReturnValue((start + hours * 3600) * 1000);
    deleteOverdueAccounts(app.context);
    return db.get`SELECT 1 FROM user WHERE id = ${id}` !== undefined;
  };
  const askParent = (email: string) =>
    as(milo).post('v5/parentGuardianConsent/send', { parentGuardianEmail: email });

  expect(isThereAfter(71, milo)).toBe(true);
  await askParent('mum@example.com');
  expect(isThereAfter(100, milo)).toBe(true);
  await askParent('dad@example.com');
  expect(isThereAfter(142, milo)).toBe(true);
  expect(isThereAfter(144, milo)).toBe(false);
  expect(isThereAfter(2000, tess)).toBe(true);
});

test('with a deleted account go the words of blocks that were deleted before', async () => {
  const { app, db, as, ana, squats, ownCalendar, today, read } = testTraining();
  addSession(db, ownCalendar(ana), today, squats);
  await read(ana);
  const words = () => db.get`SELECT id, instruction FROM workout_set`;
  const { id } = words() as { id: number };
  await as(ana).put(`v5/workoutSets/${id}`, { instruction: 'Mind the bad knee' });
  await as(ana).delete(`v5/personalCalendar/workoutSets/${id}`);
  // A phone without a signal may still log there.
  expect(words()).toEqual({ id, instruction: 'Mind the bad knee' });

  db.update('user', ana, { disabled_at: now() - 31 * DAY });
  deleteOverdueAccounts(app.context);
  expect(words()).toBeUndefined();
});

test('with a deleted account go the plans of its own coach, and their conversation', async () => {
  const { app, db, as, ana, coach, squats, today, team } = testTraining();
  const { body: calendar } = await as(coach).get(`v5/calendars/athletes/${ana}/coachAthleteTeam`);
  addSession(db, calendar.id, today, { ...squats, instruction: 'Mind the bad knee' });
  addSession(db, team, today, { ...squats, instruction: 'Warm up' });
  await as(ana).get('3.0/athlete/programworkout/range');
  const { body: stream } = await as(coach).get(`v5/messaging/streams/athletes/${ana}`);
  await as(coach).post(`v5/messaging/streams/${stream.id}/comments`, { type: 0, content: 'Still sore?' });

  db.update('user', ana, { disabled_at: now() - 31 * DAY });
  deleteOverdueAccounts(app.context);
  expect(db.all`SELECT instruction FROM workout UNION ALL SELECT content FROM comment`).toEqual([
    { instruction: 'Warm up' },
  ]);
});

test('with a deleted account go its exercises and circuits, but for those that others train with', async () => {
  const { app, db, as, ana, squats, today, team, ownCalendar } = testTraining();
  const create = async (title: string) => {
    const exercise = { title, param1Type: REPS, param2Type: 0 };
    const { id } = (await as(ana).post('v5/users/exercises', exercise)).body;
    const circuit = { title: `${title} Ladder`, leaderboard: 0, exerciseIds: [id] };
    return { exercise: id, circuit_id: (await as(ana).post('v5/users/circuits', circuit)).body.id };
  };
  const shared = await create('Hill Run');
  const own = await create('Knee Rehab');
  const blockOf = ({ exercise, circuit_id }: typeof own) => ({
    circuit_id,
    exercises: [{ exercise, kinds: [REPS] as [number], sets: [] }],
  });
  addSession(db, team, today, { ...squats, blocks: [blockOf(shared)] });
  addSession(db, ownCalendar(ana), today, { ...squats, blocks: [blockOf(own)] });

  db.update('user', ana, { disabled_at: now() - 31 * DAY });
  deleteOverdueAccounts(app.context);
  expect(
    db.all`SELECT title FROM exercise WHERE is_deleted UNION ALL SELECT title FROM circuit WHERE is_deleted`,
  ).toEqual([{ title: 'Hill Run' }, { title: 'Hill Run Ladder' }]);
});

test('with a deleted account go its files and the mails about it', async () => {
  const { app, db, as } = testServer();
  const { files } = app.context;
  const [milo, ann] = ['milo', 'ann'].map((name) => {
    const id = createAccount(db, {
      username: name,
      email: `${name}@example.com`,
      date_of_birth: addDays(dayIn('UTC'), -15 * 365),
      image: `${name}-in-a-test.jpg`,
    });
    for (const file of [`${name}-in-a-test.jpg`, `${name}-in-a-test.thumb.jpg`]) {
      writeFileSync(join(files, file), '');
    }
    db.run`INSERT INTO upload (file, user_id) VALUES (${`${name}-in-a-test.jpg`}, ${id})`;
    return id;
  });
  for (const child of [milo, ann]) {
    await as(child).post('v5/parentGuardianConsent/send', {
      parentGuardianEmail: `parent${child}@example.com`,
    });
  }
  db.run`UPDATE parental_consent SET granted_at = ${now()} WHERE user_id = ${ann}`;
  jest.spyOn(Date, 'now').mockReturnValue((now() + 4 * DAY) * 1000);
  deleteOverdueAccounts(app.context);
  expect(db.all`SELECT "to" FROM mail`).toEqual([{ to: `parent${ann}@example.com` }]);
  expect(readdirSync(files).filter((file) => file.includes('-in-a-test'))).toEqual([
    'ann-in-a-test.jpg',
    'ann-in-a-test.thumb.jpg',
  ]);
});

test('an account whose files cannot be deleted stays for the next try, and no other with it', () => {
  const { app, db } = testServer();
  const [ann] = ['ann', 'ben'].map((username) =>
    createAccount(db, { username, email: `${username}@example.com`, disabled_at: now() - 31 * DAY }),
  );
  const file = 'stuck.jpg';
  const path = join(app.context.files, file);
  db.run`INSERT INTO upload (file, user_id) VALUES (${file}, ${ann})`;
  const left = () => {
    deleteOverdueAccounts(app.context);
    return db.all<{ username: string }>`SELECT username FROM user ORDER BY username`.map(
      ({ username }) => username,
    );
  };
  jest.spyOn(console, 'error').mockImplementation();
  mkdirSync(path, { recursive: true });
  expect(left()).toEqual(['ann', 'system']);
  rmSync(path, { recursive: true });
  expect(left()).toEqual(['system']);
});

test('a month after somebody has left, nothing tells of them: no mail to others, and no report from before their login', async () => {
  const { app, db, as, ana, coach } = testTraining();
  const { body: stream } = await as(ana).get(`v5/messaging/streams/athletes/${coach}`);
  await as(ana).post(`v5/messaging/streams/${stream.id}/comments`, { type: 0, content: 'My knee hurts' });
  await as(null).post('v5/telemetry/track', { key: 'AccountCreated', value: { firstName: 'Ana' } });
  const traces = () =>
    JSON.stringify([
      db.all`SELECT body FROM mail`,
      db.all`SELECT body FROM push`,
      db.all`SELECT value FROM usage_event`,
    ]);
  expect(traces()).toMatch(/knee.*knee.*Ana/);

  await as(ana).post(`v5/users/${ana}/disable`);
  jest.spyOn(Date, 'now').mockReturnValue((now() + 31 * DAY) * 1000);
  for (const work of [deleteOverdueAccounts, deleteOldTraces]) work(app.context);
  expect(traces()).toBe('[[],[],[]]');
});
