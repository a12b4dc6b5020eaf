import type { NotificationItem } from '@/notifications/api';
import { addSession } from '../demo/planning.ts';
import { deleteOldNotifications } from '../rules/notificationList.ts';
import { testTraining } from '../testTraining.ts';

const { app, db, as, team, coach, ana, kai, stranger, squats, today, log } = testTraining();

const list = async (user: number): Promise<NotificationItem[]> =>
  (await as(user).get('v5/notifications')).body;
const typesOf = async (user: number) =>
  (await list(user)).map(({ notificationEvent }) => notificationEvent.notificationEventEnum);
const counts = async (user: number) => (await as(user).get('v5/notifications/counts')).body;

beforeEach(() => db.run`DELETE FROM notification`);

test('a published session is told of once, leads to its day, and goes with its publication', async () => {
  const id = addSession(db, team, today, squats);
  db.run`UPDATE program_workout SET published = 0 WHERE id = ${id}`;
  for (let time = 0; time < 2; time++) await as(coach).put('v5/programWorkouts/publish', [id]);
  expect([await typesOf(ana), await typesOf(kai), await typesOf(coach)]).toEqual([[1], [1], []]);

  await as(coach).put(`v5/programWorkouts/${id}`, { date: '2026-03-04' });
  const [{ id: notification }] = await list(ana);
  const dayOf = (user: number) => as(user).get(`v5/notifications/${notification}/sessionDate`);
  expect((await dayOf(ana)).body).toEqual({ sessionDate: '2026-03-04' });
  expect((await dayOf(kai)).status).toBe(404);

  await as(coach).put(`v5/programWorkouts/${id}/unpublish`);
  expect(await typesOf(ana)).toEqual([]);
});

test('the server’s page shows what goes out as a mail and as a push, by each person’s switches', async () => {
  for (const [person, key] of [
    [ana, 'session_published_push'],
    [kai, 'session_published_email'],
  ] as const) {
    await as(person).put('v5/notifications/settings', { key, enabled: false });
  }
  const id = addSession(db, team, today, squats);
  db.run`UPDATE program_workout SET published = 0 WHERE id = ${id}`;
  await as(coach).put('v5/programWorkouts/publish', [id]);

  const page = await app.inject({ url: '/panel/state', headers: { host: 'localhost' } });
  const [[mail], [push]] = [page.json().mails, page.json().pushes];
  expect([mail.to, push.to]).toEqual(['ana@example.com', 'kai@example.com']);
  expect(push).toMatchObject({ subject: mail.subject, body: mail.body });
});

test('a coach is told of each note once, of its latest words, and no more when it is emptied', async () => {
  const { id, exerciseId } = log(today, [[5, 135]]);
  const write = (notes: string) =>
    as(ana).put(`1.0/athlete/savedworkoutsetexercise/${exerciseId}`, { notes, unsavedFields: ['notes'] });
  await write('Knee');
  await write('Knee hurts');
  const [{ notificationEvent }] = await list(coach);
  expect(notificationEvent).toMatchObject({ notificationEventEnum: 10, body: 'Knee hurts' });
  expect(notificationEvent.metadata).toMatchObject({ athleteId: ana, savedWorkoutId: id });
  await write('');
  expect(await typesOf(coach)).toEqual([]);

  // What the coach writes for the athlete is no news to the coach.
  await as(coach).put(`1.0/coach/savedworkout/${id}/${ana}`, { notes: 'By the coach' });
  expect(await typesOf(coach)).toEqual([]);
});

test('shared notes lead their coach to the athlete’s session, and a teammate to their own', async () => {
  const { id } = log(today, [[5, 135]]);
  await as(ana).put(`1.0/athlete/savedworkout/${id}`, { notes: 'Knee hurts', postToFeed: true });
  for (const [reader, athleteId] of [
    [coach, ana],
    [kai, kai],
  ]) {
    const [{ id: notification, notificationEvent }] = await list(reader);
    expect(notificationEvent.metadata).toMatchObject({ athleteId, commentId: expect.any(Number) });
    const { body } = await as(reader).get(`v5/notifications/${notification}/sessionDate`);
    expect(body).toEqual({ sessionDate: today });
  }
});

test('a coach is told once that an athlete has finished what was planned for them alone', async () => {
  const organisation_id = db.insert('organisation', { name: 'One to one' });
  const alone = db.insert('team', { type: 5, title: 'Ana', owner_id: coach, organisation_id });
  db.insert('license', { user_id: ana, team_id: alone, joined_on: today });
  const program_workout_id = addSession(db, alone, today, squats);
  const id = db.insert('saved_workout', { user_id: ana, program_workout_id });
  await as(ana).put(`1.0/athlete/savedworkout/${id}`, { completed: '1', unsavedFields: ['completed'] });
  await as(ana).post(`v5/savedWorkouts/${id}/finish`);
  expect(await typesOf(coach)).toEqual([19]);
  await as(ana).put(`1.0/athlete/savedworkout/${id}`, { completed: '0', unsavedFields: ['completed'] });
  expect(await typesOf(coach)).toEqual([]);
});

test('a count never shows what the list does not have, and goes down when one has looked', async () => {
  for (let index = 0; index < 250; index++) {
    db.insert('notification', {
      user_id: ana,
      actor_id: coach,
      notificationEventEnum: index % 25 === 0 ? 28 : 3,
      timestampCreated: index,
      title: '',
      body: '',
    });
  }
  expect(await list(ana)).toHaveLength(210);
  expect(await counts(ana)).toMatchObject({ countNotificationNotViewed: 10, countMessagingNotViewed: 200 });
  const ids = (await list(ana)).map(({ id }) => id).join();
  await as(stranger).put('v5/notifications/viewed', { notificationIds: ids });
  expect((await counts(ana)).countNotificationNotViewed).toBe(10);
  await as(ana).put('v5/notifications/viewed', { notificationIds: ids });
  expect(await counts(ana)).toMatchObject({ countNotificationNotViewed: 0, countMessagingNotViewed: 0 });
});

test('messages that have left the list are deleted, and of all else it stays known what was told', async () => {
  const tell = (type: number, cause: string) =>
    db.insert('notification', {
      ...{ user_id: ana, actor_id: coach, notificationEventEnum: type, timestampCreated: 0 },
      ...{ title: '', body: '', cause },
    });
  for (let index = 0; index < 210; index++) {
    tell(3, `comment ${index}`);
    tell(10, `notes ${index}`);
  }
  const before = await list(ana);
  deleteOldNotifications({ db });
  expect(await list(ana)).toEqual(before);
  const kept = db.all<{ type: number; count: number }>`
    SELECT notificationEventEnum AS type, count(*) AS count FROM notification GROUP BY type ORDER BY type`;
  expect(kept).toEqual([
    { type: 3, count: 200 },
    { type: 10, count: 210 },
  ]);
});

test('a coach sees which calendars run dry', async () => {
  db.run`DELETE FROM program_workout`;
  const listed = async () =>
    (await as(coach).get(`v5/lowProgramming/teams?dateToday=2026-03-02`)).body.map(
      ({ teamId, statusText }: { teamId: number; statusText: string }) => [teamId, statusText],
    );
  expect(await listed()).toEqual([[team, 'No sessions planned']]);
  addSession(db, team, '2026-03-06', squats);
  expect(await listed()).toEqual([[team, 'No sessions after Friday']]);
  addSession(db, team, '2026-03-09', squats);
  expect(await listed()).toEqual([]);
});
