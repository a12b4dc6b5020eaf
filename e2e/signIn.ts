import type { Page } from '@playwright/test';
import { PASSWORD } from './world.ts';

/** Signs in as one of the demo accounts and waits for the home tabs. */
export async function signIn(page: Page, address: string, account: string) {
  await page.goto(`${address}/app/`);
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByTestId('login-email').fill(`${account}@example.com`);
  await page.getByTestId('login-password').fill(PASSWORD);
  await page.getByTestId('login-with-user-info-button').click();
  await page.getByRole('tab').first().waitFor();
}
