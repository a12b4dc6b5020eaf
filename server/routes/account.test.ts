/*
 * Checks what users may read and change in their own account, and which athletes' one-to-one
 * calendars a coach can open. Every test calls setUp for a server and two accounts, ann and ben,
 * then sends requests as one of them and mostly reads the result back with another request. Where
 * a test needs a consent, an organisation or an ended membership, it writes the rows straight to
 * the database.
 */
import { createAccount } from '../rules/accounts.ts';
import { addDays, now } from '../rules/dates.ts';
import { testServer, turning } from '../testing.ts';

function setUp() {
  const server = testServer();
  const ann = createAccount(server.db, { username: 'ann', email: 'ann@example.com', name_first: 'Ann' });
  const ben = createAccount(server.db, { username: 'ben', email: 'ben@example.com' });
  return { ...server, ann, ben };
}

// Each row holds the lowest version, the app's version and the status expected in the body. Parts
// compare as numbers: 1.9.9 is older than 1.10.0, although it would sort after it as plain text.
// An empty lowest version refuses nobody.
test.each([
  ['', '1.0.0', undefined],
  ['1.10.0', '1.9.9', 426],
  ['1.10.0', '1.10.0', undefined],
  ['1.10', '2.0.0', undefined],
])(
  'with the lowest version "%s" the app %s reads the whole record with status %s',
  async (lowest, version, status) => {
    const { as, ann, switches } = setUp();
    switches.lowestAppVersion = lowest;
    // The reply itself stays 200 with the whole record even for an app that is too old; 426 is
    // just a field in its body.
    const reply = await as(ann, { 'x-mobile-app-version': version }).get(`v5/users/${ann}`);
    expect(reply).toMatchObject({
      status: 200,
      body: { username: 'ann', image_avatar: { thumb_full_path: '' } },
    });
    expect(reply.body.status).toBe(status);
  },
);

test('a profile is stored whole or not at all, with a message for each refused field', async () => {
  const { as, ann, ben } = setUp();
  const user = as(ann);
  const save = (changes: object) => user.post(`v5/users/${ann}/profile`, changes);

  // Three of the four fields are wrong: the address is ben's in other letter case, February has no
  // 30th, and 5 pounds is refused as a weight. The city is fine, and so gets no message.
  expect(
    await save({ city: 'Oslo', email: 'BEN@example.com', date_of_birth: '2001-02-30', weight_lbs: 5 }),
  ).toEqual({
    status: 400,
    body: [
      { email: 'Email already in use' },
      { date_of_birth: expect.any(String) },
      { weight_lbs: expect.any(String) },
    ],
  });
  // The valid city must not have been stored beside the refused fields.
  expect((await user.get(`v5/users/${ann}`)).body.city).toBe('');

  const changes = { city: 'Oslo', email: 'ann@example.org', date_of_birth: '2001-02-28', weight_lbs: 143.3 };
  // Null is a valid height and means that none is given. The first name is not sent, and must
  // still be Ann afterwards.
  expect((await save({ ...changes, gender: 2, height_inches: null })).status).toBe(200);
  expect((await user.get(`v5/users/${ann}`)).body).toMatchObject({
    name_first: 'Ann',
    city: 'Oslo',
    email: 'ann@example.org',
    date_of_birth: '2001-02-28',
    weight: { value: 143.3 },
    height: { value: null },
    gender_enum: 2,
  });
  // Somebody else's record answers 404, not 403, so the reply does not tell whether it exists.
  expect((await as(ben).post(`v5/users/${ann}/profile`, { city: 'Rome' })).status).toBe(404);
});

test('by another date of birth nobody becomes a child without a parent’s consent, or an adult despite one', async () => {
  const { db, as, ann } = setUp();
  const adult = '1999-03-01';
  const child = turning(14);
  // Sends the date through both routes that change a profile and returns both statuses, so that
  // neither route can be a way round the rule.
  const save = async (date_of_birth: string) => {
    const answers = [
      await as(ann).post(`v5/users/${ann}/profile`, { date_of_birth }),
      await as(ann).put('1.0/user/userInfo', { info: { date_of_birth } }),
    ];
    for (const { status, body } of answers) {
      if (status !== 200) expect(body).toEqual([{ date_of_birth: expect.stringMatching(/under 16/i) }]);
    }
    return answers.map(({ status }) => status);
  };
  // One status for each of the two routes: [200, 200] and [400, 400].
  const [stored, refused] = [200, 400].map((status) => [status, status]);

  expect(await save(child)).toEqual(refused);
  expect(await save(adult)).toEqual(stored);
  expect(await save(addDays(adult, 1))).toEqual(stored);

  // Written directly, because the routes have just refused this date. The consent is asked for but
  // not yet granted.
  db.update('user', ann, { date_of_birth: child });
  db.run`INSERT INTO parental_consent (user_id, asked_at, from_terms) VALUES (${ann}, ${now()}, 1)`;
  // Sending the stored date again is no change and passes; a date one day later needs the consent
  // to be granted.
  expect(await save(child)).toEqual(stored);
  expect(await save(addDays(child, 1))).toEqual(refused);
  db.run`UPDATE parental_consent SET granted_at = ${now()}`;
  expect(await save(addDays(child, 1))).toEqual(stored);
  // With the consent granted, the child still cannot become an adult, nor escape the rule by
  // emptying the date.
  expect(await save(adult)).toEqual(refused);
  expect(await save('')).toEqual(refused);
});

test('preferences of another user in the body change the caller’s own record', async () => {
  const { as, ann, ben } = setUp();
  const preferences = (await as(ben).get('1.0/athlete/prefs')).body;
  // The spread carries ben's id and user_id into ann's request; the server has to go by the caller
  // instead.
  await as(ann).put('1.0/athlete/prefs', { ...preferences, share_results: 0 });
  // leave_me_alone is the opposite of share_results, so storing 0 reads back as true.
  expect((await as(ann).get('1.0/athlete/prefs')).body).toMatchObject({ user_id: ann, leave_me_alone: true });
  expect((await as(ben).get('1.0/athlete/prefs')).body).toEqual(preferences);
});

test('a coach reaches the one-to-one calendar of an athlete of the organisation, and nobody else’s', async () => {
  const { db, as, ann, ben } = setUp();
  // Ann belongs to a team of the organisation that Dana coaches. Ben has no licence there, which
  // is why his calendar is refused below.
  const coach = createAccount(db, { username: 'coach', email: 'coach@example.com', name_first: 'Dana' });
  const organisation_id = db.insert('organisation', { name: 'City Barbell' });
  db.run`INSERT INTO organisation_coach (organisation_id, user_id) VALUES (${organisation_id}, ${coach})`;
  const team_id = db.insert('team', { type: 0, organisation_id, owner_id: coach });
  db.insert('license', { user_id: ann, team_id, joined_on: '2025-01-01' });
  const calendarOf = (athlete: number) => as(coach).get(`v5/calendars/athletes/${athlete}/coachAthleteTeam`);

  const { body: calendar } = await calendarOf(ann);
  expect(calendar).toMatchObject({ title: 'Ann' });
  // Asking again must give the same calendar, not make a second one.
  expect((await calendarOf(ann)).body.id).toBe(calendar.id);
  // To be looked at is not to be coached one to one.
  expect((await as(ann).get('user/mobile')).body.onetoone).toEqual([]);
  // An athlete who left it comes back to the same one.
  db.run`UPDATE license SET status = 4 WHERE team_id = ${calendar.id}`;
  expect((await calendarOf(ann)).body.id).toBe(calendar.id);
  expect((await calendarOf(ben)).status).toBe(404);
  // Ann is no coach of the organisation, so she cannot open such a calendar for ben.
  expect((await as(ann).get(`v5/calendars/athletes/${ben}/coachAthleteTeam`)).status).toBe(404);

  // An athlete who has left all of its calendars no longer belongs to the organisation.
  db.run`UPDATE license SET status = 4 WHERE user_id = ${ann}`;
  expect((await calendarOf(ann)).status).toBe(404);
});
