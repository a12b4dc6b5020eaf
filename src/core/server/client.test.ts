/*
 * Tests `callServer` with a mocked `fetch`, along with the session store and the request store,
 * which calls both read and change. `answer` sets what all later calls get, until it is called
 * again. Both stores are shared by all the tests, so each test starts signed in and connected.
 * Uploads are sent by `XMLHttpRequest`, which the tests concerned stub on its prototype.
 */
import { AUTH_ACTIONS, getAuthState, getAuthStore } from '@/core/user/authStore';
import { ask } from './ask';
import { authenticateVX } from './authenticate';
import { PROD_API } from './builtInEnvironments';
import { callServer, isGood, urlFormatter } from './client';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';
import { upload } from './upload';

const PHOTO = { uri: 'blob:1', mimeType: 'image/png' };

const fetchMock = jest.fn();
globalThis.fetch = fetchMock;

/**
 * Makes a new `Response` for each call, because a body can be read only once.
 */
const answer = (status: number, body = '{}') =>
  fetchMock.mockImplementation(async () => new Response(body, { status }));
const headersOf = (call: number) => fetchMock.mock.calls[call][1].headers;
const signIn = (token: string) =>
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: { id: 12, session_id: token } });

beforeEach(() => {
  // Drops the answer along with the recorded calls. Each test therefore sets its own answer, and
  // `headersOf(0)` means the first call of that test.
  fetchMock.mockReset();
  getRequestStore().dispatch({ type: ACTIONS.CONNECTED });
  signIn('token');
});

// The last two columns are `hasHttpError` and what `isGood` says. They are not opposites: a 200
// with `status` 400 in its body has no HTTP error, yet is not good.
test.each([
  ['a list', 200, '[]', [], false, true],
  ['an object', 200, '{"id":1}', { id: 1 }, false, true],
  ['a good status in the body', 200, '{"status":200}', { status: 200 }, false, true],
  ['a bad status in the body alone', 200, '{"status":400}', { status: 400 }, false, false],
  ['a refusal', 404, '{"status":404}', { status: 404 }, true, false],
  ['refused fields', 400, '[{"email":"taken"}]', [{ email: 'taken' }], true, false],
])('a reply with %s', async (_, status, body, expected, hasHttpError, good) => {
  answer(status, body);
  const reply = await callServer<object>('v5/users');
  expect(reply).toEqual(expected);
  expect(reply?.hasHttpError).toBe(hasHttpError);
  // The mark can be read from the reply, but a copy of the reply does not carry it. Callers can
  // thus pass the data on without an extra field.
  expect({ ...reply }).not.toHaveProperty('hasHttpError');
  expect(isGood(reply)).toBe(good);
});

// Two of these rows have status 200 and still are not good: `true` is valid JSON but no object,
// and an empty body gets a text in place of its own.
test.each([
  [500, '<html>', '<html>'],
  [200, '', 'Unknown Error'],
  [200, 'true', 'true'],
])(
  'a reply without a JSON object (%i, "%s") comes with its text, and is not good',
  async (status, body, text) => {
    answer(status, body);
    const reply = await callServer('v5/users');
    expect(reply).toMatchObject({ status, errorText: text, hasHttpError: status !== 200 });
    expect(isGood(reply)).toBe(false);
  },
);

test('headers tell the session, the version and what is sent; addresses drop one slash', async () => {
  answer(200);
  await callServer('/v5/users');
  await callServer('v5/users', { method: 'PUT', body: '{}' });
  // A content type given by the caller wins over the JSON one.
  await callServer('v5/users', { method: 'PUT', headers: { 'Content-Type': 'text/plain' } });
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
  // Only one of the two slashes goes, so the address keeps the other after the one that ends
  // `PROD_API.api`.
  await callServer('//v5/users');

  const common = { 'Session-Token': 'token', 'X-Mobile-App-Version': '1.0.0' };
  expect(headersOf(0)).toEqual(common);
  expect(headersOf(1)).toEqual({ ...common, 'Content-Type': 'application/json' });
  expect(headersOf(2)).toEqual({ ...common, 'Content-Type': 'text/plain' });
  expect(headersOf(3)).not.toHaveProperty('Session-Token');
  expect(fetchMock.mock.calls.map(([address]) => address)).toEqual([
    `${PROD_API.api}v5/users`,
    `${PROD_API.api}v5/users`,
    `${PROD_API.api}v5/users`,
    `${PROD_API.api}/v5/users`,
  ]);
});

test('maintenance starts with a 503 and ends with the next other answer; a good one proves the connection', async () => {
  answer(503);
  // The rejection is a plain string and no `Error`, so `toThrow` would not fit.
  await expect(callServer('v5/users')).rejects.toBe('Maintenance Mode Detected');
  expect(getRequestState().maintenanceMode).toBe(true);
  answer(404);
  await callServer('public/v5/features', { isOpen: true });
  expect(getRequestState().maintenanceMode).toBe(false);

  getRequestStore().dispatch({ type: ACTIONS.DISCONNECTED });
  // Still answered with 404: that was enough to end maintenance, but it does not prove the
  // connection.
  await callServer('v5/users');
  expect(getRequestState().connectivity).toBe(false);
  answer(200);
  await callServer('v5/users');
  expect(getRequestState().connectivity).toBe(true);

  // Sent before the connection was lost, so even its good answer does not show that the connection
  // is back.
  const underWay = callServer('v5/users');
  getRequestStore().dispatch({ type: ACTIONS.DISCONNECTED });
  await underWay;
  expect(getRequestState().connectivity).toBe(false);

  // Sent in one outage, answered in the next.
  const late = callServer('v5/users');
  // Connectivity is false both when the call is sent and when it is answered. Comparing these two
  // values would take the answer for proof, so the change in between has to count too.
  getRequestStore().dispatch({ type: ACTIONS.CONNECTED });
  getRequestStore().dispatch({ type: ACTIONS.DISCONNECTED });
  await late;
  expect(getRequestState().connectivity).toBe(false);
});

test('a call that hangs ends after half a minute, a login too', async () => {
  jest.useFakeTimers();
  // Never answers and rejects only when its signal is aborted, so both calls can end only by the
  // client's own time limit.
  fetchMock.mockImplementation(
    (_address, { signal }: { signal: AbortSignal }) =>
      new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(signal.reason))),
  );
  const log = jest.spyOn(console, 'error').mockImplementation();
  const call = callServer('v5/users');
  const login = authenticateVX('sam@example.com', 'right');
  // Nothing is awaited before this, so the time limit has to start in the same turn as the call.
  jest.advanceTimersByTime(30_000);
  jest.useRealTimers();
  await expect(call).rejects.toThrow();
  // `callServer` rejects, while `ask`, by which the login goes, turns the rejection into a
  // failure.
  expect(await login).toEqual({ error: { reason: 'offline' } });
  log.mockRestore();
});

test('what one user asked for does not reach the next', async () => {
  fetchMock.mockImplementation(async () => {
    // The next user signs in while the call is under way, just before the reply.
    signIn('token of the next');
    return new Response('[{"id":1}]');
  });
  // The list is dropped although it came with a 200. `ask` reads this undefined as `signedOut`.
  expect(await callServer('v5/athletes')).toBeUndefined();

  fetchMock.mockImplementation(async () => new Response('photo'));
  // A `function` and no arrow, because `this` has to be the request that is being sent.
  const send = jest.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (
    this: XMLHttpRequest,
  ) {
    // Both are read-only on a request, so they are defined on the object instead of assigned.
    Object.defineProperties(this, {
      status: { value: 200 },
      responseText: { value: '{"fullPath":"1.jpg"}' },
    });
    signIn('token of the one after');
    this.onload?.(new ProgressEvent('load'));
  });
  expect(await upload('v5/users/12/profileImage', PHOTO)).toEqual({ error: { reason: 'signedOut' } });
  send.mockRestore();
});

describe('a 403', () => {
  test('of the server signs out whoever sent the call', async () => {
    // A page in place of JSON does not count as the server's word, so the session stays.
    answer(403, '<html>Blocked by your gym</html>');
    expect(await callServer('v5/users')).toMatchObject({ hasHttpError: true });
    expect(getAuthState().session).not.toBeNull();
    answer(403, '{"status":403}');
    expect(await callServer('v5/users')).toBeUndefined();
    expect(getAuthState()).toMatchObject({ session: null, wasForcedOut: true });
  });

  test('says nothing about a later session, nor about a call without one', async () => {
    // The newer session begins before the 403 for the older one arrives, and must outlast it.
    fetchMock.mockImplementation(async () => {
      signIn('newer token');
      return new Response('{"status":403}', { status: 403 });
    });
    expect(await callServer('v5/users')).toBeUndefined();
    expect(getAuthState().session?.session_id).toBe('newer token');

    getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
    answer(403, '{"status":403}');
    await callServer('v5/telemetry/track');
    expect(await callServer('resetPassword', { isOpen: true })).toEqual({ status: 403 });
    // The test before left this true. Neither the late 403 nor those without a session may set it
    // again.
    expect(getAuthState().wasForcedOut).toBe(false);
  });
});

test('the log names calls that got no answer, but neither users nor secrets', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  fetchMock.mockRejectedValue(new TypeError('Failed to fetch'));
  // The user name is in the query, the secret once in the path and once in the body. `ask` cuts
  // the first two calls down to `sendPasswordReset` and `verifyPasswordReset/` for the log, and
  // bodies are not logged.
  await ask('sendPasswordReset?username=samr', { method: 'POST', isOpen: true });
  await ask('verifyPasswordReset/s3cret', { isOpen: true });
  await ask('public/v5/users/account/resetPassword', { method: 'POST', body: { s: 's3cret' }, isOpen: true });
  const lines = warn.mock.calls.map((words) => words.join(' '));
  warn.mockRestore();
  expect(lines).toHaveLength(3);
  expect(lines[0]).toContain('sendPasswordReset');
  expect(lines.join()).not.toMatch(/samr|s3cret/);
});

test('a local build sends everything to its own server, uploads too', async () => {
  // Set long after the import of the client, so the variable has to be read when an address is
  // built.
  process.env.EXPO_PUBLIC_ENV = 'LOCAL';
  // Stops the upload as soon as its address is known. `upload` must not reject on this, or the
  // test would end before the check.
  const open = jest.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(() => {
    throw new Error('Far enough');
  });
  fetchMock.mockImplementation(async () => new Response('photo'));
  expect(urlFormatter('auth')).toBe('http://localhost/auth');
  await upload('v5/users/12/profileImage', PHOTO);
  expect(open).toHaveBeenCalledWith('POST', 'http://localhost/v5/users/12/profileImage');
  open.mockRestore();
  // Deleted and not set to undefined, which Node would store as the text "undefined".
  delete process.env.EXPO_PUBLIC_ENV;
});
