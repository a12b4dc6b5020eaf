/** @jest-environment ./src/training/journey/environment.ts */
import { getToday } from '@/common/weeks';
import { type App, type Device, openApp } from '@/training/journey/phone';
import { createRandom, type Random } from '@/training/journey/random';
import { seedsUpTo } from '@/training/journey/seeds';
import type { Person, Server } from '@/training/journey/server';
import { end, seconds } from '@/training/journey/time';
import type { StreamComment } from '../api';
import type { Stretch } from './stretch';

declare const server: Server;

const ACTIONS_A_RUN = 150;
const TWO_DAYS_MS = 2 * 86_400_000;

/**
 * One person's phone through a whole walk. `device` and `written` outlast a restart, while `app`
 * and `talk` are replaced by it.
 */
type Phone = {
  person: Person;
  device: Device;
  app: App;
  talk: Talk;
  /** All that was written here, in that order. */
  written: { key: string; parentId?: number }[];
};

/** What somebody wanted to delete: by their own keys, and by the ids that answers go by. */
const deleted = new Set<string | number | undefined | null>();

/** What is shown of the conversation on this phone. It asks for news as an open screen does. */
async function openConversation(streamId: number) {
  // These modules are required at the call, inside `app.run`, and not imported above: an import
  // would be resolved once for the whole file, outside of any app. Just their types come from
  // `typeof import`.
  const conversation: typeof import('./conversation') = require('./conversation');
  const { post }: typeof import('@/core/outbox/post') = require('@/core/outbox/post');
  const { waitingIn }: typeof import('@/core/outbox/outbox') = require('@/core/outbox/outbox');
  const { rowsOf, keyOfRow, waitingAnswersTo }: typeof import('./waiting') = require('./waiting');
  const data: typeof import('@/core/server/serverData') = require('@/core/server/serverData');
  const { getState }: typeof import('@/app/store') = require('@/app/store');
  // biome-ignore lint/suspicious/noExplicitAny: the endpoint is added elsewhere.
  const query = (data.serverData.endpoints as any).conversation;
  const options = { subscriptionOptions: { pollingInterval: 20_000 } };
  // The subscription is not ended here, so the conversation goes on polling every 20 seconds.
  data.serverDataStore.dispatch(query.initiate(streamId, options));
  const known = (): Stretch | undefined => query.select(streamId)(data.serverDataStore.getState()).data;
  const waiting = () => waitingIn(getState().outbox, conversation.lineOf(streamId));
  return {
    ...conversation,
    post,
    known,
    waiting,
    /** The keys of all rows and answers. */
    shown() {
      const messages = known()?.messages ?? [];
      // Answers that wait to be sent hang on a message that is known. They are listed next to
      // those that the server has, so that one which shows as both turns up twice.
      const answers = messages.flatMap((message) => [
        ...message.replies,
        ...waitingAnswersTo(message, waiting()),
      ]);
      return [...rowsOf(messages, waiting()), ...answers].map(keyOfRow);
    },
  };
}

type Talk = Awaited<ReturnType<typeof openConversation>>;

/**
 * Sends through the outbox, as the app does, and returns what the dispatch gives: `act` keeps that
 * as the key of the message.
 */
function write(
  { talk, app }: { talk: Talk; app: App },
  streamId: number,
  content: string,
  parentId?: number,
) {
  const body = { type: 0 as const, content, photo_url: '', photoUrl: '', access_level: 0 as const };
  const call = talk.callFor(streamId, { ...body, parent_feed_item_id: parentId ?? null });
  return app.dispatch(talk.post(talk.lineOf(streamId), 'Message', call));
}

/**
 * What two copies of a message must agree on. Ids, keys and times are left out, while the order of
 * reactions and answers counts.
 */
const textOf = ({ content, authorName, replies, reactions }: StreamComment): unknown => [
  authorName,
  content,
  reactions.map(({ reactionId, authorId }) => [authorId, reactionId]),
  replies.map(textOf),
];

/**
 * Does one random thing on a phone: kinds below 5 write, 5 and 6 react, 7 deletes, and the rest
 * reads an older page. The calls to the server are not awaited, so they can overlap with later
 * actions and with polls.
 */
function act(phone: Phone, streamId: number, random: Random, number: number) {
  const { talk } = phone;
  const messages = talk.known()?.messages ?? [];
  const message = random.oneOf(messages);
  const reply = message && random.isTrue(0.3) ? random.oneOf(message.replies) : undefined;
  const target = reply ?? message;
  // An answer is found through its parent, so its place names both. For a message of its own
  // `parentId` stays undefined.
  const place = { streamId, id: target?.id, parentId: reply && message.id };
  const kind = random.upTo(10);
  // With nothing to act on yet, any kind becomes writing. That is how a conversation gets its
  // first message.
  if (kind < 5 || !target) {
    // Many messages read the same, so mixing them up can be noticed by their keys but not by their
    // texts.
    const content = random.isTrue(0.4) ? 'ok' : `word ${number}`;
    const parentId = message && random.isTrue(0.3) ? message.id : undefined;
    phone.written.push({ key: write(phone, streamId, content, parentId), parentId });
  } else if (kind < 7) {
    // A person who has already reacted takes that reaction back, and otherwise places a new one.
    const own = target.reactions.find(({ authorId }) => authorId === phone.person.session.id);
    talk.react(place, own ? { placedId: own.id } : { reactionId: 1 + random.upTo(6) });
  } else if (kind < 8) {
    if (!target.isAuthor) return;
    // Noted before the call, whether or not it succeeds: the check at the end lets these messages
    // be missing, but does not demand it.
    deleted.add(target.key).add(target.id);
    talk.deleteMessage(place);
  } else talk.readPageBefore(streamId);
}

/**
 * Lets three phones act at random under changing signals, restarts and a lost membership. After
 * each step no phone may show anything twice. At the end each must have delivered what it wrote,
 * in order, and show the same as the server.
 */
async function walk(seed: number) {
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(seed);
  const today = getToday();
  const people = [1, 2, 3].map(() => server.join(false, today));
  const { teamId, streamId } = server.gather(
    people.map(({ session }) => session),
    today,
  );

  // Serves the first start and each restart. Given the same `device`, the new app finds what the
  // old one has stored.
  const open = async (person: Person, device: Device) => {
    const app = await openApp(device, random, person, false);
    return { app, talk: await app.run(() => openConversation(streamId)) };
  };
  const phones: Phone[] = [];
  for (const person of people) {
    const device: Device = new Map();
    phones.push({ person, device, ...(await open(person, device)), written: [] });
  }

  for (let number = 0; number < ACTIONS_A_RUN; number += 1) {
    const phone = random.oneOf(phones);
    if (random.isTrue(0.2)) phone.app.connection.weather = random.oneOf(['fine', 'bad']);
    phone.app.run(() => act(phone, streamId, random, number));
    // Pauses of 0 and 0.1 seconds let calls cross each other, and one of 30 is longer than the
    // polling interval of 20.
    await seconds(random.oneOf([0, 0.1, 1, 5, 30]));
    if (random.isTrue(0.03)) {
      await seconds(1);
      phone.app.kill();
      // The date jumps while the app is closed. This moves the clock without firing the timers in
      // between.
      if (random.isTrue(0.5)) jest.setSystemTime(Date.now() + TWO_DAYS_MS);
      Object.assign(phone, await open(phone.person, phone.device));
    }
    // The third person is out for the remaining 49 steps, but their phone goes on acting, so what
    // it sends may be refused.
    if (number === 100) server.leave(phones[2].person.session, teamId);
    for (const { talk } of phones) {
      const shown = talk.shown();
      // A set drops duplicates: three rows with two different keys would give 3 against 2.
      expect(shown).toHaveLength(new Set(shown).size);
    }
  }

  for (const { app } of phones) app.connection.weather = 'fine';
  // Time for the outboxes to empty, and for 15 polls.
  await seconds(300);
  // Comes after the wait, so that what was sent from outside the team has met its answer by then.
  // The reading below uses this person's own session and needs them back in.
  server.rejoin(phones[2].person.session, teamId);
  for (const { app, person, talk, written } of phones) {
    const list = await readAll(person, streamId);
    // Answers are mixed in with messages, and sorting by id gives the order in which the server
    // took them. Entries without a key drop out. The comparison below counts on the rest being
    // this person's own.
    const keys = [...list, ...list.flatMap(({ replies }) => replies)]
      .sort((one, other) => one.id - other.id)
      .flatMap(({ key }) => key ?? []);
    const arrived = new Set(keys);
    const refused = new Set(talk.waiting().map(({ key, refusal }) => refusal && key));
    // A message may be missing if it was refused, if it was to be deleted, or if the message it
    // answers was.
    const isMissing = ({ key, parentId }: (typeof written)[number]) =>
      !arrived.has(key) && (refused.has(key) || deleted.has(key) || deleted.has(parentId));
    // All else has arrived once, in the order in which it was written.
    expect(written.filter((one) => !isMissing(one)).map(({ key }) => key)).toEqual(keys);

    // What was read further back may have changed since.
    const ids = list.map(({ id }) => id);
    // Every 50th id. With 120 messages the pages are read before `ids[0] + 1`, `ids[49]`,
    // `ids[99]` and `ids[119]`. The 1 is added because a page leaves out the id that it is asked
    // for.
    const ends = ids.filter((_, index) => index % 50 === 49);
    for (const before of [ids[0] + 1, ...ends, ids.at(-1)])
      await end(app.run(() => talk.readPageBefore(streamId, before)));
    expect(talk.known()?.messages.map(textOf)).toEqual(list.map(textOf));
  }
}

/** The plain list: what the server has. */
async function readAll({ session }: Person, streamId: number) {
  // Asks the server directly, past the phone and its stored data. It stops at an empty page and
  // not at a short one, so it needs no idea of how long a full page is.
  const list: StreamComment[] = [];
  for (;;) {
    const { text } = await server.call({
      method: 'GET',
      path: `/v5/messaging/streams/${streamId}/comments?lastCommentId=${list.at(-1)?.id ?? ''}`,
      headers: { 'Session-Token': session.session_id },
      time: Date.now(),
    });
    const page: StreamComment[] = JSON.parse(text);
    if (page.length === 0) return list;
    list.push(...page);
  }
}

// The phones of one walk have nothing to do with the next.
afterEach(() => jest.clearAllTimers());

test.each(seedsUpTo(4))('three people talk, and all is where it belongs (JOURNEY_SEED=%s)', async (seed) => {
  await walk(seed);
});

test('a start without a signal shows what was sent and deleted before, also what went out unseen', async () => {
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(1);
  const person = server.join(false, getToday());
  const { streamId } = server.gather([person.session], getToday());
  const device: Device = new Map();
  const start = async (weather: 'fine' | 'none') => {
    const app = await openApp(device, random, person, false);
    app.connection.weather = weather;
    return app;
  };
  const open = async (app: App) => {
    const phone = { app, talk: await app.run(() => openConversation(streamId)) };
    await seconds(60);
    return phone;
  };
  const shown = ({ talk }: { talk: Talk }) =>
    talk.known()?.messages.map(({ content, replies }) => [content, ...replies.map((reply) => reply.content)]);

  let phone = await open(await start('fine'));
  for (const text of ['Who is in?', 'Sorry, wrong team']) write(phone, streamId, text);
  await seconds(60);
  // The newest stands first, so the message that was sent last is the wrong one.
  const [wrong, question] = phone.talk.known()?.messages ?? [];
  await end(phone.app.run(() => phone.talk.deleteMessage({ streamId, id: wrong.id })));
  phone.app.connection.weather = 'none';
  // Without a signal both messages stay in the outbox, and the app is killed with them still
  // there.
  write(phone, streamId, 'I am', question.id);
  write(phone, streamId, 'At five');
  await seconds(60);
  phone.app.kill();

  // It goes out while the conversation is closed.
  const closed = await start('fine');
  // `openConversation` is not called in this app. The replies therefore find no loaded
  // conversation and can change just the copy that the device keeps.
  await seconds(60);
  expect(closed.getState().outbox).toEqual({});
  closed.kill();

  // With no signal, whatever shows here comes from the device.
  phone = await open(await start('none'));
  expect(shown(phone)).toEqual([['At five'], ['Who is in?', 'I am']]);
});

test('the very first message leaves the other phone, too, once it is deleted', async () => {
  jest.setSystemTime(new Date(2026, 2, 11, 12));
  const random = createRandom(1);
  const people = [1, 2].map(() => server.join(false, getToday()));
  const sessions = people.map(({ session }) => session);
  const { streamId } = server.gather(sessions, getToday());
  const phones: { app: App; talk: Talk }[] = [];
  for (const person of people) {
    const app = await openApp(new Map(), random, person, false);
    phones.push({ app, talk: await app.run(() => openConversation(streamId)) });
  }
  const [author, reader] = phones;
  const read = () => reader.talk.known()?.messages.map(({ content }) => content);
  for (const text of ['Sorry, wrong team', 'Who is in?']) write(author, streamId, text);
  await seconds(60);
  expect(read()).toEqual(['Who is in?', 'Sorry, wrong team']);
  // Skips the newest and takes the second of two, the oldest in the conversation.
  const [, { id }] = author.talk.known()?.messages ?? [];
  // The reader's phone loses its signal before it asks again.
  reader.app.connection.weather = 'none';
  await end(author.app.run(() => author.talk.deleteMessage({ streamId, id })));
  write(author, streamId, 'At five');
  await seconds(60);
  reader.app.connection.weather = 'fine';
  await seconds(60);
  // The new page has two messages, fewer than the 10 of a full one, so its `from` is 0 and it
  // speaks for everything down to the start. Had it ended at the id of its oldest message, the
  // deleted one would lie below it and stay.
  expect(read()).toEqual(['At five', 'Who is in?']);
});
