/*
 * Runs the outbox with the real store against a fake server. Calls are posted to a named line, and
 * the tests follow them through lost answers, refusals and a change of user. The store is shared
 * by all tests, so each one starts with a new sign-in and an emptied outbox.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { signIn, signOut } from '@/core/user/authStore';
import { waitingIn } from './outbox';
import { onArrival, post, postAgain, removePosted, sendOutbox } from './post';

jest.mock('../logger');

const server = fakeServer();
const { dispatch } = getStore();

const CALL = 'POST v5/letters';
const write = (text: string, line = 'a') =>
  dispatch(post(line, 'Letter', { path: 'v5/letters', method: 'POST', body: { text } }));
const sent = () => server.callsOf(CALL).map(({ body }) => JSON.parse(body ?? '{}').text);
/**
 * Gives pairs of body and refusal reason; the reason is undefined for a call that is merely
 * waiting.
 */
const waiting = (line = 'a') =>
  waitingIn(getState().outbox, line).map(({ call, refusal }) => [call.body, refusal?.reason]);

beforeAll(() => AppReady.getInstance().ready());

beforeEach(() => {
  server.reset();
  signIn({ id: 12, session_id: 'token' });
  for (const key of Object.keys(getState().outbox)) dispatch(removePosted(key));
});

test('what has no answer waits, and goes out in the order in which it was written, each under its own key', async () => {
  const keys: (string | null)[] = [];
  const { fetch } = globalThis;
  // The key travels in a request header, so fetch is wrapped to record it and then passes the call
  // on.
  globalThis.fetch = (address, options) => {
    if (options?.method === 'POST') keys.push(new Headers(options.headers).get('Idempotency-Key'));
    return fetch(address, options);
  };
  // The first attempt gets no answer, the second a 502, and later ones succeed.
  server.answer(CALL, { isLost: true }, { status: 502, body: {} }, { body: { id: 1 } });
  const arrived: object[] = [];
  const stop = onArrival((_, reply) => arrived.push(reply));
  for (const text of ['ok', 'ok', 'good']) write(text);
  await waitFor(() => expect(sent()).toEqual(['ok']));
  expect(waiting()).toHaveLength(3);
  await dispatch(sendOutbox());
  // A 502 counts as no answer, so all three letters still wait, and the two behind the first have
  // not been tried.
  expect(waiting()).toHaveLength(3);
  await dispatch(sendOutbox());
  stop();
  globalThis.fetch = fetch;

  // The first letter goes out three times, then the second "ok" and "good" once each.
  expect(sent()).toEqual(['ok', 'ok', 'ok', 'ok', 'good']);
  // The three attempts at the first letter share one key, while the second letter has its own
  // despite the same text: five calls, three keys.
  expect(new Set(keys.slice(0, 3)).size).toBe(1);
  expect(new Set(keys).size).toBe(3);
  expect(waiting()).toEqual([]);
  expect(arrived).toHaveLength(3);
});

test('what is refused stays with its reason, holds up nothing, and is sent again or removed by its author', async () => {
  server.answer(CALL, { status: 400, body: { status: 400, message: 'Too long' } }, { body: {} });
  const key = write('much too long');
  write('short');
  await waitFor(() => expect(waiting()).toEqual([[{ text: 'much too long' }, 'refused']]));
  expect(sent()).toEqual(['much too long', 'short']);
  expect(getState().userFeedback).toMatchObject({ title: 'Letter Not Sent', message: 'Too long' });

  // A refused letter is sent again only when its author says so.
  await dispatch(sendOutbox());
  // Still the two calls from before: sending the outbox passes over the refused letter.
  expect(sent()).toHaveLength(2);
  dispatch(postAgain(key));
  await waitFor(() => expect(waiting()).toEqual([]));
  expect(sent()).toHaveLength(3);
});

test('a choice that is refused is told, and leaves nothing behind', async () => {
  server.answer(CALL, { status: 400, body: { status: 400, message: 'Too heavy' } });
  dispatch(post('a', 'Working Max', { path: 'v5/letters', method: 'POST', body: {} }, { isChoice: true }));
  // With isChoice a refused call is dropped instead of kept with its reason, yet the user still
  // gets the message.
  await waitFor(() => expect(getState().outbox).toEqual({}));
  expect(getState().userFeedback).toMatchObject({ title: 'Working Max Not Sent', message: 'Too heavy' });
});

test('a slow line holds up no other, and what a user has written goes out for nobody else', async () => {
  // The first answer is held back until resolve is called, which keeps line "a" busy while line
  // "b" finishes.
  const { promise, resolve } = Promise.withResolvers<void>();
  server.answer(CALL, { after: promise, body: { id: 1 } }, { body: { id: 2 } });
  const arrived: object[] = [];
  const stop = onArrival((_, reply) => arrived.push(reply));
  write('slow');
  write('quick', 'b');
  await waitFor(() => expect(waiting('b')).toEqual([]));

  signOut();
  signIn({ id: 13, session_id: 'of another' });
  // The slow answer comes only now, when another user is signed in.
  resolve();
  await waitFor(() => expect(getState().outbox).toEqual({}));
  await dispatch(sendOutbox());
  stop();
  expect(server.callsOf(CALL).filter(({ token }) => token === 'of another')).toEqual([]);
  // Only the quick letter's reply was handed on; the late one, with id 1, reaches no listener.
  expect(arrived).toEqual([{ id: 2 }]);
});
