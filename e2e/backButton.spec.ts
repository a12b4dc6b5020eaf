/*
 * Checks where Back of the browser leads: out of an open dialog, menu or screen first, then to the
 * tab before, and at the last out of the app. The tests sign in, open things one after another and
 * then call goBack, checking after each step what is shown. They rely on the order of the clicks,
 * since each Back has to undo one of them. The last test is about memory instead: a closed screen
 * must be free to be collected.
 */
import { button, expect, openDay, test } from './fixtures.ts';

test('the Back button of the browser closes, goes back and leaves as that of a phone does', async ({
  page,
  signIn,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await signIn('sam');
  const address = page.url();
  await tab('Chat').click();
  await tab('Me').click();
  await button(page, 'Settings').click();
  // The app's own way back takes the closed screen out of the browser's history: Back must not stop there.
  await button(page, 'Go back').click();
  // The second visit counts once: four Backs lead from the question over Settings, Me and Chat to
  // Training.
  await button(page, 'Settings').click();
  await button(page, 'Logout').click();
  await expect(button(page, 'Yep')).toBeVisible();

  await page.goBack();
  await expect(button(page, 'Yep')).toBeHidden();
  await expect(button(page, 'Logout')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Sam Reed' })).toBeVisible();
  await page.goBack();
  await expect(tab('Chat')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(tab('Training')).toHaveAttribute('aria-selected', 'true');
  // Screens and tabs leave no trace in the address, so it has to be the one from just after the
  // sign-in.
  expect(page.url()).toBe(address);

  await page.reload();
  await tab('Library').click();
  await page.goBack();
  await expect(tab('Training')).toHaveAttribute('aria-selected', 'true');
  // Training is the first entry of the app, so one more Back ends on the blank page that the
  // browser started with.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('the Back button closes the menu of a day, and then leaves the tab', async ({ page, signIn }) => {
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await signIn('sam');
  await tab('Chat').click();
  // The way over Chat puts an entry behind Training, to which the second Back can go.
  await tab('Training').click();
  await button(openDay(page), 'Add to this day').click();
  await expect(button(page, 'Create Session')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Create Session')).toBeHidden();
  await expect(tab('Training')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(tab('Chat')).toHaveAttribute('aria-selected', 'true');
});

test('after a log-out the Back button does not lead into the account', async ({ page, signIn }) => {
  await signIn('sam');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'Settings').click();
  await button(page, 'Logout').click();
  await button(page, 'Yep').click();
  await expect(page.getByTestId('welcome')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a screen that one has left is gone from memory too', async ({ page, signIn }) => {
  await signIn('sam');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'Settings').click();
  // The handle holds the WeakRef and not the button, so the test itself does not keep the element
  // alive.
  const logout = await button(page, 'Logout').evaluateHandle((shown) => new WeakRef(shown));
  await button(page, 'Go back').click();
  await button(page, 'Settings').click();
  // A single collection need not free the element at once, so asking for one and looking are
  // repeated until it is gone.
  await expect(async () => {
    await page.requestGC();
    expect(await logout.evaluate((left) => left.deref() === undefined)).toBe(true);
  }).toPass();
});
