import type { Locator, Page, Route } from '@playwright/test';
import { button, chooseExercise, expect, expectAccessible, openDay, openPage, test } from './fixtures.ts';
import { logIn } from './signIn.ts';
import { type JourneyServer, planShortSession } from './world.ts';

const PASSWORD = 'correct horse';

const inReach = (locator: Locator) => locator.and(locator.page().locator(':not([inert] *)')).first();
const heading = (page: Page, name: string | RegExp) => inReach(page.getByRole('heading', { name }));
const training = (page: Page) => page.getByRole('tab', { name: /Training$/, selected: true });

/** Fills in the form; an adult agrees to the terms. */
async function signUp(page: Page, email: string, yearOfBirth: number | string, monthOfBirth = '01') {
  await page.goto('/app/');
  await button(page, 'Create Account').click();
  await page.getByTestId('create-acct-name-field').fill('Mia Holt');
  await page.getByTestId('create-acct-email-field').fill(email);
  await page.getByTestId('create-acct-password-field').fill(PASSWORD);
  await page.getByLabel('Month of birth').fill(monthOfBirth);
  await page.getByLabel('Day of birth').fill('01');
  await page.getByLabel('Year of birth').fill(String(yearOfBirth));
  const agreement = page.getByTestId('terms-of-use-checkbox');
  if (await agreement.isEnabled()) await agreement.click();
}

/** What a newcomer may come to, and the way on from there. */
const SCREENS: { [name: string]: { shows: (page: Page) => Locator; goOn: (page: Page) => Promise<void> } } = {
  failure: {
    shows: (page) => button(page, /^(OK|Try Again)$/).first(),
    goOn: (page) =>
      button(page, /^(OK|Try Again)$/)
        .first()
        .click(),
  },
  form: {
    shows: (page) =>
      inReach(page.getByTestId('create-acct-submit-button').and(page.locator('[aria-busy=false]'))),
    goOn: (page) => page.getByTestId('create-acct-submit-button').click(),
  },
  invitation: {
    shows: (page) => inReach(page.getByText(/automatically input/)),
    goOn: (page) => button(page, 'Connect').click(),
  },
  decision: {
    shows: (page) => heading(page, 'Getting started'),
    async goOn(page) {
      await page.getByTestId('CoachDecisionButton-LogYourOwnTraining').click();
      await button(page, 'Next').click();
    },
  },
  welcome: {
    shows: (page) => heading(page, /Welcome to the/),
    goOn: (page) => button(page, 'Let’s Go').click(),
  },
  units: {
    shows: (page) => heading(page, 'Measure Your Progress'),
    async goOn(page) {
      await inReach(page.getByRole('radio', { name: 'kg' })).click();
      await button(page, 'Next').click();
    },
  },
  notifications: {
    shows: (page) => heading(page, 'Connection creates Commitment'),
    goOn: (page) => button(page, 'Next').click(),
  },
  photo: {
    shows: (page) => heading(page, 'Upload a Photo'),
    goOn: (page) => button(page, 'Skip').click(),
  },
};

/** Goes on from screen to screen until the calendar is there, and tells which ones came. */
async function walk(page: Page, look: (name: string) => Promise<'reloaded' | undefined>) {
  const seen: string[] = [];
  await expect(async () => {
    for (const [name, { shows, goOn }] of Object.entries(SCREENS)) {
      if (!(await shows(page).isVisible())) continue;
      if (!seen.includes(name)) {
        seen.push(name);
        if (await look(name)) continue;
      }
      await goOn(page).catch(() => {});
    }
    await expect(training(page)).toBeVisible({ timeout: 500 });
    for (const { shows } of Object.values(SCREENS)) expect(await shows(page).isVisible()).toBe(false);
  }).toPass({ timeout: 150_000 });
  return seen.filter((name) => name !== 'failure' && name !== 'form');
}

/** The server does what it is asked, and the phone does not hear of it the first time. */
async function loseEachAnswerOnce(page: Page) {
  const lost = new Set<string>();
  await page.route(
    ({ pathname }) => !/^\/(app|files|captcha)\//.test(pathname),
    async (route) => {
      const request = route.request();
      const call = `${request.method()} ${new URL(request.url()).pathname}`;
      if (lost.has(call) || request.method() === 'OPTIONS') return route.continue();
      lost.add(call);
      await route.fetch().catch(() => {});
      await route.abort().catch(() => {});
    },
  );
}

const newestMail = (server: JourneyServer) =>
  server.db.get<{ body: string }>`SELECT body FROM mail ORDER BY id DESC`?.body ?? '';

const newestLink = (server: JourneyServer) =>
  newestMail(server)
    .match(/http\S+/)?.[0]
    .replace(/^http:\/\/[^/]+/, server.url) ?? '';

/** Varsity trains today, and its coach asks somebody to join; answers the code in the mail. */
async function invite(server: JourneyServer, email: string) {
  await planShortSession(server, 'Varsity', 'Barn Opening');
  const team = server.db.get<{ id: number }>`SELECT id FROM team WHERE title = 'Varsity'`;
  const emails = [email];
  await server.call('coach', 'POST', 'v5/athletes/inviteToTeam', { teamId: team?.id, emails });
  return newestMail(server).match(/access code: (\S+)/)?.[1] ?? '';
}

const ADULT = 1999;
const CHILD = new Date().getFullYear() - 14;

for (const [trouble, prepare] of [
  ['on a good day', async () => {}],
  ['though each answer is lost once', loseEachAnswerOnce],
  ['with the page loaded anew at every step', async () => {}],
] as const) {
  const look = (page: Page) => async (name: string) => {
    if (trouble === 'on a good day') await expectAccessible(page);
    if (!trouble.startsWith('with') || name === 'form' || name === 'failure') return undefined;
    await page.reload();
    return 'reloaded' as const;
  };

  test(`an athlete signs up and gets to the calendar ${trouble}`, async ({ page, server }) => {
    await prepare(page);
    await signUp(page, 'mia@example.com', ADULT);
    expect(await walk(page, look(page))).toEqual(
      expect.arrayContaining(['decision', 'units', 'notifications']),
    );
    const user = () => server.db.get`SELECT name_first, use_metric FROM user WHERE email = 'mia@example.com'`;
    await expect.poll(user).toEqual({ name_first: 'Mia', use_metric: 1 });
  });

  test(`an invited athlete signs up and gets to the team's calendar ${trouble}`, async ({ page, server }) => {
    const code = await invite(server, 'mia@example.com');
    await prepare(page);
    await signUp(page, 'mia@example.com', ADULT);
    const seen = await walk(page, async (name) => {
      if (name === 'invitation') await expect(page.getByText(code).first()).toBeVisible();
      return look(page)(name);
    });
    expect(seen).toEqual(expect.arrayContaining(['invitation', 'welcome', 'units', 'notifications']));
    await expect(openDay(page).getByText('Barn Opening')).toBeVisible();
  });

  test(`an invited 14-year-old joins the coach after a parent has agreed, ${trouble}`, async ({
    page,
    server,
    browser,
  }) => {
    await prepare(page);
    await signUp(page, 'guest@example.com', CHILD);
    const parentEmail = page.getByTestId('parent-email-field');
    await expect(async () => {
      for (const name of ['failure', 'form']) {
        if (await SCREENS[name].shows(page).isVisible()) await SCREENS[name].goOn(page).catch(() => {});
      }
      await expect(parentEmail).toBeVisible({ timeout: 2000 });
    }).toPass();
    await parentEmail.fill('parent@example.com');
    await expect(async () => {
      for (const name of ['OK', 'Submit']) {
        if (await button(page, name).isVisible()) await button(page, name).click({ timeout: 1000 });
      }
      await expect(page.getByTestId('login-email')).toHaveValue('guest@example.com', { timeout: 2000 });
    }).toPass();

    const parent = await browser.newPage();
    await parent.goto(newestLink(server));
    await parent.getByRole('button').click();
    await expect(parent.getByText('Thank you')).toBeVisible();
    await parent.close();

    await page.getByTestId('login-password').fill(PASSWORD);
    await expect(async () => {
      for (const name of ['Got it', 'OK', 'Log in']) {
        if (await button(page, name).isVisible()) await button(page, name).click({ timeout: 1000 });
      }
      await expect(page.getByTestId('login-email')).toBeHidden({ timeout: 2000 });
    }).toPass();
    expect(await walk(page, look(page))).toContain('invitation');
    const teams = server.db.all`
      SELECT title FROM running_license JOIN team ON team.id = team_id JOIN user ON user.id = user_id
      WHERE email = 'guest@example.com'`;
    expect(teams).toEqual([{ title: 'Varsity' }]);
  });
}

test('somebody who was invited at another address types the code from the mail', async ({ page, server }) => {
  const code = await invite(server, 'mia.holt@example.com');
  await signUp(page, 'mia@example.com', ADULT);
  await page.getByTestId('create-acct-submit-button').click();
  await page.getByTestId('CoachDecisionButton-ConnectWithCoach').click();
  await button(page, 'Next').click();
  const field = page.getByLabel('Access Code', { exact: true });
  await field.fill('WRONG123');
  await button(page, 'Next').click();
  await expect(page.getByText('Access code is incorrect', { exact: true })).toBeVisible();
  await expectAccessible(page);
  await field.fill(`${code.slice(0, 3)} ${code.slice(3).toLowerCase()}`);
  await button(page, 'Next').click();
  await button(page, 'Connect').click();
  await walk(page, async () => undefined);
  await expect(openDay(page).getByText('Barn Opening')).toBeVisible();
});

test('somebody whose number pad writes the digits of another script creates an account and logs a weight', async ({
  page,
  server,
}) => {
  await signUp(page, 'mia@example.com', '١٩٩٩', '۰۷');
  await walk(page, async () => undefined);
  const user = server.db.get`SELECT date_of_birth FROM user WHERE email = 'mia@example.com'`;
  expect(user).toEqual({ date_of_birth: '1999-07-01' });

  await button(page, 'Add to this day').click();
  await button(page, 'Create Session').click();
  await button(openDay(page), /^Add Exercise/).click();
  await chooseExercise(page, 'Back Squat');
  await button(page, 'Add (1)').click();
  await button(page, 'Log block A, Back Squat').click();
  await button(openPage(page), /^Set 1, Kg: empty/).click();
  for (const key of ['६', '२', '٫', '५']) await page.locator(':focus').dispatchEvent('keydown', { key });
  await button(page, 'Log').click();
  await expect(button(openPage(page), /^Set 1, Kg: 62.5/)).toBeVisible();
});

test('a form that the server refuses says why, and a known address leads to the login', async ({
  page,
  server,
}) => {
  server.switches.captcha = true;
  await signUp(page, 'sam@example.com', ADULT);
  const proof = page.frameLocator('iframe').getByRole('checkbox');
  const submit = page.getByTestId('create-acct-submit-button');
  await expect(submit).toBeDisabled();
  await proof.click();
  await submit.click();
  await expect(page.getByText('Looks like you may have an account.')).toBeVisible();
  // The captcha is good for one attempt.
  await expect(submit).toBeDisabled();
  await page.getByRole('link', { name: 'Log In' }).click();
  await expect(page.getByText('Email or password is incorrect')).toBeVisible();
  await expect(page.getByTestId('login-email')).toHaveValue('sam@example.com');
});

test('a forgotten password is replaced by the link in the mail, which ends all sessions', async ({
  page,
  server,
  openPhoneOf,
}) => {
  const tablet = await openPhoneOf('sam');
  await logIn(page, 'sam', 'forgotten');
  await expect(page.getByText('Email or password is incorrect')).toBeVisible();
  await button(page, 'Forgot Password').click();
  await button(page, 'Send Email Link to Reset').click();
  await expect(page.getByText(/Instructions have been sent/)).toBeVisible();

  await page.goto(newestLink(server));
  await expect(button(page, 'Reset Password')).toBeVisible();
  expect(page.url()).not.toContain('secret');
  await expectAccessible(page);
  const password = page.getByLabel('Password', { exact: true }).filter({ visible: true });
  await password.fill('short');
  await button(page, 'Reset Password').click();
  await expect(page.getByText('Use at least 8 characters', { exact: true })).toBeVisible();
  await password.fill(PASSWORD);
  await button(page, 'Reset Password').click();
  await page.getByTestId('login-email').fill('sam@example.com');
  await page.getByTestId('login-password').fill(PASSWORD);
  await button(page, 'Log in').click();
  await expect(training(page)).toBeVisible();
  await tablet.reload();
  await expect(tablet.getByTestId('welcome')).toBeVisible();
});

test('a link to a new password signs out whoever opens it, but only if it is good', async ({
  server,
  openPhoneOf,
}) => {
  const page = await openPhoneOf('sam');
  await expect(training(page)).toBeVisible();
  await page.goto(`${server.url}/app/#/resetPassword?secret=invented`);
  await expect(page.getByText('You are still logged in.')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Go back').click();
  await expect(training(page)).toBeVisible();

  await page.request.post(`${server.url}/public/v5/users/account/sendResetPasswordEmail`, {
    data: { email: 'sam@example.com' },
  });
  // The page is left first: the link has to work when it starts the app, too.
  await page.goto('about:blank');
  await page.goto(newestLink(server));
  await expect(button(page, 'Reset Password')).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId('welcome')).toBeVisible();
});

test('the profile sends what was edited, the theme restarts the app, and a deleted account is gone', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('kim');
  const openSettings = async () => {
    await page.getByRole('tab', { name: 'Me', exact: true }).click();
    await button(page, 'Settings').click();
    await expectAccessible(page);
  };
  await openSettings();
  // Another device changes the name before this page shows the profile, and the city after that.
  server.db.run`UPDATE user SET name_last = 'Larsson' WHERE username = 'kim'`;
  await button(page, 'Profile').click();
  await expect(page.getByLabel('Last Name')).toHaveValue('Larsson');
  server.db.run`UPDATE user SET city = 'Odense' WHERE username = 'kim'`;
  await page.getByLabel('Height (cm)').fill('179');
  await expectAccessible(page);
  await button(page, 'Save').click();
  await expect(page.getByText('Your settings have been saved.')).toBeVisible();
  const kim = () =>
    server.db
      .get`SELECT city, weight_lbs, round(height_inches * 2.54, 3) AS cm FROM user WHERE username = 'kim'`;
  expect(kim()).toEqual({ city: 'Odense', weight_lbs: 141.1, cm: 179 });
  await page.getByLabel('Email').fill('sam@example.com');
  await button(page, 'Save').click();
  await expect(page.getByText('Email already in use', { exact: true })).toBeVisible();
  await page.goBack();

  await button(page, 'Light / Dark Mode').click();
  await expectAccessible(page);
  const darkMode = page.getByRole('switch', { name: 'Dark Mode' });
  for (const _change of ['on', 'and off again']) await darkMode.click();
  await expect(button(page, 'Set Theme')).toBeDisabled();
  await darkMode.click();
  await button(page, 'Set Theme').click();
  await button(page, 'Yep!').click();
  await expect(page.getByRole('switch', { name: 'Dark Mode' })).toBeHidden();
  expect(await page.evaluate(() => localStorage.getItem('theme'))).toBe('dark');

  await openSettings();
  await button(page, 'Profile').click();
  await button(page, 'Delete my account').click();
  await button(page, 'Yes, delete my account').click();
  await expect(heading(page, 'Sorry to see you go!')).toBeVisible();
  await button(page, 'Go to welcome screen').click();
  await expect(page.getByTestId('welcome')).toBeVisible();
  await logIn(page, 'kim');
  await expect(page.getByText('Email or password is incorrect')).toBeVisible();
});

/** The server does what it is asked, and the phone does not hear of it. */
async function loseAnswer(route: Route) {
  await route.fetch();
  await route.abort();
}

const openProfile = async (page: Page) => {
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'Settings').click();
  await button(page, 'Profile').click();
};

test('nobody tells a country or a height by opening its wheels', async ({ page, server, signIn }) => {
  await signIn('jo');
  await openProfile(page);
  await button(page, /^Country/).click();
  await expectAccessible(page);
  await button(page, 'Done').click();
  await button(page, 'Height: not set').click();
  await expectAccessible(page);
  await button(page, 'Done').click();
  await expect(button(page, 'Height: not set')).toBeVisible();
  await page.getByLabel('City').fill('Oslo');
  await button(page, 'Save').click();
  await expect(page.getByText('Your settings have been saved.')).toBeVisible();
  const jo = () => server.db.get`SELECT city, country, height_inches FROM user WHERE username = 'jo'`;
  expect(jo()).toEqual({ city: 'Oslo', country: '', height_inches: null });

  await button(page, /^Country/).click();
  await page.getByRole('combobox', { name: 'Country' }).selectOption('Norway');
  await button(page, 'Done').click();
  await button(page, 'Height: not set').click();
  await page.getByRole('combobox', { name: 'Feet' }).selectOption('5');
  await page.getByRole('combobox', { name: 'Inches' }).selectOption('9');
  await button(page, 'Done').click();
  await button(page, 'Save').click();
  await expect.poll(jo).toEqual({ city: 'Oslo', country: 'NO', height_inches: 69 });
});

test('of two pictures of oneself the one chosen last stays, also when its answer is lost', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('kim');
  await openProfile(page);
  const photo = page.getByTestId('profile-image');
  const choose = async (name: string) => {
    const chooser = page.waitForEvent('filechooser');
    await photo.click();
    await (await chooser).setFiles(`docs/${name}.png`);
  };
  const image = () =>
    server.db.get<{ image: string }>`SELECT image FROM user WHERE username = 'kim'`?.image.split('.')[0] ??
    '';
  const slowly = Promise.withResolvers<void>();
  await page.route(
    '**/profileImage',
    async (route) => {
      await slowly.promise;
      // The app may have given up this upload by now.
      await route.continue().catch(() => {});
    },
    { times: 1 },
  );
  await choose('athlete');
  await page.goBack();
  await button(page, 'Profile').click();
  const stored = page.waitForResponse('**/profileImage');
  await choose('coach');
  const { fullPath } = await (await stored).json();
  slowly.resolve();
  await expect(photo).toHaveAttribute('aria-busy', 'false');
  expect(fullPath).toContain(image());

  // The former one is gone from the server by then.
  await page.route('**/profileImage', loseAnswer, { times: 1 });
  await choose('chat');
  await expect.poll(() => fullPath.includes(image())).toBe(false);
  await expect(photo.locator(`img[src*="${image()}"]`)).toBeAttached();
});

test('an account is deleted though the first answer was lost', async ({ page, signIn }) => {
  await signIn('kim');
  await openProfile(page);
  await page.route('**/disable', loseAnswer, { times: 1 });
  await button(page, 'Delete my account').click();
  await button(page, 'Yes, delete my account').click();
  await expect(page.getByText('This account was deleted.')).toBeVisible();
  await expect(page.getByTestId('welcome')).toBeVisible();
});

test('new terms are asked for once', async ({ page, signIn }) => {
  await signIn('pat');
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText("We've updated our Terms of Use");
  await expectAccessible(page);
  await button(page, 'Submit').click();
  await expect(dialog.getByText('Please indicate whether you are older or younger than 16')).toBeVisible();
  const younger = page.getByRole('radio', { name: 'I am younger than 16 years old' });
  await younger.click();
  await button(page, 'Submit').click();
  await button(page, 'Go back').click();
  await expect(younger).toBeChecked();
  await page.getByRole('radio', { name: 'I am 16 years or older' }).click();
  await page.getByTestId('terms-of-use-checkbox').click();
  const sent = page.waitForResponse('**/userAgreementTerms/agree');
  await button(page, 'Submit').click();
  expect((await sent).status()).toBe(200);
  await expect(dialog).toBeHidden();
});
