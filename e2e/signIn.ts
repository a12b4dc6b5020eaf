import type { Page } from '@playwright/test';
import { PASSWORD } from './world.ts';

/** Fills in the login form and sends it; not every account gets home at once. */
export async function logIn(page: Page, account: string, password = PASSWORD) {
  await page.goto('/app/');
  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await page.getByTestId('login-email').fill(`${account}@example.com`);
  await page.getByTestId('login-password').fill(password);
  await page.getByTestId('login-with-user-info-button').click();
}

/** Signs in as one of the demo accounts and waits for the home tabs. */
export async function signIn(page: Page, account: string) {
  await logIn(page, account);
  await page.getByRole('tab').first().waitFor();
}
