/*
 * Sends calls to the server and checks what the common frame around every handler does with them:
 * who may call, how refused input and faults are answered, in which order calls run, and when a
 * repeat gets a kept answer. `setUp` gives a test a server, the account ann and a session for her.
 * Calls mostly go in through `inject`; the tests in which a body arrives in pieces or a connection
 * breaks listen on a real port instead. Many expectations rest on the frame's order: maintenance
 * and the place in line come before the body is read, the session check before the schema, the
 * transaction last.
 */
import { request } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import fastify from 'fastify';
import { answerError, frameCalls } from './frame.ts';
import { createAccount } from './rules/accounts.ts';
import { now } from './rules/dates.ts';
import { Refusal } from './rules/errors.ts';
import { endSessions, startSession } from './rules/sessions.ts';
import { testServer } from './testing.ts';

function setUp() {
  const server = testServer();
  const ann = createAccount(server.db, { username: 'ann', email: 'ann@example.com' });
  const { session_id } = startSession(server.db, ann);
  return { ...server, ann, session_id };
}

test('a call needs a living session, except the open ones', async () => {
  const { app, db, ann, session_id } = setUp();
  const statusOf = async (path: string, token?: string, method: 'GET' | 'DELETE' = 'GET') => {
    const headers = token === undefined ? {} : { 'session-token': token };
    return (await app.inject({ method, url: path, headers })).statusCode;
  };
  const own = `/v5/users/${ann}`;

  // The frame answers 401 when there is no token at all and 403 when there is one that leads to no
  // user. `tokenOf` turns the four empty values below into null, while "unknown" is looked up and
  // not found.
  expect(await statusOf(own, session_id)).toBe(200);
  // The app writes its missing token as a text.
  for (const none of [undefined, '', 'undefined', 'null']) expect(await statusOf(own, none)).toBe(401);
  expect(await statusOf(own, 'unknown')).toBe(403);

  endSessions(db, ann);
  expect(await statusOf(own, session_id)).toBe(403);
  // Both calls bring the session that was ended above. On an open route it only leaves the call
  // without a visitor, so they still succeed.
  expect(await statusOf('/public/v5/features', session_id)).toBe(200);
  expect(await statusOf('/v5/userPushTokens?onesignalPlayerId=a', session_id, 'DELETE')).toBe(200);

  // `endSessions` ended the first session, so a new one is needed to show that disabling the
  // account is enough for a 403.
  const later = startSession(db, ann).session_id;
  db.update('user', ann, { disabled_at: now() });
  expect(await statusOf(own, later)).toBe(403);
});

// Each row is method, path, body and expected status, with ":id" standing for ann's own id. "12a"
// fails the schema and gives 400, while "1" fits it and gets 404 from the rule that looks the
// record up. The PUT rows differ only in the body: text that is cut short, a field that isn't
// accepted and a null each give 400.
test.each([
  ['GET', '/v5/users/:id/', undefined, 200],
  ['GET', '/V5/users/:id', undefined, 404],
  ['GET', '/v5/nothing', undefined, 404],
  ['GET', '/v5/users/12a', undefined, 400],
  ['GET', '/v5/users/1', undefined, 404], // somebody else
  ['PUT', '/v5/users/:id', '', 200], // sent as JSON, but empty
  ['PUT', '/v5/users/:id', '{"use_metric":', 400],
  ['PUT', '/v5/users/:id', '{"roles":["ADMIN"]}', 400],
  ['PUT', '/v5/users/:id', '{"use_metric":null}', 400],
  ['OPTIONS', '/v5/users/:id', undefined, 200],
] as const)('%s %s with the body %j answers %i', async (method, path, payload, status) => {
  const { app, ann, session_id } = setUp();
  // The content type depends on `undefined`, not on an empty text, so the row with '' still
  // announces JSON. The frame's own parser turns that body into `{}`.
  const reply = await app.inject({
    method,
    url: path.replace(':id', String(ann)),
    headers: {
      'session-token': session_id,
      ...(payload !== undefined && { 'content-type': 'application/json' }),
    },
    payload,
  });
  expect(reply.statusCode).toBe(status);
  // An error repeats its status in the body; a successful answer has no such field.
  expect(reply.json().status).toBe(status === 200 ? undefined : status);
  expect(reply.headers).toMatchObject({ 'access-control-allow-origin': '*' });
  expect(reply.headers.etag).toBeUndefined();
});

test('refused input names the field and what is wrong with it', async () => {
  const { as, ann } = setUp();
  const user = as(ann);
  // `problemOf` builds each text from the first schema error. For `{ info: { city: 5 } }` the path
  // "/info/city" becomes "info.city"; for `[]` the path is empty, so the message says "The body"
  // instead. The calls run one after another, so the messages keep this order.
  const problems = [
    await user.put(`v5/users/${ann}`, { roles: ['ADMIN'] }),
    await user.put(`v5/users/${ann}`, []),
    await user.put('1.0/user/userInfo', { info: { city: 5 } }),
    await user.put('1.0/user/email', {}),
    await user.get('v5/users/me'),
  ].map(({ body }) => body.message);
  expect(problems).toEqual([
    'roles is not accepted here',
    'The body must be object',
    'info.city must be string',
    'newEmail is missing',
    'id must be integer',
  ]);
  // A form shows it under its field.
  expect((await user.post('v5/parentGuardianConsent/send', {})).body).toEqual([
    { parentGuardianEmail: 'This is missing' },
  ]);
});

test('in maintenance every call is refused with 503, and the browser may still ask whether it can call', async () => {
  const { app, as, ann, switches } = setUp();
  switches.maintenance = true;
  expect(await as(ann).get(`v5/users/${ann}`)).toMatchObject({ status: 503, body: { status: 503 } });
  // The switch is read before the session and the body, so even a login gets 503.
  expect(await as(null).post('auth', { email: 'a', password: 'b' })).toMatchObject({ status: 503 });
  // If this were refused too, a browser on another origin would block the real call and its page
  // could never read the 503.
  expect((await app.inject({ method: 'OPTIONS', url: '/auth' })).statusCode).toBe(200);
  switches.maintenance = false;
  expect((await as(ann).get(`v5/users/${ann}`)).status).toBe(200);
});

test('a fault of the server is answered without its details', async () => {
  const { db, as, ann } = setUp();
  const log = jest.spyOn(console, 'error').mockImplementation();
  // Without its table the handler fails with a database error, which is no `Refusal` and so ends
  // as a 500.
  db.run`ALTER TABLE feedback RENAME TO lost`;
  const reply = await as(ann).post('2.0/feedback', { body: 'Hello' });
  expect(reply.status).toBe(500);
  expect(JSON.stringify(reply.body)).not.toMatch(/feedback|sql|\.ts/i);
  expect(log).toHaveBeenCalled();
  log.mockRestore();
});

test('calls of one person are handled in the order of their arrival, whatever their size', async () => {
  const { app, ann, session_id } = setUp();
  await app.listen({ port: 0 });
  const { port } = app.server.address() as AddressInfo;
  // Leaves the request open, so that the test decides when its body is complete. Both calls carry
  // the same session, which puts them in the same line.
  const call = (method: string) => {
    const headers = { 'session-token': session_id, 'content-type': 'application/json' };
    const sent = request({ port, path: `/v5/users/${ann}`, method, headers });
    const answer = new Promise<{ use_metric: boolean | number }>((resolve) => {
      sent.on('response', async (reply) => resolve(JSON.parse((await reply.toArray()).join(''))));
    });
    return { sent, answer };
  };

  const change = call('PUT');
  // The headers leave with this first piece. The server gives the PUT its place in line on the
  // headers alone, and the pause lets them arrive before the GET is sent.
  change.sent.write('{"use_metric":');
  await new Promise((resolve) => setTimeout(resolve, 50));
  const read = call('GET');
  read.sent.end();
  await new Promise((resolve) => setTimeout(resolve, 50));
  change.sent.end('true}');

  // The GET was complete 50 ms before the PUT's `true` was even sent. Reading `true` shows that it
  // waited for its turn.
  expect((await read.answer).use_metric).toBe(true);
  await change.answer;
  await app.close();
});

test('whoever sends a call in drops is cut off after a minute, and an upload only when nothing comes any more', async () => {
  const { app, session_id } = setUp();
  const sockets: Socket[] = [];
  app.server.on('connection', (socket) => sockets.push(socket));
  const received = () => sockets.reduce((sum, { bytesRead }) => sum + bytesRead, 0);
  // Records the intervals started from here on and still starts them, so it has to come before
  // `listen`. `minutePasses` then runs the work of those with a pause of 60,000 ms at once,
  // instead of waiting.
  const setInterval = jest.spyOn(global, 'setInterval');
  const minutePasses = () => {
    for (const [work, pause] of setInterval.mock.calls) if (pause === 60_000) work();
  };
  await app.listen({ port: 0, host: '127.0.0.1' });
  const { port } = app.server.address() as AddressInfo;

  const begin = (path: string, type: string) => {
    const headers = { 'session-token': session_id, 'content-type': type };
    const call = request({ host: '127.0.0.1', port, path, method: 'POST', headers });
    // A cut connection reaches the client as an error. Without a listener that error would be
    // thrown and end the test.
    const isCutOff = new Promise((resolve) => call.on('error', resolve));
    // Returns only when the server's sockets have read more bytes than before. Otherwise a minute
    // could pass before the drop had arrived.
    const sendDrop = async () => {
      const before = received();
      call.write('{');
      while (received() === before) await new Promise(setImmediate);
    };
    return { call, isCutOff, sendDrop };
  };
  const save = begin('/2.0/feedback', 'application/json');
  const upload = begin('/1.0/utility/files?type=feed', 'multipart/form-data; boundary=edge');
  await save.sendDrop();
  await upload.sendDrop();
  // Both calls have sent something by now, but only the upload is allowed to go on for that.
  minutePasses();
  await save.isCutOff;
  await upload.sendDrop();
  minutePasses();
  await upload.sendDrop();
  expect(upload.call.destroyed).toBe(false);
  // Two minutes, because the first may still count the drop sent just before. In the second
  // nothing new has come.
  minutePasses();
  minutePasses();
  await upload.isCutOff;
  setInterval.mockRestore();
  await app.close();
});

test('a call that is repeated with its key gets the first answer again, for a day', async () => {
  const { app, db, as, ann } = setUp();
  const ben = createAccount(db, { username: 'ben', email: 'ben@example.com' });
  const key = { 'idempotency-key': 'e7c1' };
  const add = (person: number, date: string, headers = key) =>
    as(person, headers).post('v5/programWorkouts/personal', { date });

  const first = await add(ann, '2026-03-02');
  expect(first.status).toBe(200);
  expect(await add(ann, '2026-03-02')).toEqual(first);
  // A repeat must agree in person, key, method, address and body. Each of these calls differs in
  // one of them and is carried out anew.
  const others = [
    await add(ann, '2026-03-03'), // another call of the same tap
    await add(ann, '2026-03-02', { 'idempotency-key': 'e7c2' }),
    await add(ben, '2026-03-02'),
  ];
  // Moves the clock on by 24 hours (86,400,000 ms), after which the kept answer no longer counts.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  others.push(await add(ann, '2026-03-02'));
  clock.mockRestore();
  // Five ids: the first call, the three others and the one a day later. The immediate repeat added
  // none.
  expect(new Set([first, ...others].map(({ body }) => body.programWorkout.id)).size).toBe(5);
  expect(db.all`SELECT id FROM program_workout`).toHaveLength(5);
  // Older answers are gone.
  expect(db.all`SELECT user_id FROM answered_call`).toEqual([{ user_id: ann }]);

  const browser = await app.inject({ method: 'OPTIONS', url: '/v5/programWorkouts/personal' });
  expect(browser.headers['access-control-allow-headers']).toContain('Idempotency-Key');
});

test('a repeat waits for the first call, and tries itself when that is refused', async () => {
  const { app, db, ann } = setUp();
  const slow = fastify().withTypeProvider<TypeBoxTypeProvider>();
  slow.setErrorHandler(answerError);
  // Must come before the route is added, since the frame wraps handlers as routes are registered.
  // It also demands a schema for a PUT, hence the empty one below.
  frameCalls(slow, app.context);
  let tries = 0;
  slow.put('/slow', { schema: {} }, async () => {
    // Kept per run, as `tries` may move on during the pause. Run 1 is refused, the second call
    // then makes run 2, and the third gets that answer; a run of its own would say 3.
    const number = ++tries;
    await new Promise((resolve) => setTimeout(resolve, 20));
    if (number === 1) throw new Refusal(409, 'Not yet');
    return { number };
  });
  // From several logins: the calls of one are in line anyway.
  const replies = await Promise.all(
    [1, 2, 3].map(() => {
      const headers = { 'session-token': startSession(db, ann).session_id, 'idempotency-key': 'e7c1' };
      return slow.inject({ method: 'PUT', url: '/slow', headers });
    }),
  );
  expect(replies.map((reply) => reply.json())).toEqual([
    { status: 409, message: 'Not yet' },
    { number: 2 },
    { number: 2 },
  ]);
});

test('a call that never arrives whole does not keep the server from ending', async () => {
  const { app, session_id, ann } = setUp();
  await app.listen({ port: 0 });
  const { port } = app.server.address() as AddressInfo;
  const headers = { 'session-token': session_id, 'content-type': 'application/json' };
  const sent = request({ port, path: `/v5/users/${ann}`, method: 'PUT', headers });
  const broken = new Promise((resolve) => sent.on('error', resolve));
  sent.write('{"use_metric":');
  // The server reports a request once its headers are in. From then on the call is under way with
  // half a body, and closing has to break it off.
  await new Promise((resolve) => app.server.once('request', resolve));
  await app.close();
  await broken;
});

test('the start page’s calls answer this machine’s own page only', async () => {
  const { app, switches } = setUp();
  const flip = (headers: Record<string, string>, remoteAddress = '127.0.0.1') =>
    app.inject({
      method: 'POST',
      url: '/panel/switches',
      headers: { host: 'localhost:8888', ...headers },
      payload: { maintenance: true },
      remoteAddress,
    });

  // Each of these four calls departs from an accepted one in a single point: origin, fetch site,
  // host name or remote address. Any one of them is enough for a 404.
  expect((await flip({ origin: 'https://elsewhere.example' })).statusCode).toBe(404);
  expect((await flip({ 'sec-fetch-site': 'cross-site' })).statusCode).toBe(404);
  expect((await flip({ host: 'rebound.example' })).statusCode).toBe(404);
  expect((await flip({}, '192.168.1.20')).statusCode).toBe(404);
  expect(switches.maintenance).toBe(false);

  expect((await flip({ origin: 'http://localhost:8888' })).statusCode).toBe(200);
  expect(switches.maintenance).toBe(true);
});
