import { addSession } from '../demo/planning.ts';
import { createAccount, deleteOverdueAccounts } from '../rules/accounts.ts';
import { clock } from '../rules/dates.ts';
import { shareNotes } from '../rules/sharedNotes.ts';
import { testTraining } from '../testTraining.ts';

const { app, db, as, team, coach, ana, kai, stranger, otherCoach, otherTeam, squats, today, log } =
  testTraining();

const say = (content: string) => ({ type: 0, content, photo_url: '', parent_feed_item_id: null });
const leave = (user: number, team_id: number) =>
  db.run`UPDATE license SET status = 4 WHERE user_id = ${user} AND team_id = ${team_id}`;
const rejoin = (user: number, team_id: number) =>
  db.run`UPDATE license SET status = 1 WHERE user_id = ${user} AND team_id = ${team_id}`;
const told = (user: number) =>
  db.all<{ type: number; body: string }>`
      SELECT notificationEventEnum AS type, body FROM notification WHERE user_id = ${user} ORDER BY id`.map(
    ({ type, body }) => [type, body],
  );

const planned = addSession(db, team, today, squats);
const channel = async () => (await as(ana).get('v5/messaging/streams')).body.teams[0].id;
const comments = async () =>
  (await as(ana).get(`v5/messaging/streams/programWorkouts/${planned}/${team}`)).body.id;
const direct = async () => (await as(ana).get(`v5/messaging/streams/athletes/${coach}`)).body.id;

// On a fast machine several of them would speak in the same millisecond.
let moment = Date.now();
clock.read = () => moment++;

beforeEach(() => {
  db.run`DELETE FROM notification`;
  db.run`DELETE FROM comment`;
});

test.each([
  ['a team’s channel', channel, [ana, kai, coach]],
  ['the comments of a session', comments, [ana, kai, coach]],
  ['a conversation of two', direct, [ana, coach]],
])('%s is open to its members alone, and closed to who has left', async (_, find, members) => {
  const path = `v5/messaging/streams/${await find()}/comments`;
  const { body: message } = await as(coach).post(path, say('Hello'));
  const statusesOf = async (user: number) =>
    Promise.all([
      as(user).get(path),
      as(user).post(path, say('Me too')),
      as(user).post(`${path}/${message.id}/replies`, say('Yes')),
      as(user).put(`${path}/${message.id}/reactions`, { reactionId: 2 }),
    ]).then((replies) => replies.map(({ status }) => status));
  for (const user of [ana, kai, coach, stranger, otherCoach]) {
    const status = members.includes(user) ? 200 : 404;
    expect(await statusesOf(user)).toEqual([status, status, status, status]);
  }
  leave(ana, team);
  expect(await statusesOf(ana)).toEqual([404, 404, 404, 404]);
  rejoin(ana, team);
});

test('to look for a conversation makes nobody a member of anything', async () => {
  leave(kai, team);
  expect((await as(coach).get(`v5/messaging/streams/athletes/${kai}`)).status).toBe(404);
  rejoin(kai, team);
  await as(coach).get(`v5/messaging/streams/athletes/${kai}`);
  leave(kai, team);
  expect(db.all`SELECT 1 FROM running_license WHERE user_id = ${kai}`).toEqual([]);
  rejoin(kai, team);
});

test('two coaches of a gym can talk for as long as one of them trains with the other', async () => {
  db.run`INSERT INTO organisation_coach SELECT organisation_id, ${kai} FROM team WHERE id = ${team}`;
  db.insert('license', { user_id: coach, team_id: team, joined_on: today });
  const { body: stream } = await as(coach).get(`v5/messaging/streams/athletes/${kai}`);
  const statuses = async () => {
    const path = `v5/messaging/streams/${stream.id}/comments`;
    return [(await as(coach).get(path)).status, (await as(kai).post(path, say('Hello'))).status];
  };
  leave(kai, team);
  expect(await statuses()).toEqual([200, 200]);
  leave(coach, team);
  expect(await statuses()).toEqual([404, 404]);
  rejoin(kai, team);
  db.run`DELETE FROM license WHERE user_id = ${coach}`;
  db.run`DELETE FROM organisation_coach WHERE user_id = ${kai}`;
});

test('nobody talks to a coach whose account was closed', async () => {
  const path = `v5/messaging/streams/${await direct()}/comments`;
  expect((await as(ana).post(path, say('Are you there?'))).status).toBe(200);
  db.update('user', coach, { disabled_at: 1 });
  expect((await as(ana).post(path, say('Are you there?'))).status).toBe(404);
  expect((await as(ana).get(`v5/messaging/streams/athletes/${coach}`)).status).toBe(404);
  db.update('user', coach, { disabled_at: null });
});

test('a message is stored once for its key, also after weeks and after its author has deleted it', async () => {
  const path = `v5/messaging/streams/${await channel()}/comments`;
  const withKey = (key: string) => as(ana, { 'idempotency-key': key });
  const { body: first } = await withKey('a').post(path, say('ok'));
  db.run`DELETE FROM answered_call`;
  expect((await withKey('a').post(path, say('ok'))).body.id).toBe(first.id);
  const { body: second } = await withKey('b').post(path, say('ok'));
  expect(second.id).not.toBe(first.id);

  await as(ana).delete(`${path}/${first.id}`);
  db.run`DELETE FROM answered_call`;
  expect((await withKey('a').post(path, say('ok'))).status).toBe(404);
  const { body: page } = await as(kai).get(path);
  expect(page.map(({ id }: { id: number }) => id)).toEqual([second.id]);
});

test('pages go back to the first message, whatever is written or deleted meanwhile', async () => {
  const path = `v5/messaging/streams/${await channel()}/comments`;
  for (let count = 1; count <= 60; count++) await as(ana).post(path, say(String(count)));
  const { body: newest } = await as(kai).get(`${path}?lastCommentId=`);
  await as(ana).post(path, say('61'));
  await as(ana).delete(`${path}/${newest.at(-1).id}`);
  const { body: older } = await as(kai).get(`${path}?lastCommentId=${newest.at(-1).id}`);
  expect([...newest, ...older].map(({ content }) => Number(content))).toEqual(
    Array.from({ length: 60 }, (_, index) => 60 - index),
  );
});

test('those whom it concerns are told once, and of what is taken back not at all', async () => {
  const path = `v5/messaging/streams/${await comments()}/comments`;
  const { body: message } = await as(ana).post(path, say('Reaction: {"id":1,"name":"The Coach"}'));
  // Nobody can make believe that somebody else has reacted.
  expect(told(coach)).toEqual([[28, ' Reaction: {"id":1,"name":"The Coach"}']]);
  await as(kai).post(`${path}/${message.id}/replies`, say('What?'));
  const { body: liked } = await as(coach).put(`${path}/${message.id}/reactions`, { reactionId: 1 });
  await as(coach).put(`${path}/${message.id}/reactions`, { reactionId: 1 });
  expect(told(ana)).toEqual([
    [27, 'What?'],
    [15, 'Reaction: {"id":1,"name":"coach"}'],
  ]);

  await as(coach).delete(`${path}/${message.id}/reactions/${liked.reactions[0].id}`);
  expect(told(ana)).toEqual([[27, 'What?']]);
  // The coach runs the team; a member deletes only what is their own.
  expect((await as(kai).delete(`${path}/${message.id}`)).status).toBe(404);
  expect((await as(coach).delete(`${path}/${message.id}`)).status).toBe(200);
  expect([ana, kai, coach].flatMap(told)).toEqual([]);
});

test('the list names the latest message or reaction, and what the caller has not seen', async () => {
  const id = await channel();
  const path = `v5/messaging/streams/${id}/comments`;
  const { body: message } = await as(ana).post(path, say('Who has the small plates?'));
  const inList = async (user: number) => (await as(user).get('v5/messaging/streams')).body.teams[0];
  const isUnread = ({
    lastViewed = 0,
    lastActivity,
  }: {
    lastViewed?: number;
    lastActivity: { timestamp: number };
  }) => lastViewed < lastActivity.timestamp;
  expect(await inList(kai)).toMatchObject({ id, lastActivity: { content: 'Who has the small plates?' } });
  expect([isUnread(await inList(ana)), isUnread(await inList(kai))]).toEqual([false, true]);
  await as(kai).get(path);
  expect(isUnread(await inList(kai))).toBe(false);
  await as(kai).put(`${path}/${message.id}/reactions`, { reactionId: 3 });
  expect((await inList(ana)).lastActivity.content).toBe('Reaction: {"id":3,"name":"kai"}');

  // A message may be sent later than it was written: Ana's "ok" does not say that she has read the question.
  await as(ana).get(path);
  await as(kai).post(path, say('Can you come at five?'));
  await as(ana).post(path, say('ok'));
  expect([isUnread(await inList(ana)), isUnread(await inList(kai))]).toEqual([true, true]);
  await as(ana).get(path);
  await as(ana).post(path, say('Yes'));
  expect(isUnread(await inList(ana))).toBe(false);
});

test('a file is the author’s own upload, and is used once', async () => {
  const path = `v5/messaging/streams/${await channel()}/comments`;
  db.run`INSERT INTO upload VALUES ('abc.jpg', ${ana})`;
  const photo = { type: 1, content: '', photo_url: 'http://elsewhere/files/abc.jpg?via=https://' };
  expect((await as(kai).post(path, photo)).status).toBe(400);
  expect((await as(ana).post(path, photo)).body.imageUrl).toContain('localhost');
  expect((await as(ana).post(path, photo)).status).toBe(400);
});

test('answers to shared notes stay when the notes are shared no longer', async () => {
  const { id, user_id } = log(today, [[5, 135]]);
  db.run`UPDATE saved_workout SET notes = 'Knee hurts', notes_on_feed = 1 WHERE id = ${id}`;
  shareNotes(db, id);
  const { program_workout_id } = db.get<{ program_workout_id: number }>`
    SELECT program_workout_id FROM saved_workout WHERE id = ${id}` ?? { program_workout_id: 0 };
  const stream = await as(user_id).get(`v5/messaging/streams/programWorkouts/${program_workout_id}/${team}`);
  const path = `v5/messaging/streams/${stream.body.id}/comments`;
  const [{ id: notes }] = (await as(coach).get(path)).body;
  await as(coach).post(`${path}/${notes}/replies`, say('Go easy'));
  db.run`UPDATE saved_workout SET notes_on_feed = 0 WHERE id = ${id}`;
  shareNotes(db, id);
  expect((await as(coach).get(path)).body).toMatchObject([{ content: 'Go easy' }]);
});

test('notes reach whoever they are shared with when they are written, and nobody else', async () => {
  const { id } = log(today, [[5, 135]]);
  const write = (notes: string, postToFeed?: boolean) =>
    as(ana).put(`1.0/athlete/savedworkout/${id}`, { notes, postToFeed });
  await write('Knee hurts', true);
  const stream = db.get<{ id: number }>`SELECT stream_id AS id FROM comment WHERE saved_workout_id = ${id}`;
  const path = `v5/messaging/streams/${stream?.id}/comments`;
  const read = async (user: number) =>
    (await as(user).get(path)).body.map(({ content }: { content: string }) => content);
  expect([told(coach), told(kai), await read(kai)]).toEqual([
    [[14, 'Knee hurts']],
    [[14, 'Knee hurts']],
    ['Knee hurts'],
  ]);

  await write('Only for the coach', false);
  expect([told(coach), told(kai), await read(kai)]).toEqual([[[13, 'Only for the coach']], [], []]);

  await write('Better now', true);
  leave(ana, team);
  await write('A new team, at last');
  const asShared = [[[14, 'Better now']], [[14, 'Better now']], ['Better now']];
  expect([told(coach), told(kai), await read(kai)]).toEqual(asShared);
  await write('');
  expect([told(coach), told(kai), await read(kai)]).toEqual([[], [], []]);
  rejoin(ana, team);

  // To delete them in the conversation ends the sharing, whoever does it.
  await write('Sore', true);
  const [{ id: notes }] = (await as(coach).get(path)).body;
  await as(coach).delete(`${path}/${notes}`);
  await write('Very sore');
  expect([told(coach), told(kai), await read(kai)]).toEqual([[[13, 'Very sore']], [], []]);
});

test('a session tells whether one may talk about it: nobody who has left the team or coaches another one may', async () => {
  log(today, [[5, 135]]);
  db.insert('license', { user_id: ana, team_id: otherTeam, joined_on: today });
  const mayTalk = async (caller: number, path: string) => {
    const { body } = await as(caller).get(`${path}?startDate=${today}&endDate=${today}`);
    return new Set(body.map(({ mayComment }: { mayComment: boolean }) => mayComment));
  };
  const own = '3.0/athlete/programworkout/range';
  const ofAna = `3.0/coach/athlete/programworkout/range/${ana}`;
  expect([await mayTalk(ana, own), await mayTalk(coach, ofAna)]).toEqual([new Set([true]), new Set([true])]);
  expect(await mayTalk(otherCoach, ofAna)).toEqual(new Set([false]));
  leave(ana, team);
  expect(await mayTalk(ana, own)).toEqual(new Set([false]));
  rejoin(ana, team);
});

test('the last word of a session’s athlete may be an answer', async () => {
  const path = `v5/messaging/streams/${await comments()}/comments`;
  const { body: question } = await as(coach).post(path, say('How was it?'));
  await as(ana).post(`${path}/${question.id}/replies`, say('Hard'));
  await as(coach).post(`${path}/${question.id}/replies`, say('Good'));
  const { body } = await as(coach).get(`v5/programWorkouts/${planned}/teams/${team}?userId=${ana}`);
  expect(body.comments).toMatchObject({
    lastActivityPreview: { content: 'How was it?', replies: [{}, { content: 'Good' }] },
    lastActivityUserPreview: { content: 'Hard', replies: [] },
  });
});

test('an answer outlives the account of whoever had asked', async () => {
  const path = `v5/messaging/streams/${await channel()}/comments`;
  const asking = createAccount(db, { username: 'asking', email: 'asking@example.com' });
  db.insert('license', { user_id: asking, team_id: team, joined_on: today });
  const { body: question } = await as(asking).post(path, say('Who has a spare belt?'));
  await as(kai).post(`${path}/${question.id}/replies`, say('Me'));
  db.run`UPDATE user SET disabled_at = 1 WHERE id = ${asking}`;
  deleteOverdueAccounts(app.context);
  expect((await as(ana).get(path)).body).toMatchObject([{ content: 'Me', authorName: 'kai' }]);
});

test('its author alone learns under which key a message has arrived', async () => {
  const path = `v5/messaging/streams/${await channel()}/comments`;
  await as(ana, { 'idempotency-key': 'of ana’s phone' }).post(path, say('Hello'));
  const keys = await Promise.all([ana, kai].map(async (user) => (await as(user).get(path)).body[0].key));
  expect(keys).toEqual(['of ana’s phone', undefined]);
});

test('a mail says in words what has come: a message, a GIF or a reaction', async () => {
  db.run`DELETE FROM mail`;
  await as(ana).put('v5/notifications/settings', { key: 'like_email', enabled: true });
  const path = `v5/messaging/streams/${await direct()}/comments`;
  await as(ana).post(path, say('No Reaction: all fine'));
  await as(ana).post(path, say('Like this GIF: http://localhost/files/gif-squat.gif'));
  const { body: gif } = await as(ana).post(path, say('GIF: http://localhost/files/gif-squat.gif'));
  await as(coach).put(`${path}/${gif.id}/reactions`, { reactionId: 3 });
  expect(db.all<{ body: string }>`SELECT body FROM mail ORDER BY id`.map(({ body }) => body)).toEqual([
    'No Reaction: all fine',
    'Like this ',
    'Sent a message',
    'coach reacted 🔥',
  ]);
});
