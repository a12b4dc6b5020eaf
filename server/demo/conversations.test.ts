/*
 * Checks through the server's replies that the demo world has enough to show: notifications in
 * every state, read and unread conversations, and calendars that run low. One world is built while
 * the server is set up, and all tests share it, reading as the coach or as sam. The exact counts
 * depend on the demo's content and have to move with it.
 */
import type { MessageStream, StreamComment, StreamsReply } from '@/messaging/api';
import { readBody } from '@/messaging/messageBody';
import type { LowProgrammingEntry, NotificationItem } from '@/notifications/api';
import { testServer } from '../testing.ts';
import { addDemoWorld, type World } from './world.ts';

const worlds: World[] = [];
const { as } = testServer((db) => {
  worlds.push(addDemoWorld(db, ''));
});
/**
 * Read while the module loads, so testServer has to run its callback before it returns.
 */
const [{ people, today }] = worlds;

test('the coach and sam have been told of everything that one can be told of, and it is still there', async () => {
  const kinds = new Set<number>();
  const gone: string[] = [];
  for (const person of [people.coach, people.sam]) {
    const { get } = as(person);
    const list: NotificationItem[] = (await get('v5/notifications')).body;
    // Three states have to occur for each person: not viewed, viewed but not read, and read.
    expect(list.some(({ timestampViewed }) => !timestampViewed)).toBe(true);
    expect(list.some(({ timestampViewed, timestampRead }) => timestampViewed && !timestampRead)).toBe(true);
    expect(list.some(({ timestampRead }) => timestampRead)).toBe(true);
    const times = list.map(({ notificationEvent }) => notificationEvent.timestampCreated);
    // Newest first. toSorted leaves the list itself alone, so this compares the server's order
    // with a sorted copy.
    expect(times).toEqual(times.toSorted((one, other) => other - one));
    for (const { id, notificationEvent } of list) {
      kinds.add(notificationEvent.notificationEventEnum);
      const { programWorkoutId, savedWorkoutId } = notificationEvent.metadata;
      if (!programWorkoutId && !savedWorkoutId) continue;
      const { status } = await get(`v5/notifications/${id}/sessionDate`);
      if (status !== 200) gone.push(notificationEvent.body);
    }
  }
  expect(kinds.size).toBe(24);
  // Exactly one notification may lead to a session that cannot be found. A second one, even with
  // the same text, would fail here.
  expect(gone).toEqual(['Beach Day']);
});

test('the coach has a dozen conversations, some unread, and people without any', async () => {
  const { get } = as(people.coach);
  const streams: StreamsReply = (await get('v5/messaging/streams')).body;
  const all: MessageStream[] = Object.values(streams).flat();
  const active = all.filter(({ lastActivity }) => lastActivity);
  // A stream that was never viewed counts as viewed at 0, so any activity makes it unread.
  const unread = active.filter(
    ({ lastActivity, lastViewed = 0 }) => lastViewed < (lastActivity?.timestamp ?? 0),
  );
  expect(active).toHaveLength(12);
  expect(unread.length).toBeGreaterThan(2);
  expect(unread.length).toBeLessThan(12);
  expect(all.length).toBeGreaterThan(12);

  const varsity = streams.teams.find(({ title }) => title === 'Varsity');
  const messages: StreamComment[] = [];
  // Each round names the last comment gathered so far. The push runs only after a page with
  // content, since an empty page leaves the loop first.
  for (let page: StreamComment[]; ; messages.push(...page)) {
    const last = messages.at(-1)?.id ?? '';
    page = (await get(`v5/messaging/streams/${varsity?.id}/comments?lastCommentId=${last}`)).body;
    if (page.length === 0) break;
  }
  expect(messages).toHaveLength(120);
  expect(messages.filter(({ content }) => readBody(content).gif)).toHaveLength(3);
  expect(messages.filter(({ imageUrl }) => imageUrl)).toHaveLength(3);
  expect(messages.some(({ replies, reactions }) => replies.length === 4 && reactions.length === 3)).toBe(
    true,
  );
});

test('the coach has to plan for some, with and without a warning', async () => {
  const { body }: { body: LowProgrammingEntry[] } = await as(people.coach).get(
    `v5/lowProgramming/teams?dateToday=${today}`,
  );
  const of = (isForTeam: boolean) =>
    body.filter(({ isTeam }) => isTeam === isForTeam).map(({ hasWarningStatus }) => hasWarningStatus);
  // Teams need both values among them, in any order; for single athletes one warning is enough.
  expect(of(true)).toEqual(expect.arrayContaining([true, false]));
  expect(of(false)).toContain(true);
});
