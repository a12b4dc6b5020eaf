/*
 * Plays through the way into an account against a test server: signing up, sending the form again,
 * the captcha, a parent's consent, new terms and deletion. Each test starts with its own call of
 * setUp. Most accounts come from the public sign-up route, and the session_id in its reply becomes
 * the header of the requests that follow. Expiry and birthdays are reached by replacing Date.now,
 * and the secret for the consent page is read from the stored mail.
 */
import { createAccount } from '../rules/accounts.ts';
import { addDays, dayIn, now } from '../rules/dates.ts';
import { testServer, turning } from '../testing.ts';

/**
 * An adult's valid form. The changes that a test passes to signUp are spread over it, so a test
 * names only the fields that matter to it.
 */
const mia = {
  full_name: 'Mia Sofie Holt',
  email: 'mia@example.com',
  password: 'correct horse',
  date_of_birth: '1999-02-28',
  accountCreationLocation: 'mobile',
};

function setUp() {
  const server = testServer();
  const signUp = (changes: object = {}, query = '') =>
    server.as(null).post(`public/v5/users/createAthleteAccount${query}`, { ...mia, ...changes });
  const withToken = (token: string) => server.as(null, { 'session-token': token });
  // Takes the mail with the highest id, since a test may cause more than one, and cuts out what
  // follows "secret=" up to the next white space.
  const secretInMail = () =>
    server.db.get<{ body: string }>`SELECT body FROM mail ORDER BY id DESC`?.body.match(
      /secret=(\S+)/,
    )?.[1] ?? '';
  return { ...server, signUp, withToken, secretInMail };
}

// Puts the real Date.now back; otherwise the next test would start at the moment at which this one
// stopped the clock.
afterEach(() => jest.restoreAllMocks());

/**
 * Takes seconds, while Date.now gives milliseconds. The clock then stands still at that moment, so
 * a later now() + n counts from there and not from real time.
 */
const waitUntil = (moment: number) => jest.spyOn(Date, 'now').mockReturnValue(moment * 1000);

test('a new athlete is in at once, with all that the app waits for', async () => {
  const { signUp, withToken } = setUp();
  const { status, body } = await signUp();
  expect(status).toBe(200);
  const user = withToken(body.session_id);
  expect((await user.get(`v5/users/${body.id}`)).body).toMatchObject({
    username: 'miasofieholt',
    name_first: 'Mia Sofie',
    name_last: 'Holt',
    track_athlete_onboarding: { mobile_app_onboarding_flow_started_at: null },
  });
  expect((await user.get('v5/userAgreementTerms/hasAgreed')).body).toEqual({
    hasAgreed: true,
    isNewUser: true,
  });
  // The name is trimmed and, being a single word, becomes the first name with an empty last name.
  // It leads to the username that the first account already has, so digits are appended.
  const other = await signUp({ email: 'mia2@example.com', full_name: '  miasofieholt ' });
  const { username, name_first, name_last } = (
    await withToken(other.body.session_id).get(`v5/users/${other.body.id}`)
  ).body;
  expect({ name_first, name_last }).toEqual({ name_first: 'miasofieholt', name_last: '' });
  expect(username).toMatch(/^miasofieholt\d+$/);
});

// The fields are compared in order, so a form with two mistakes must report the address before the
// password. An address is taken whatever its case, and 30 February is refused although it has the
// right form. Etc/GMT-14 is, despite its sign, 14 hours ahead of UTC: the day after its present
// day has not begun anywhere, so that date of birth lies in the future in every zone.
test.each([
  [{ full_name: ' ' }, ['full_name']],
  [{ email: 'mia@', password: 'short' }, ['email', 'password']],
  [{ email: 'TAKEN@example.com' }, ['email']],
  [{ date_of_birth: '2001-02-30' }, ['date_of_birth']],
  [{ date_of_birth: addDays(dayIn('Etc/GMT-14'), 1) }, ['date_of_birth']],
])('%j is refused with a message under %j', async (changes, fields) => {
  const { db, signUp } = setUp();
  createAccount(db, { username: 'taken', email: 'taken@example.com' });
  const { status, body } = await signUp(changes);
  expect(status).toBe(400);
  expect(body.map((problem: object) => Object.keys(problem)[0])).toEqual(fields);
  // The one row above id 1 is the account created in this test, so a refused form has left no user
  // behind.
  expect(db.all`SELECT id FROM user WHERE id > 1`).toHaveLength(1);
});

test('whoever did not hear the answer gets in with the same form; anybody else reads that the address is taken', async () => {
  const { signUp } = setUp();
  const { id } = (await signUp()).body;
  // The repeated form leads to the same id with a session, not to a second account. This depends
  // on the password: with another one the reply is the same as for any taken address.
  expect((await signUp()).body).toEqual({ id, session_id: expect.any(String) });
  const taken = { status: 400, body: [{ email: 'Email already in use' }] };
  expect(await signUp({ password: 'a guess of somebody else' })).toEqual(taken);
  // 601 seconds is just over ten minutes. By then even the right password no longer turns the
  // sign-up form into a way in.
  waitUntil(now() + 601);
  expect(await signUp()).toEqual(taken);
});

test('a form that is corrected and sent again holds, but no child becomes an adult by that', async () => {
  const { signUp, withToken } = setUp();
  const question = 'v5/parentGuardianConsent/shouldPromptForConsent';
  const child = { date_of_birth: turning(13) };
  const first = withToken((await signUp()).body.session_id);
  const { id, session_id } = (await signUp({ full_name: 'Mia Holt-Berg', date_of_birth: '1998-02-28' })).body;
  expect((await withToken(session_id).get(`v5/users/${id}`)).body).toMatchObject({
    name_first: 'Mia',
    name_last: 'Holt-Berg',
    date_of_birth: '1998-02-28',
  });

  // The corrected date makes the existing account a child's. The session from the very first
  // sign-up feels it as well: it may still ask about consent, but reading the user now gives 401.
  expect((await signUp(child)).body.id).toBe(id);
  expect((await first.get(question)).body).toEqual({ shouldPromptForConsent: true, isNewUser: true });
  expect((await first.get(`v5/users/${id}`)).status).toBe(401);
  // This is the adult's form from the start of the test. It is refused once the account is known
  // as a child's, while the child's form is still accepted in the next line.
  expect((await signUp()).body).toEqual([{ date_of_birth: expect.stringContaining('under 16') }]);
  expect((await signUp(child)).status).toBe(200);
});

test('with the captcha on, each attempt needs a token of its own', async () => {
  const { app, as, signUp, switches } = setUp();
  switches.captcha = true;
  // A captcha refusal is a single object with a status and a message, unlike the list of field
  // problems that a faulty form gets.
  const refused = { status: 400, body: { status: 400, message: expect.any(String) } };
  const solve = async () => (await as(null).post('captcha/tokens')).body.token;
  expect(await signUp()).toEqual(refused);
  expect(await signUp({ token: 'made up' })).toEqual(refused);
  const token = await solve();
  expect((await signUp({ token })).status).toBe(200);
  // The address is a new one, so the refusal can only come from the token, which the sign-up
  // before has used up.
  expect(await signUp({ email: 'second@example.com', token })).toEqual(refused);
  const late = await solve();
  // An unused token expires, too: 121 seconds after it was handed out it is refused.
  waitUntil(now() + 121);
  expect(await signUp({ email: 'second@example.com', token: late })).toEqual(refused);
  expect((await app.inject({ url: '/captcha/api.js' })).body).toContain('h-captcha');
});

test('under 16 nobody gets in before a parent has agreed, which counts for the terms, too', async () => {
  const { app, signUp, withToken, secretInMail } = setUp();
  // Two days are added to the birth date of somebody who turns 16 today, so this child is still 15
  // and turns 16 the day after tomorrow.
  const { session_id, id } = (await signUp({ date_of_birth: addDays(turning(16), 2) })).body;
  const child = withToken(session_id);
  const question = 'v5/parentGuardianConsent/shouldPromptForConsent';
  expect((await child.get(question)).body).toEqual({ shouldPromptForConsent: true, isNewUser: true });
  expect((await child.get(`v5/users/${id}`)).status).toBe(401);
  await child.post('v5/parentGuardianConsent/send', { parentGuardianEmail: 'parent@example.com' });
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  // The parent has no session, so the request goes straight to the app with nothing but the
  // secret, in the encoding of an HTML form.
  await app.inject({ method: 'POST', url: `/consent?secret=${secretInMail()}`, headers });
  expect((await child.get(`v5/users/${id}`)).status).toBe(200);
  expect((await child.get('v5/userAgreementTerms/hasAgreed')).body.hasAgreed).toBe(true);
});

test('from 16 on people decide alone, though a parent was asked', async () => {
  const { app, signUp, withToken, secretInMail } = setUp();
  const { session_id, id } = (await signUp({ date_of_birth: addDays(turning(16), 2) })).body;
  const mia = withToken(session_id);
  await mia.post('v5/parentGuardianConsent/send', { parentGuardianEmail: 'parent@example.com' });
  expect((await mia.get(`v5/users/${id}`)).status).toBe(401);

  // The birthday arrives while the parent has not answered. The account opens without any consent
  // being given.
  waitUntil(now() + 2 * 86_400);
  expect((await mia.get(`v5/users/${id}`)).status).toBe(200);
  expect((await app.inject({ url: `/consent?secret=${secretInMail()}` })).body).toContain('can use Vantorix');
  // The request to the parent no longer stands in for the terms once the athlete is 16, so the
  // athlete has to agree in person.
  expect((await mia.get('v5/userAgreementTerms/hasAgreed')).body.hasAgreed).toBe(false);
  expect((await mia.post('v5/userAgreementTerms/agree', { isMinor: false })).status).toBe(200);
  expect((await mia.get('v5/userAgreementTerms/hasAgreed')).body.hasAgreed).toBe(true);
});

test('whoever turns 16 on the phone’s day needs nobody’s consent', async () => {
  const { signUp, withToken } = setUp();
  // In Kiritimati it is tomorrow already, while it is yesterday in Pago Pago.
  waitUntil(Date.parse('2027-06-15T10:30:00Z') / 1000);
  // The random address makes each call a new account. With a fixed one, the second call would
  // count as the first form sent again.
  const asks = async (date_of_birth: string, query: string) => {
    const { session_id } = (await signUp({ email: `${Math.random()}@example.com`, date_of_birth }, query))
      .body;
    const child = withToken(session_id);
    return (await child.get('v5/parentGuardianConsent/shouldPromptForConsent')).body.shouldPromptForConsent;
  };
  // In Kiritimati, 14 hours ahead of UTC, it is 00:30 on 16 June 2027, so somebody born on 16 June
  // 2011 is 16 already. By UTC it is still 15 June, and the same person is 15.
  expect(await asks('2011-06-16', '?tzName=Pacific/Kiritimati')).toBe(false);
  expect(await asks('2011-06-16', '?tzName=UTC')).toBe(true);
  // In Pago Pago, 11 hours behind UTC, it is 23:30 on 14 June, so the birthday on the 15th is
  // still to come.
  expect(await asks('2011-06-15', '?tzName=Pacific/Pago_Pago')).toBe(true);
  // Of an app that does not tell its zone.
  expect(await asks('2011-06-16', '')).toBe(false);
});

test('new terms: adults agree, children name a parent and have a day until the account waits', async () => {
  const { db, as } = setUp();
  const [ann, tess] = ['ann', 'tess'].map((username) =>
    createAccount(db, {
      username,
      email: `${username}@example.com`,
      terms_version: 1,
      date_created: now() - 1e7,
    }),
  );
  // Both accounts were made 1e7 seconds ago, about 116 days, which is why isNewUser is false here
  // although the terms are not agreed to.
  const hasAgreed = async (id: number) => (await as(id).get('v5/userAgreementTerms/hasAgreed')).body;
  expect(await hasAgreed(ann)).toEqual({ hasAgreed: false, isNewUser: false });
  expect((await as(ann).post('v5/userAgreementTerms/agree', { isMinor: false })).status).toBe(200);
  expect((await hasAgreed(ann)).hasAgreed).toBe(true);

  // An earlier consent was to earlier terms.
  db.run`INSERT INTO parental_consent (user_id, asked_at, granted_at) VALUES (${tess}, ${now() - 1e7}, ${now() - 1e7})`;
  const ask = (dateOfBirth: string, parentGuardianEmail = 'parent@example.com') =>
    as(tess).post('v5/userAgreementTerms/agree', { isMinor: true, parentGuardianEmail, dateOfBirth });
  // Somebody who claims to be a minor but names the birth date of a 17-year-old is refused, and so
  // is a parent's address that is none. Neither attempt counts as agreement, as the check after
  // them shows.
  expect((await ask(turning(17))).body).toEqual([{ dateOfBirth: 'Must be under 16' }]);
  expect((await ask(turning(14), 'nobody')).body).toEqual([{ parentGuardianEmail: expect.any(String) }]);
  expect((await hasAgreed(tess)).hasAgreed).toBe(false);
  expect((await ask(turning(14))).status).toBe(200);
  // A child becomes an adult neither by saying so nor by naming another date of birth.
  expect((await as(tess).post('v5/userAgreementTerms/agree', { isMinor: false })).status).toBe(409);
  // This date would make the child 16 tomorrow. The request is accepted, but the date of birth
  // from the first one stays.
  expect((await ask(addDays(turning(16), 1))).status).toBe(200);
  expect((await as(tess).get(`v5/users/${tess}`)).body.date_of_birth).toBe(turning(14));
  expect((await hasAgreed(tess)).hasAgreed).toBe(true);
  // The start is kept because now() follows the replaced clock. Adding 25 hours to a fresh now()
  // after the first jump would land at 48 hours instead of 25.
  const start = now();
  waitUntil(start + 23 * 3600);
  expect((await as(tess).get(`v5/users/${tess}`)).status).toBe(200);
  waitUntil(start + 25 * 3600);
  expect((await as(tess).get(`v5/users/${tess}`)).status).toBe(401);
});

test('a parent is not thanked for the account of a child who has deleted it', async () => {
  const { app, db, as, secretInMail } = setUp();
  const tess = createAccount(db, { username: 'tess', email: 'tess@example.com', terms_version: 1 });
  await as(tess).post('v5/userAgreementTerms/agree', {
    isMinor: true,
    parentGuardianEmail: 'parent@example.com',
    dateOfBirth: turning(14),
  });
  // The link is kept so that the same one can be opened before and after the deletion: it works
  // with 200 first and gives 404 afterwards.
  const url = `/consent?secret=${secretInMail()}`;
  expect((await app.inject({ url })).statusCode).toBe(200);
  expect((await as(tess).post(`v5/users/${tess}/disable`)).status).toBe(200);
  expect((await app.inject({ url })).statusCode).toBe(404);
});

test('a deleted account is gone from the eyes of others at once, and its address is free', async () => {
  const { db, as, signUp, withToken } = setUp();
  const { session_id, id } = (await signUp()).body;
  const coach = createAccount(db, { username: 'coach', email: 'coach@example.com', name_first: 'Dana' });
  const organisation_id = db.insert('organisation', { name: 'City Barbell' });
  db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${coach})`;
  const team_id = db.insert('team', { type: 0, organisation_id, owner_id: coach });
  // The membership is what puts the athlete on the coach's list. The list is checked for one entry
  // first, so that its being empty later proves something.
  db.insert('license', { user_id: id, team_id, joined_on: '2025-01-01' });
  expect((await as(coach).get('v5/athletes')).body).toHaveLength(1);

  const user = withToken(session_id);
  // Somebody else's account is not found even for the athlete's coach, and the coach's own is
  // refused with a conflict.
  expect((await as(coach).post(`v5/users/${id}/disable`)).status).toBe(404);
  expect((await as(coach).post(`v5/users/${coach}/disable`)).status).toBe(409);
  expect((await user.post(`v5/users/${id}/disable`)).status).toBe(200);
  // The app says goodbye with the session that has just ended.
  expect((await user.delete('v5/userPushTokens?onesignalPlayerId=phone')).status).toBe(200);
  // The ended session gets 403 here, although removing the push token with it has just worked.
  expect((await user.get(`v5/users/${id}`)).status).toBe(403);
  expect((await as(null).post('auth', mia)).status).toBe(400);
  expect((await as(coach).get('v5/athletes')).body).toEqual([]);
  // The row itself stays, but without a trace of the name, the username or the address.
  expect(JSON.stringify(db.get`SELECT * FROM user WHERE id = ${id}`)).not.toMatch(/mia|holt/i);

  // The same form makes a new account at once, although a repeat within ten minutes would
  // otherwise lead back to the old one. The username comes without digits, so it was freed as
  // well.
  const next = await signUp();
  expect(next.body.id).not.toBe(id);
  expect((await withToken(next.body.session_id).get(`v5/users/${next.body.id}`)).body.username).toBe(
    'miasofieholt',
  );
});
