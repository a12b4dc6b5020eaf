import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, isScriptWith, reconnect, test } from './fixtures.ts';
import { logIn } from './signIn.ts';
import { PASSWORD } from './world.ts';

// The name of a tab may begin with what is new there, so only its end is compared.
const tab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`${name}$`) });
const areas = (page: Page) => page.getByRole('tablist', { name: 'Areas of the app' }).getByRole('tab');
const isOnWelcome = (page: Page) => expect(page.getByTestId('welcome')).toBeVisible();

for (const theme of ['light', 'dark'] as const) {
  test(`an athlete signs in, stays signed in and signs out (${theme})`, async ({ page, signIn }) => {
    await page.emulateMedia({ colorScheme: theme });
    await page.goto('/app/');
    await isOnWelcome(page);
    await expectAccessible(page);
    await button(page, 'Log In').click();
    await expect(page.getByTestId('login-email')).toBeFocused();
    await expectAccessible(page);

    await signIn('sam', { theme });
    await expect(areas(page)).toHaveText(['Training', 'History', 'Chat', 'Library', 'Me']);
    expect(page.url()).not.toContain(PASSWORD);
    await page.reload();
    await expect(tab(page, 'Training')).toHaveAttribute('aria-selected', 'true');

    // On a busy phone a tap may take this long.
    await tab(page, 'Me').click({ delay: 700 });
    await expect(page.getByRole('heading', { name: 'Sam Reed' })).toBeVisible();
    await expectAccessible(page);
    await button(page, 'Settings').click();
    await expect(button(page, 'Logout')).toBeVisible();
    await expectAccessible(page);
    await button(page, 'Logout').click();
    await button(page, 'Yep').click();
    await isOnWelcome(page);
    await page.reload();
    await isOnWelcome(page);
  });
}

test('a coach begins with the athletes', async ({ page, signIn }) => {
  await signIn('coach');
  await expect(areas(page)).toHaveText(['Home', 'Training', 'Chat', 'Library', 'Me']);
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true');
  await expectAccessible(page);
});

test('a wrong password is said to be wrong, a missing connection is not', async ({ page, context }) => {
  await logIn(page, 'sam', 'wrong');
  await expect(page.getByText('Email or password is incorrect')).toBeVisible();
  await expectAccessible(page);

  await page.getByTestId('login-password').fill(PASSWORD);
  await expect(page.getByText('Email or password is incorrect')).toBeHidden();
  await context.setOffline(true);
  await button(page, 'Log in').click();
  await expect(page.getByText('Offline Mode', { exact: true })).toBeVisible();
  await button(page, 'Got it').click();

  await reconnect(page);
  await button(page, 'Log in').click();
  await expect(tab(page, 'Training')).toBeVisible();
});

test('without a server the app still opens, at once, with what it had', async ({ page, context, signIn }) => {
  await signIn('sam');
  const session = page.getByText('Garage Circuit');
  await expect(session).toBeVisible();

  await page.route(
    ({ pathname }) => !pathname.startsWith('/app/'),
    (route) => route.abort(),
  );
  await page.reload();
  // Whatever waits for an answer would take 15 seconds.
  await expect(session).toBeVisible({ timeout: 10_000 });

  await tab(page, 'Chat').click();
  const banner = page.getByText('Offline Mode: Logging data saved locally.');
  await context.setOffline(true);
  await expect(banner).toBeVisible();
  await expectAccessible(page);
  await context.setOffline(false);
  await expect(banner).toBeHidden();

  // A phone may be without a signal from the first moment on.
  await page.addInitScript(() => Object.defineProperty(Navigator.prototype, 'onLine', { get: () => false }));
  await page.reload();
  await expect(banner).toBeVisible();
});

test('maintenance shows while it lasts', async ({ page, server, signIn }) => {
  await signIn('coach');
  server.switches.maintenance = true;
  await page.reload();
  const banner = button(page, 'Under Maintenance: What does this mean?');
  await banner.click();
  await expect(page.getByText('App is temporarily offline')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'OK').click();

  server.switches.maintenance = false;
  await page.reload();
  await expect(tab(page, 'Training')).toBeVisible();
  await expect(banner).toBeHidden();
});

test('a session that has ended leads back to the first screen', async ({ page, server, signIn }) => {
  await signIn('sam');
  server.db.run`UPDATE login SET expires_at = 0`;
  await page.reload();
  await isOnWelcome(page);
  await signIn('sam');
});

test('an app that is too old only offers the update', async ({ page, server, signIn }) => {
  server.switches.lowestAppVersion = '99.0.0';
  await signIn('coach');
  await expect(page.getByText('Update Required')).toBeVisible();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(button(page, 'Update')).toBeVisible();
});

for (const [account, deadline] of [
  ['minor', '72 hours'],
  ['teen', '14 days'],
] as const) {
  test(`${account} asks a parent for consent`, async ({ page, server }) => {
    await logIn(page, account);
    await expect(page.getByRole('dialog')).toContainText(`is not granted within ${deadline}`);
    await expectAccessible(page);

    const address = page.getByTestId('parent-email-field');
    await expect(address).toBeFocused();
    await button(page, 'Send email').click();
    await expect(page.getByText('Missing required entry', { exact: true })).toBeVisible();
    await address.fill('no address');
    await button(page, 'Send email').click();
    await expect(page.getByText('Enter a valid email address', { exact: true })).toBeVisible();

    await address.fill('parent@example.com');
    await button(page, 'Send email').click();
    await expect(page.getByText(/Email has been sent to parent@example.com/)).toBeVisible();
    await expect(button(page, 'Log in')).toBeVisible();
    const sent = server.db.get<{ count: number }>`
      SELECT count(*) AS count FROM mail WHERE "to" = 'parent@example.com'`;
    expect(sent?.count).toBe(1);
    await page.reload();
    await isOnWelcome(page);
  });
}

test('a new athlete is greeted once', async ({ page }) => {
  await logIn(page, 'new');
  await button(page, 'Let’s Go').click();
  await expectAccessible(page);
  for (const name of ['Next', 'Next', 'Skip']) await button(page, name).click();
  await expect(tab(page, 'Training')).toBeVisible();
  await page.reload();
  await expect(tab(page, 'Training')).toBeVisible();
});

test('an account that does not load can be asked for again', async ({ page }) => {
  await page.clock.install();
  await page.route('**/user/mobile*', (route) => route.abort());
  await logIn(page, 'sam');
  await expect(page.getByTestId('login-email')).toBeHidden();
  await page.clock.runFor(15_000);
  await expect(page.getByText('Your Account Did Not Load')).toBeVisible();
  await expectAccessible(page);

  const call = page.waitForRequest('**/user/mobile*');
  await button(page, 'Try Again').click();
  await call;
  await expect(page.getByText('Your Account Did Not Load')).toBeHidden();

  await page.unroute('**/user/mobile*');
  await expect(async () => {
    // The app goes on asking by itself, after growing pauses.
    await page.clock.runFor(10_000);
    await expect(tab(page, 'Training')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test('a screen whose script does not arrive opens by itself once it does', async ({ page, signIn }) => {
  await page.route('**/*.js', async (route) => {
    const script = await route.fetch();
    const isNeeded =
      (await isScriptWith('Search exercises and circuits', script)) ||
      (await isScriptWith('Done Training', script));
    await (isNeeded ? route.abort() : route.continue());
  });
  await signIn('sam');
  // The logging screen has no title bar: the message in its place has to offer the way back.
  await button(page, /^Start Session/)
    .first()
    .click();
  await expect(page.getByText('Screen Did Not Load')).toBeVisible();
  await button(page, 'Go back').click();
  await tab(page, 'History').click();
  await expect(page.getByText('Screen Did Not Load')).toBeVisible();
  await expectAccessible(page);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await expect(page.getByRole('heading', { name: 'History' })).toBeVisible();
});

test('after an update of the server a page says why it has to start again to open a screen', async ({
  page,
  signIn,
}) => {
  await page.route('**/*.js', async (route) => {
    const script = await route.fetch();
    const isGone = await isScriptWith('Search exercises and circuits', script);
    await (isGone ? route.fulfill({ status: 404 }) : route.fulfill({ response: script }));
  });
  await signIn('sam');
  await page.route('**/app/', async (route) => {
    const next = await route.fetch();
    await route.fulfill({ response: next, body: (await next.text()).replace('/index-', '/index-next-') });
  });
  await tab(page, 'History').click();
  await expect(page.getByText('The app was updated while it was open.')).toBeVisible();
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const start = page.waitForEvent('load');
  await button(page, 'Try Again').click();
  await start;
  await tab(page, 'History').click();
  await expect(page.getByRole('heading', { name: 'History' })).toBeVisible();
});
