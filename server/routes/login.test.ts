import { createAccount } from '../rules/accounts.ts';
import { awaitParent } from '../rules/consent.ts';
import { addDays, dayIn, now } from '../rules/dates.ts';
import { hashPassword } from '../rules/passwords.ts';
import { endSessions } from '../rules/sessions.ts';
import { testServer, turning } from '../testing.ts';

const password = 'correct horse';

async function setUp() {
  const server = testServer();
  const ann = createAccount(server.db, {
    username: 'ann',
    email: 'ann@example.com',
    password_hash: await hashPassword(password),
  });
  const logIn = (email: string, typed: string) =>
    server.as(null).post('auth?t=1', { email, password: typed });
  /** The secret in the link of the newest mail. */
  const secretInMail = () =>
    server.db.get<{ body: string }>`SELECT body FROM mail ORDER BY id DESC`?.body.match(
      /secret=(\S+)/,
    )?.[1] ?? '';
  return { ...server, ann, logIn, secretInMail };
}

afterEach(() => jest.restoreAllMocks());

const waitUntil = (moment: number) => jest.spyOn(Date, 'now').mockReturnValue(moment * 1000);

test('a login takes the email in any case and tells nobody which emails have an account', async () => {
  const { db, as, ann, logIn } = await setUp();
  const session = await logIn(' Ann@Example.com ', password);
  expect(session).toEqual({ status: 200, body: { session_id: expect.any(String), id: ann } });
  expect(
    (await as(null, { 'session-token': session.body.session_id }).get(`v5/users/${ann}`)).body.username,
  ).toBe('ann');

  const wrong = await logIn('ann@example.com', 'wrong');
  expect(wrong.status).toBe(400);
  expect(await logIn('nobody@example.com', 'wrong')).toEqual(wrong);

  db.update('user', ann, { disabled_at: now() });
  expect(await logIn('ann@example.com', password)).toEqual(wrong);
});

test('an address is the same in all letters and all places', async () => {
  const { as, logIn } = await setUp();
  const typed = { full_name: 'Zoë', email: 'Zoë.Ö@Example.com', password, date_of_birth: '1999-01-01' };
  const { id } = (await as(null).post('public/v5/users/createAthleteAccount', typed)).body;
  for (const email of [typed.email, 'ZOË.ö@example.com', typed.email.normalize('NFD')]) {
    expect((await logIn(email, password)).body).toMatchObject({ id });
  }
  const taken = await as(null).post('public/v5/users/createAthleteAccount', {
    ...typed,
    email: 'zoË.ö@example.com',
    password: 'of somebody else',
  });
  expect(taken.body).toEqual([{ email: 'Email already in use' }]);
});

test('after five wrong passwords their sender has to wait, with the right one too, and nobody else', async () => {
  const { app, logIn } = await setUp();
  const clock = jest.spyOn(performance, 'now').mockReturnValue(5_000_000);
  // At once, as somebody who guesses would send them.
  await Promise.all(['1', '2', '3', '4', '5', '6'].map((guess) => logIn('ann@example.com', guess)));
  expect((await logIn('ann@example.com', password)).status).toBe(429);
  const fromHome = await app.inject({
    method: 'POST',
    url: '/auth',
    remoteAddress: '192.168.1.20',
    payload: { email: 'ann@example.com', password },
  });
  expect(fromHome.statusCode).toBe(200);
  clock.mockReturnValue(5_061_000);
  expect((await logIn('ann@example.com', password)).status).toBe(200);
});

test('whoever tries one password after the other on many accounts has to wait, with room for a gym behind one address', async () => {
  const { logIn } = await setUp();
  const clock = jest.spyOn(performance, 'now').mockReturnValue(5_000_000);
  const guess = async (count: number) => {
    const replies = Array.from({ length: count }, (_, person) => logIn(`${person}@example.com`, password));
    return (await Promise.all(replies)).filter(({ status }) => status === 400).length;
  };
  expect(await guess(99)).toBe(99);
  // An account of one's own in between changes nothing.
  expect((await logIn('ann@example.com', password)).status).toBe(200);
  expect(await guess(5)).toBe(1);
  expect((await logIn('ann@example.com', password)).status).toBe(429);
  clock.mockReturnValue(5_030_000);
  expect(await guess(5)).toBe(3);
});

test('a new password ends sessions for good, also one that the old password is just opening', async () => {
  const { app, db, as, ann, logIn } = await setUp();
  const signedIn = as(ann);
  const password_hash = await hashPassword('a new one');
  // While the login tests the password.
  jest.spyOn(app.context.throttle, 'tries').mockImplementation(() =>
    setImmediate(() => {
      db.update('user', ann, { password_hash });
      endSessions(db, ann);
    }),
  );
  expect((await logIn('ann@example.com', password)).status).toBe(400);
  waitUntil(now() - 3600);
  expect((await signedIn.get(`v5/users/${ann}`)).status).toBe(403);
});

test('the link of a reset mail sets a new password once and ends the sessions', async () => {
  const { db, as, ann, logIn, secretInMail } = await setUp();
  const nobody = as(null);
  const signedIn = as(ann);
  const sent = await nobody.post('public/v5/users/account/sendResetPasswordEmail', {
    email: 'ANN@example.com',
  });
  expect(sent).toEqual({ status: 200, body: { status: 200 } });
  expect(await nobody.post('sendPasswordReset?username=nobody')).toEqual(sent);
  // A second request a moment later sends no second mail.
  expect(await nobody.post('sendPasswordReset?username=ann')).toEqual(sent);
  expect(db.all`SELECT * FROM mail`).toHaveLength(1);

  const secret = secretInMail();
  expect((await nobody.get(`verifyPasswordReset/${secret}`)).status).toBe(200);
  expect((await nobody.get('verifyPasswordReset/guess')).body).toMatchObject({ status: 404 });
  expect((await nobody.post('resetPassword', { secret, password: 'short' })).body).toEqual([
    { password: expect.any(String) },
  ]);
  expect((await nobody.post('resetPassword', { secret, password: 'a new one' })).body).toEqual({
    status: 200,
  });

  expect((await nobody.post('resetPassword', { secret, password: 'another one' })).status).toBe(404);
  expect((await signedIn.get(`v5/users/${ann}`)).status).toBe(403);
  expect((await logIn('ann@example.com', password)).status).toBe(400);
  expect((await logIn('ann@example.com', 'a new one')).status).toBe(200);

  await nobody.post('sendPasswordReset?username=ann');
  const laterSecret = secretInMail();
  const start = now();
  // Somebody else can ask for mails too. The link that the person has opened meanwhile still works.
  waitUntil(start + 61);
  await nobody.post('sendPasswordReset?username=ann');
  expect(secretInMail()).not.toBe(laterSecret);
  expect((await nobody.get(`verifyPasswordReset/${laterSecret}`)).status).toBe(200);
  waitUntil(start + 3601);
  expect((await nobody.get(`verifyPasswordReset/${laterSecret}`)).status).toBe(404);
  // After the clock was set back.
  waitUntil(start - 3600);
  const lastSecret = secretInMail();
  await nobody.post('sendPasswordReset?username=ann');
  expect(secretInMail()).not.toBe(lastSecret);
});

test('a link to a new password is worth nothing once the account has another address, which gets one at once', async () => {
  const { db, as, ann, secretInMail } = await setUp();
  const askFor = async (email: string) => {
    await as(null).post('public/v5/users/account/sendResetPasswordEmail', { email });
    return secretInMail();
  };
  const setPassword = async (secret: string) =>
    (await as(null).post('resetPassword', { secret, password: 'a new one' })).status;
  const toStranger = await askFor('ann@example.com');
  await as(ann).put('1.0/user/email', { newEmail: 'ann@example.org' });
  expect(await setPassword(toStranger)).toBe(404);
  const toAnn = await askFor('ann@example.org');
  expect(db.all`SELECT "to" FROM mail ORDER BY id`).toEqual([
    { to: 'ann@example.com' },
    { to: 'ann@example.org' },
  ]);
  expect(await setPassword(toAnn)).toBe(200);
});

test('an account that waits for a parent’s consent can do nothing but ask for it', async () => {
  const { app, db, as, secretInMail } = await setUp();
  const milo = createAccount(db, {
    username: 'milo',
    email: 'milo@example.com',
    name_first: '<Milo>\r\nBcc: all@example.com',
    name_last: `\u202eOrange, see www.prize.example ${'x'.repeat(400)}`,
    date_of_birth: addDays(dayIn('UTC'), -15 * 365),
  });
  db.run`INSERT INTO parental_consent (user_id, asked_at) VALUES (${milo}, ${now()})`;
  const child = as(milo);
  const prompt = () => child.get('v5/parentGuardianConsent/shouldPromptForConsent');
  const ask = (parentGuardianEmail: string) =>
    child.post('v5/parentGuardianConsent/send', { parentGuardianEmail });

  expect((await prompt()).body).toEqual({ shouldPromptForConsent: true, isNewUser: true });
  // Not 403, which would close the dialog that asks for the parent.
  expect((await child.get('user/mobile')).status).toBe(401);
  expect((await child.post('v5/telemetry/track', { key: 'Opened' })).status).toBe(200);

  for (const refused of ['', 'no address', 'Milo@example.com']) {
    expect(await ask(refused)).toEqual({ status: 400, body: [{ parentGuardianEmail: expect.any(String) }] });
  }
  const { emailCommunicationKey } = (await ask('parent@example.com')).body;
  // The child's name is all that the child writes in it.
  const [mail] = db.all<{ subject: string; body: string }>`SELECT subject, body FROM mail`;
  expect(mail.subject).toBe('<Milo> would like to use Vantorix');
  expect(mail.body).toMatch(/^Hello,\n\n<Milo> Orange, see x{20,40} is under 16 /);
  const secret = secretInMail();
  expect(emailCommunicationKey).toBeTruthy();
  expect(emailCommunicationKey).not.toBe(secret);

  // A moment later nobody gets another mail, and the child is not told otherwise.
  expect((await ask('parent@example.com')).body.emailCommunicationKey).toBeTruthy();
  expect((await ask('other@example.com')).status).toBe(400);
  expect(db.all`SELECT * FROM mail`).toHaveLength(1);

  const start = now();
  waitUntil(start + 61);
  await ask('Parent@example.com');
  expect(secretInMail()).not.toBe(secret);

  const url = `/consent?secret=${secret}`;
  expect((await app.inject({ url })).body).toContain('&#60;Milo&#62; Orange');
  expect((await prompt()).body.shouldPromptForConsent).toBe(true);
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  await app.inject({ method: 'POST', url: `/consent?secret=${emailCommunicationKey}`, headers });
  expect((await prompt()).body.shouldPromptForConsent).toBe(true);
  // Of two mails to the same parent either will do, but none to an address that was corrected.
  waitUntil(start + 122);
  await ask('mother@example.com');
  expect((await app.inject({ method: 'POST', url, headers })).statusCode).toBe(404);
  const corrected = secretInMail();
  waitUntil(start + 183);
  await ask('mother@example.com');
  await app.inject({ method: 'POST', url: `/consent?secret=${corrected}`, headers });
  expect((await prompt()).body.shouldPromptForConsent).toBe(false);
  expect((await child.get('user/mobile')).status).toBe(200);
});

test('consent asked for by the terms prompt is in force a day later', async () => {
  const { db, as, ann } = await setUp();
  const start = now();
  db.update('user', ann, { date_of_birth: addDays(dayIn('UTC'), -15 * 365) });
  db.run`INSERT INTO parental_consent (user_id, asked_at, from_terms) VALUES (${ann}, ${start}, 1)`;
  const teen = as(ann);
  expect((await teen.get('user/mobile')).status).toBe(200);
  waitUntil(start + 24 * 3600);
  expect((await teen.get('user/mobile')).status).toBe(401);
});

test('only an administrator becomes another user; the log says so, and a new password ends it', async () => {
  const { db, as, ann, secretInMail } = await setUp();
  const ada = createAccount(db, { username: 'ada', email: 'ada@example.com', is_admin: 1 });
  expect((await as(ann).get(`1.0/admin/user/${ada}`)).status).toBe(404);
  for (const unknown of ['', 'x', '999999']) {
    expect((await as(ada).get(`1.0/admin/user/${unknown}`)).status).toBe(404);
  }
  const milo = createAccount(db, { username: 'milo', email: 'milo@example.com', date_of_birth: turning(14) });
  awaitParent(db, milo);
  expect((await as(ada).get(`1.0/admin/user/${milo}`)).body.message).toContain('consent of a parent');
  const eve = createAccount(db, { username: 'eve', email: 'eve@example.com', is_admin: 1 });
  const { body: asEve } = await as(ada).get(`1.0/admin/user/${eve}`);
  expect(asEve).toEqual({ session_id: expect.any(String), id: eve });
  const throughEve = as(null, { 'session-token': asEve.session_id });
  const { body: asAnn } = await throughEve.get(`1.0/admin/user/${ann}`);
  expect(db.all`SELECT user_id FROM login WHERE admin_id = ${ada} ORDER BY user_id`).toEqual([
    { user_id: ann },
    { user_id: eve },
  ]);

  const read = () => as(null, { 'session-token': asAnn.session_id }).get(`v5/users/${ann}`);
  expect((await read()).status).toBe(200);
  // Where the administrator is says nothing of the user, whose day and year go by the own device.
  const zoneOf = (id: number) => db.get`SELECT time_zone FROM user WHERE id = ${id}`;
  await as(ann).get('user/mobile?tzName=Pacific/Auckland');
  await as(null, { 'session-token': asAnn.session_id }).get('user/mobile?tzName=America/New_York');
  expect(zoneOf(ann)).toEqual({ time_zone: 'Pacific/Auckland' });
  await as(null).post('sendPasswordReset?username=ada');
  await as(null).post('resetPassword', { secret: secretInMail(), password: 'a new one' });
  expect((await read()).status).toBe(403);
});
