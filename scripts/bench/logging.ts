import type { Browser } from '@playwright/test';
import { signIn } from '../../e2e/signIn.ts';
import { placeNewProgram, startServer } from '../../e2e/world.ts';
import { storeWeeks, WEEKS_STORED } from './calendar.ts';
import { slowDown, timeToTurn } from './pages.ts';
import { median, type Row } from './row.ts';

/** In a session of fifteen blocks, with two years of training stored. */
export async function logging(browser: Browser): Promise<Row[]> {
  const server = await startServer();
  await placeNewProgram(server);
  const page = await browser.newPage({
    baseURL: server.url,
    viewport: { width: 412, height: 915 },
    hasTouch: true,
  });
  await signIn(page, 'sam');
  await page.getByText('Start Session').first().waitFor();
  await storeWeeks(page, WEEKS_STORED);
  await page.getByRole('button', { name: 'Log block B, Squat and Row' }).first().click();
  const next = page.getByRole('button', { name: 'Next', exact: true });
  await next.waitFor();
  await slowDown(page);

  const pageTurn = await median(() => timeToTurn(page, 'Session', () => next.click()));

  await page.close();
  await server.remove();
  return [{ name: 'The next page of a session, two years stored', value: pageTurn, unit: 'ms', aim: 300 }];
}
