/*
 * Measures the calendar with two years stored: a press on a day of another week, and the longest
 * frame while a thumb pages days and weeks. One page on a server of its own gives all three
 * figures, and the order counts: the weeks are stored at full speed, then the page is slowed down,
 * then it is measured. The way of storing weeks is exported, so that other benchmarks can begin
 * from the same state.
 */
import type { Browser, Page } from '@playwright/test';
import { signIn } from '../../e2e/signIn.ts';
import { placeNewProgram, startServer } from '../../e2e/world.ts';
import { slowDown, timeToTurn } from './pages.ts';
import { median, type Row } from './row.ts';

export const WEEKS_STORED = 104;
const WIDTH = 412;

/** Pages back until the device has so many weeks; with each also its neighbours are loaded. */
export async function storeWeeks(page: Page, count: number) {
  const strip = page.getByLabel('Weeks', { exact: true });
  // Goes three weeks a turn, as both neighbours load along. For 104 weeks it turns 35 times, from
  // week 0 to week 102.
  for (let week = 0; week < count; week += 3) {
    // Begins to wait before the scroll, since a response that came earlier than the wait would be
    // missed.
    const loaded = page.waitForResponse((response) => response.url().includes('programworkout/range'));
    await strip.evaluate((node, width) => node.scrollBy({ left: -3 * width, behavior: 'instant' }), WIDTH);
    await loaded;
  }
  await page.getByRole('button', { name: 'Today', exact: true }).click();
}

/** The longest time between two frames while a thumb pages back and forth. */
async function longestFrame(page: Page, y: number) {
  await page.evaluate(() => {
    let last = performance.now();
    globalThis.longestFrame = 0;
    // Keeps its maximum on `globalThis`, where the later `evaluate` can read it.
    const measure = (now: number) => {
      globalThis.longestFrame = Math.max(globalThis.longestFrame, now - last);
      last = now;
      requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);
  });
  const thumb = await page.context().newCDPSession(page);
  // Without `x` the list of points is empty, as the end of a touch requires.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    thumb.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y }] });
  for (const direction of [1, 1, 1, -1, -1, -1]) {
    // The thumb crosses 240 pixels around the middle: for direction 1 from 206 - 120 = 86 to 326,
    // for -1 from 326 to 86.
    const start = WIDTH / 2 - direction * 120;
    await touch('touchStart', start);
    for (let moved = 20; moved <= 240; moved += 20) await touch('touchMove', start + direction * moved);
    await touch('touchEnd');
    // Frames of this second count too, so what is drawn after the thumb has left is measured as
    // well.
    await page.waitForTimeout(1000);
  }
  return page.evaluate(() => globalThis.longestFrame);
}

export async function calendar(browser: Browser): Promise<Row[]> {
  const server = await startServer();
  await placeNewProgram(server);
  const page = await browser.newPage({
    baseURL: server.url,
    viewport: { width: WIDTH, height: 915 },
    hasTouch: true,
  });
  await signIn(page, 'sam');
  await page.getByText('Start Session').first().waitFor();
  await storeWeeks(page, WEEKS_STORED);
  await slowDown(page);

  const strip = page.getByLabel('Weeks', { exact: true });
  const dates = page.getByRole('tablist', { name: 'Days of the week' }).and(page.locator(':not([inert])'));
  const weekChange = await median(async () => {
    await strip.evaluate((node, width) => node.scrollBy({ left: -width, behavior: 'instant' }), WIDTH);
    await page.waitForTimeout(1000);
    return timeToTurn(page, 'Days', () => dates.getByRole('tab').nth(2).click());
  });
  // The height of the thumb decides what it pages: the days at 500, the weeks at 75.
  const days = await longestFrame(page, 500);
  const weeks = await longestFrame(page, 75);

  await page.close();
  await server.remove();
  return [
    { name: 'A day of another week, two years stored', value: weekChange, unit: 'ms', aim: 500 },
    { name: 'The longest frame while paging days', value: days, unit: 'ms', aim: 100 },
    { name: 'The longest frame while paging weeks', value: weeks, unit: 'ms', aim: 100 },
  ];
}
