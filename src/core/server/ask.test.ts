/*
 * Runs `ask` against a fake server. The tests cover three things: that every outcome comes as data
 * or as an error with a reason, that an answer does not cross from one user to the next, and which
 * calls share an idempotency key.
 */
import { fakeServer } from '@/app/fakeServer';
import { signIn, signOut } from '@/core/user/authStore';
import { ask } from './ask';

jest.mock('@/core/logger');

const server = fakeServer();
const PATH = 'v5/somewhere';
const CALL = `POST ${PATH}`;

beforeEach(() => {
  server.reset();
  // Needed before each test: one of them ends with user 13 signed in.
  signIn({ id: 12, session_id: 'token' });
});

// Each row has a name, what the server answers and what `ask` makes of it. Two rows answer 404:
// only the one without the empty list means that the record is gone.
test.each([
  ['data', { body: { id: 7 } }, { data: { id: 7 } }],
  ['a list', { body: [] }, { data: [] }],
  ['a deleted record', { status: 404 }, { error: { reason: 'gone' } }],
  [
    'a refused field',
    { status: 400, body: [{ email: 'Already taken' }] },
    {
      error: {
        reason: 'refused',
        status: 400,
        message: 'Already taken',
        fields: { email: 'Already taken' },
      },
    },
  ],
  ['a failure of the server', { status: 500 }, { error: { reason: 'refused', status: 500 } }],
  ['a slow gateway', { status: 504, body: { message: 'Timed out' } }, { error: { reason: 'outage' } }],
  ['a gateway that knows no such path', { status: 404, body: [] }, { error: { reason: 'outage' } }],
  ['the login page of a wireless network', { body: 'Welcome!' }, { error: { reason: 'outage' } }],
  ['maintenance', { status: 503 }, { error: { reason: 'maintenance' } }],
  ['no connection', { isLost: true }, { error: { reason: 'offline' } }],
])('%s comes in the one form', async (_, answer, expected) => {
  // A good answer first, to end the maintenance of the case before.
  server.answer('GET v5/before', { body: {} });
  await ask('v5/before');
  server.answer(CALL, answer);
  expect(await ask(PATH, { method: 'POST', body: {} })).toEqual(expected);
});

test.each([
  ['an answer', { body: { secret: true } }],
  ['a lost connection', { isLost: true }],
])('%s for a user who has signed out is nothing to the next one', async (_, outcome) => {
  // Holds the answer back until `resolve`, so that the change of user falls between the call and
  // its outcome.
  const { promise, resolve } = Promise.withResolvers<void>();
  server.answer(CALL, { after: promise, ...outcome });
  const answer = ask(PATH, { method: 'POST' });
  signOut();
  signIn({ id: 13, session_id: 'of another' });
  resolve();
  expect(await answer).toEqual({ error: { reason: 'signedOut' } });
});

test('a creation is repeated under its key until the server has done it, and what is asked for meanwhile is another', async () => {
  const keys: (string | undefined)[] = [];
  const { fetch } = globalThis;
  // Notes the key of each call in the order of sending, then passes the call on to the fake
  // server.
  globalThis.fetch = (address, options) => {
    keys.push(new Headers(options?.headers).get('Idempotency-Key') ?? undefined);
    return fetch(address, options);
  };
  const create = (title: string) => ask(PATH, { method: 'POST', body: { title }, creates: true });
  server.answer(CALL, { isLost: true }, { status: 502, body: {} }, { body: {} });
  // One after the other, since a key is reused only once its call has failed. The first three
  // calls share a key: lost, refused with 502, then done. The fourth "A" is a new wish with a new
  // key, and "B" differs in its body.
  for (const title of ['A', 'A', 'A', 'A', 'B']) await create(title);
  const [lost, refused, repeated, another, other] = keys;
  expect([refused, repeated]).toEqual([lost, lost]);
  expect(new Set([lost, another, other]).size).toBe(3);

  keys.length = 0;
  server.answer(CALL, { isLost: true }, { isLost: true }, { body: {} });
  // Both start before either has failed, so they get two keys, and both failures are remembered.
  // The next two calls take up these keys in the same order; the third finds none left and gets a
  // new one.
  await Promise.all([create('A'), create('A')]);
  for (let call = 0; call < 3; call += 1) await create('A');
  const [first, second, ...later] = keys;
  expect(new Set([first, second, later[2]]).size).toBe(3);
  expect(later.slice(0, 2)).toEqual([first, second]);
  globalThis.fetch = fetch;
});
