import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, test } from './fixtures.ts';

const PASSWORD = 'correct horse';

type Newcomer = { name?: string; email: string; born: [month: string, day: string, year: string] };

/** Fills in the form; an adult agrees to the terms. */
async function signUp(page: Page, { name = 'Mia Holt', email, born }: Newcomer) {
  await page.goto('/app/');
  await button(page, 'Create Account').click();
  await page.getByTestId('create-acct-name-field').fill(name);
  await page.getByTestId('create-acct-email-field').fill(email);
  await page.getByTestId('create-acct-password-field').fill(PASSWORD);
  await page.getByLabel('Month of birth').fill(born[0]);
  await page.getByLabel('Day of birth').fill(born[1]);
  await page.getByLabel('Year of birth').fill(born[2]);
  const agreement = page.getByTestId('terms-of-use-checkbox');
  if (await agreement.isEnabled()) await agreement.click();
  await page.getByTestId('create-acct-submit-button').click();
}

const adult: Newcomer = { email: 'mia@example.com', born: ['03', '15', '1999'] };

const isInCalendar = (page: Page) =>
  expect(page.getByRole('tab', { name: 'Training', exact: true })).toHaveAttribute('aria-selected', 'true');

test('who signs up alone sets unit and notifications and stands in the calendar', async ({
  page,
  server,
}) => {
  await signUp(page, adult);
  await expect(page.getByRole('heading', { name: 'Getting started' })).toBeVisible();
  await page.getByTestId('CoachDecisionButton-LogYourOwnTraining').click();
  await expectAccessible(page);
  await button(page, 'Next').click();

  await page.getByRole('radio', { name: 'kg' }).click();
  await expectAccessible(page);
  await button(page, 'Next').click();
  await page.getByRole('switch', { name: 'Turn on notifications as email' }).click();
  await expectAccessible(page);
  await button(page, 'Next').click();
  await expect(button(page, 'Select Photo')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Skip').click();
  await isInCalendar(page);

  const user = () =>
    server.db.get`SELECT name_first, name_last, use_metric FROM user WHERE email = ${adult.email}`;
  await expect.poll(user).toEqual({ name_first: 'Mia', name_last: 'Holt', use_metric: 1 });
  await page.reload();
  await isInCalendar(page);
});
