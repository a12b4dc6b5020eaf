/*
 * Tries what survives when pages close, the connection fails, a login expires or an answer breaks
 * a screen. All tests but the offline one watch the title of Sam's session: "Garage Circuit" is
 * what the server starts with, "Backyard Circuit" the change, so the name on screen tells which
 * value won. Trouble is made from outside the app, through routes, the clock and the database.
 * Pages of one context share their storage, which lets a later page pick up what an earlier one
 * left.
 */
import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, isScriptWith, logOut, setVisibility, test } from './fixtures.ts';
import { signIn as signInOn } from './signIn.ts';

const isOnWelcome = (page: Page) => expect(page.getByTestId('welcome')).toBeVisible();
/** The title of today's session on Sam's own calendar. */
const title = (page: Page) => page.getByRole('textbox', { name: 'Session title' }).first();

test('what was not sent outlives the page and the session, and goes out under its own user’s name', async ({
  page: firstPage,
  context,
  server,
  signIn,
}) => {
  // Looks past the app into the database; a missing row comes back as `undefined`.
  const isOnServer = () =>
    server.db.get`SELECT 1 FROM workout WHERE title = 'Backyard Circuit'` !== undefined;
  await signIn('sam');
  await expect(title(firstPage)).toHaveValue('Garage Circuit');
  // Set on the context, so it also holds for pages opened later. The single star covers one path
  // segment: `v5/workouts/12` is aborted, `v5/workouts/12/addExercises` is not.
  await context.route('**/v5/workouts/*', (route) => route.abort());
  await title(firstPage).fill('Backyard Circuit');
  await title(firstPage).blur();
  await firstPage.close();

  const secondPage = await context.newPage();
  await secondPage.goto('/app/');
  await expect(title(secondPage)).toHaveValue('Backyard Circuit');
  // This page is closed first: its last calls would end the session, and the next page could not say so.
  await secondPage.close();

  // Ends every login at once, while no page is open to notice it.
  server.db.run`UPDATE login SET expires_at = 0`;
  const page = await context.newPage();
  await page.goto('/app/');
  await isOnWelcome(page);
  await expect(page.getByText('Please Log In Again')).toBeVisible();
  await expectAccessible(page);
  // From here on the change could be sent, and Kim is the next to sign in: the moment at which it
  // might go out under the wrong name.
  await context.unroute('**/v5/workouts/*');

  await signInOn(page, 'kim');
  // Kim's calendar must be there first, as a page still loading would have no title either.
  await expect(page.getByRole('tab', { name: /, 1 session/ }).first()).toBeVisible();
  await expect(title(page)).toHaveCount(0);
  await logOut(page);
  expect(isOnServer()).toBe(false);

  await signInOn(page, 'sam');
  // Polled, since signing in does not wait for the change to be sent.
  await expect.poll(isOnServer).toBe(true);
  await expect(title(page)).toHaveValue('Backyard Circuit');
});

test('a title that is still being typed outlives the page', async ({ page, signIn }) => {
  await signIn('sam');
  // No blur here, unlike in the other tests: the field still has the focus when the page reloads.
  await title(page).fill('Backyard Circuit');
  await page.reload();
  await expect(title(page)).toHaveValue('Backyard Circuit');
});

test('two open pages of the app know what was entered in either, also without a connection', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('sam');
  const other = await context.newPage();
  await other.goto('/app/');
  await expect(title(other)).toHaveValue('Garage Circuit');
  // Blocked only after both pages have loaded, so the new title cannot reach the other page by way
  // of the server.
  await context.route('**/v5/workouts/*', (route) => route.abort());
  await title(page).fill('Backyard Circuit');
  await title(page).blur();
  await expect(title(other)).toHaveValue('Backyard Circuit');

  // The other page has also stored the title.
  await page.close();
  await other.reload();
  await expect(title(other)).toHaveValue('Backyard Circuit');
});

test('whoever signs out on one page does so on every other', async ({ page, context, signIn }) => {
  await signIn('sam');
  const other = await context.newPage();
  await other.goto('/app/');
  await expect(title(other)).toHaveValue('Garage Circuit');
  await logOut(page);
  await isOnWelcome(other);
});

test('without a signal every tab opens, also for the first time, and the way to log out is there', async ({
  page,
  context,
  signIn,
}) => {
  // The connection is cut only after this script has arrived, as screens not opened before need
  // their code already there.
  const lastScript = page.waitForResponse((script) => isScriptWith('session templates', script));
  await signIn('sam');
  await lastScript;
  await context.setOffline(true);
  for (const tab of ['History', 'Chat', 'Library', 'Me']) {
    await page.getByRole('tab', { name: tab }).click();
    await expect(page.getByText('Screen Did Not Load')).toHaveCount(0);
  }
  await button(page, 'Settings').click();
  await expect(page.getByText('Logout')).toBeVisible();
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, 'Filter teams').click();
  await button(page, 'Manage').click();
  await expect(button(page, 'Enter Access Code')).toBeVisible();
});

test('hours later the app shows what has changed meanwhile', async ({ page, server, signIn }) => {
  // Installed before the app starts, so that its timers and dates follow the clock that is moved
  // three hours on below.
  await page.clock.install();
  await signIn('sam');
  await expect(title(page)).toHaveValue('Garage Circuit');

  await setVisibility(page, 'hidden');
  server.db.run`UPDATE workout SET title = 'Backyard Circuit' WHERE title = 'Garage Circuit'`;
  await page.clock.fastForward('03:00:00');
  await setVisibility(page, 'visible');
  await expect(title(page)).toHaveValue('Backyard Circuit');
});

test('a screen that fails on what is stored is repaired by signing out', async ({ page, signIn }) => {
  await signIn('sam');
  await expect(title(page)).toBeVisible();
  await page.route('**/programworkout/range*', async (route) => {
    const response = await route.fetch();
    // Turns `"title":"Garage Circuit"` into `"title":{}`: still valid JSON, but no longer a text.
    const body = (await response.text()).replaceAll(/"title":"[^"]*"/g, '"title":{}');
    await route.fulfill({ response, body });
  });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Whoops!' })).toBeVisible();
  await expectAccessible(page);
  // Nothing covers the end of the text, also on the smallest screen.
  await page.setViewportSize({ width: 320, height: 568 });
  // A trial makes all the checks of a click without clicking, so it fails if something covers the
  // link and otherwise leaves the screen as it is.
  await page.getByRole('link').click({ trial: true });
  // The server's answers are sound again from here, yet a restart still fails: the broken one is
  // already stored, and signing out is what removes it.
  await page.unroute('**/programworkout/range*');
  await button(page, 'Restart').click();
  await expect(page.getByRole('heading', { name: 'Whoops!' })).toBeVisible();

  await button(page, 'Log Out').click();
  await isOnWelcome(page);
  await signIn('sam');
  await expect(title(page)).toHaveValue('Garage Circuit');
});
