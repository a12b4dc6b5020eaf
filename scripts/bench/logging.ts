/*
 * Measures three steps of logging on one page: going to the next cell, typing a digit and turning
 * to the next page of the session. The weeks are stored before the page is slowed down, as that
 * part isn't measured. The keypad has to stay open for the first two steps and is closed before
 * the pages are turned.
 */
import type { Browser, Page } from '@playwright/test';
import { signIn } from '../../e2e/signIn.ts';
import { placeNewProgram, startServer } from '../../e2e/world.ts';
import { storeWeeks, WEEKS_STORED } from './calendar.ts';
import { slowDown, timeToTurn } from './pages.ts';
import { median, type Row } from './row.ts';

/** The milliseconds from a press until the number above the keys is another one, and drawn. */
async function timeToType(page: Page, button: string) {
  // Runs in the page from before the click and is awaited after it, so that `before` still holds
  // the old number.
  const time = page.evaluate(() => {
    const read = () => document.querySelector('[data-testid="keypad-value"]')?.textContent;
    const before = read();
    return new Promise<number>((done) => {
      // Counts from the event's own time, which includes any wait of the click for a busy page.
      const measure = ({ timeStamp }: Event) => {
        const look = () => {
          if (read() === before) requestAnimationFrame(look);
          else requestAnimationFrame(() => done(performance.now() - timeStamp));
        };
        // Looks once a frame until the number differs, then waits one frame more for the drawing.
        // A press that leaves the number as it was would never end this.
        look();
      };
      addEventListener('click', measure, { once: true, capture: true });
    });
  });
  // Compares only the beginning of the label, so a value behind 'Set 1, Reps' doesn't matter.
  await page.locator(`:not([inert] *)[aria-label^="${button}"]`).first().click();
  return time;
}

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

  await timeToType(page, 'Set 1, Reps');
  let set = 1;
  const cell = await median(async () => {
    // Runs 2, 3, 4, 1 and then again from 2.
    set = (set % 4) + 1;
    const time = await timeToType(page, `Set ${set}, Lb`);
    await timeToType(page, `Set ${set}, Reps`);
    return time;
  });
  let digit = 0;
  const key = await median(() => {
    digit += 1;
    return timeToType(page, String(digit));
  });
  await page.getByRole('button', { name: 'Done', exact: true }).click();

  const pageTurn = await median(() => timeToTurn(page, 'Session', () => next.click()));

  await page.close();
  await server.remove();
  return [
    { name: 'The next page of a session, two years stored', value: pageTurn, unit: 'ms', aim: 300 },
    { name: 'The next cell', value: cell, unit: 'ms', aim: 100 },
    { name: 'A digit on the keypad', value: key, unit: 'ms', aim: 100 },
  ];
}
