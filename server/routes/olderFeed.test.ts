/*
 * Checks that the calls of older apps and those of newer ones work on the same messages. The first
 * test writes through the older paths, reads through both, and then tries the same paths as a
 * stranger. The second goes from a logged block to the newest message about its planned session.
 * Both share one training and its database, so rows written by the first can still be there in the
 * second.
 */
import { addSession } from '../demo/planning.ts';
import { testTraining } from '../testTraining.ts';

const { db, as, team, coach, ana, stranger, squats, today } = testTraining();

const item = (content: string, parent_feed_item_id: number | null = null) => ({
  type: 0,
  content,
  photo_url: '',
  parent_feed_item_id,
});

test('older apps and newer ones talk in the same channel, under the same rules', async () => {
  const { status, body: first } = await as(ana).post(
    `1.0/athlete/feed/createWithTeamId/${team}`,
    item('Hello'),
  );
  // The age comes without "ago", and stays "a few seconds" only while the message is less than
  // about 45 seconds old.
  expect([status, first]).toEqual([
    200,
    expect.objectContaining({
      content: 'Hello',
      isAuthor: true,
      time_since_post: 'a few seconds',
      replies: [],
    }),
  ]);
  const feed = `1.0/athlete/feed/${first.feed_id}`;
  await as(coach).post(feed, item('Good morning', first.feed_item_id));
  await as(coach).post(`${feed}/feedItem/${first.feed_item_id}/like`);
  // The like is sent twice on purpose: one person's repeated like must still count as one reaction
  // below.
  await as(coach).post(`${feed}/feedItem/${first.feed_item_id}/like`);
  await as(coach).post(feed, item('Who trains today?'));

  const { body: messages } = await as(ana).get(`v5/messaging/streams/${first.feed_id}/comments`);
  expect(messages.map(({ content }: { content: string }) => content)).toEqual(['Who trains today?', 'Hello']);
  expect(messages[1].replies).toHaveLength(1);
  expect(messages[1].reactions).toHaveLength(1);

  // Only messages without a parent fill the pages. With one per page, page 2 skips "Who trains
  // today?" and holds "Hello", which brings its reply along.
  const { body: older } = await as(ana).get(`1.0/athlete/feed/team/${team}?page=2&perPage=1`);
  expect(older).toEqual([
    expect.objectContaining({
      feed_item_id: first.feed_item_id,
      replies: [expect.objectContaining({ parent_feed_item_id: first.feed_item_id })],
    }),
  ]);
  await as(coach).post(`${feed}/feedItem/${first.feed_item_id}/unlike`);
  expect((await as(ana).get(`1.0/athlete/feed/feedCard/${first.feed_item_id}`)).body.reactions).toEqual([]);

  // Counting the rows shows that a refused post or deletion changed nothing, which the status
  // alone would not prove.
  const count = () => db.all`SELECT id FROM comment`.length;
  const before = count();
  const refused = await Promise.all([
    as(stranger).get(`1.0/athlete/feed/team/${team}`),
    as(stranger).get(`1.0/athlete/feed/feedCard/${first.feed_item_id}`),
    as(stranger).post(feed, item('Me too')),
    as(stranger).post(`1.0/athlete/feed/createWithTeamId/${team}`, item('Me too')),
    as(stranger).post(`${feed}/feedItem/${first.feed_item_id}/like`),
    as(stranger).delete(`${feed}/feedItem/${first.feed_item_id}`),
  ]);
  expect(refused.map((reply) => reply.status)).toEqual(refused.map(() => 404));
  expect(count()).toBe(before);
  await as(coach).delete(`${feed}/feedItem/${first.feed_item_id}`);
  // Two rows go: "Hello" and the coach's reply to it.
  expect(count()).toBe(before - 2);
});

test('a logged block leads to what was last said about its session', async () => {
  const planned = addSession(db, team, today, squats);
  const id = db.insert('saved_workout', { user_id: ana, program_workout_id: planned });
  const block = db.insert('saved_workout_set', { saved_workout_id: id });
  const path = `1.0/athlete/feed/team/${team}/swsId/${block}`;
  // Nothing has been said about the session yet, so there is no message to lead to.
  expect((await as(coach).get(path)).status).toBe(404);
  const { id: stream } = (await as(ana).get(`v5/messaging/streams/programWorkouts/${planned}/${team}`)).body;
  // Each post is awaited before the next, because the newest message is the one with the highest
  // id.
  for (const content of ['First', 'Last']) await as(ana).post(`1.0/athlete/feed/${stream}`, item(content));
  expect((await as(coach).get(path)).body).toMatchObject({ content: 'Last', feed_id: stream });
  // A message exists by now, so this 404 comes from the stranger's lack of access to the stream.
  expect((await as(stranger).get(path)).status).toBe(404);
});
