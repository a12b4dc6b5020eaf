import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, reconnect, test } from './fixtures.ts';

const openChannel = async (page: Page, name: string | RegExp) => {
  await page.getByRole('tab', { name: /Chat/ }).click();
  await button(page, name).first().click();
};

async function write(page: Page, text: string) {
  await page.getByRole('textbox').last().fill(text);
  await button(page, 'Send').click();
}

const messages = (page: Page) => page.getByLabel('Messages', { exact: true });

test('a coach and an athlete talk, each on a phone of their own, and one of them loses the connection', async ({
  page: athlete,
  signIn,
  openPhoneOf,
}) => {
  const coach = await openPhoneOf('coach');
  await signIn('sam');
  await openChannel(athlete, /^Dana Brooks/);
  await expect(athlete.getByText('Say 👋 to Dana to get the party started.')).toBeVisible();
  await expectAccessible(athlete);
  await openChannel(coach, /^Sam /);

  await write(athlete, 'My knee clicks.');
  await expect(messages(coach).getByText('My knee clicks.')).toBeVisible();
  await athlete.context().setOffline(true);
  // Two equal messages are two, and the first one stands first.
  for (const text of ['ok', 'ok', 'But it does not hurt.']) await write(athlete, text);
  await expect(messages(athlete).getByText('Waits for a connection')).toHaveCount(3);
  await write(coach, 'Does it hurt?');
  await expect(messages(coach).getByText('Does it hurt?')).toBeVisible();

  await reconnect(athlete);
  const said = ['But it does not hurt.', 'ok', 'ok', 'Does it hurt?', 'My knee clicks.'];
  for (const phone of [athlete, coach]) {
    await expect(messages(phone).getByText('Sending…')).toHaveCount(0);
    await expect(messages(phone).getByText(/ok|hurt|clicks/)).toHaveText(said);
  }
  await expectAccessible(athlete);
});
