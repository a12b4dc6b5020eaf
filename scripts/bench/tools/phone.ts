import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, parse } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { allowQuickClicks } from '../../../e2e/fixtures.ts';
import { type JourneyServer, placeNewProgram, startServer } from '../../../e2e/world.ts';
import { bundleFolder } from '../../browserBundle.ts';
import { buildPage } from '../../buildPage.ts';
import { findChromium } from '../../chromium.ts';
import { slowDown, timeUntilShown } from './pages.ts';
import type { Row } from './row.ts';

export const WIDTH = 412;

const WEEKS_STORED = 104;

/** Pages back until the device has two years; with each week also its neighbours are loaded. */
async function storeTwoYears(page: Page) {
  const strip = page.getByLabel('Weeks', { exact: true });
  for (let week = 0; week < WEEKS_STORED; week += 3) {
    await Promise.all([
      page.waitForResponse((response) => response.url().includes('programworkout/range')),
      strip.evaluate((node, width) => node.scrollBy({ left: -3 * width, behavior: 'instant' }), WIDTH),
    ]);
  }
  await page.getByRole('button', { name: 'Today', exact: true }).click();
  // Until the last of it is written.
  await page.waitForTimeout(2000);
}

const build = (entry: string) =>
  buildPage(`scripts/bench/tools/${entry}`, join(bundleFolder, '..', parse(entry).name), 'scripts/bench');

/** The phone of a demo account: a browser that has run the app before. Sam's has two years of training stored. */
export async function takePhone(account: string) {
  const profile = mkdtempSync(join(tmpdir(), 'vantorix-bench-'));
  const server = await startServer();
  const servers: JourneyServer[] = [server];
  await placeNewProgram(server);
  const context = await chromium.launchPersistentContext(profile, {
    executablePath: findChromium(),
    viewport: { width: WIDTH, height: 915 },
    hasTouch: true,
  });
  await context.setStorageState(server.signedIn(account));
  await allowQuickClicks(context);

  async function openApp() {
    const page = await context.newPage();
    await page.goto(`${server.url}/app/`);
    await page.getByRole('tab').first().waitFor();
    await page.waitForLoadState('networkidle');
    return page;
  }

  const phone = {
    context,
    server,
    /** The address of a page that is made of one file of `bench/tools`. */
    async serve(entry: string) {
      const another = await startServer({ bundle: await build(entry) });
      servers.push(another);
      return `${another.url}/app/`;
    },
    /** Puts years of training on the device, as if the app had loaded them week by week. */
    async storeTraining(training: Parameters<typeof storeTraining>[0]) {
      const bundle = await build('longYears.ts');
      const page = await context.newPage();
      // In the app's place: what is stored belongs to its address.
      await page.route(`${server.url}/app/**`, (route) =>
        route.fulfill({
          path: join(bundle, parse(route.request().url()).base.replace(/^app$/, 'index.html')),
        }),
      );
      await page.goto(`${server.url}/app/`);
      await page.evaluate((wanted) => globalThis.storeTraining(wanted), training);
      await page.close();
    },
    /** The milliseconds from the start of loading an address until the page shows a text. */
    async timeToOpen(address: string, text: string) {
      const page = await context.newPage();
      await slowDown(page);
      await page.goto(address, { waitUntil: 'commit' });
      const time = await timeUntilShown(page, text);
      await page.close();
      return time;
    },
    /** A page with the app's first screen, on a processor as slow as a phone's, unless it only prepares something. */
    async openApp({ isSlow = true } = {}) {
      const page = await openApp();
      if (isSlow) await slowDown(page);
      return page;
    },
    async closePages() {
      // Without any page the browser would close.
      await context.newPage();
      for (const page of context.pages().slice(0, -1)) await page.close();
    },
    async putAway() {
      await context.close();
      for (const running of servers) await running.remove();
      rmSync(profile, { recursive: true });
    },
  };

  const page = await openApp();
  if (account === 'sam') await storeTwoYears(page);
  await phone.closePages();
  return phone;
}

export type Phone = Awaited<ReturnType<typeof takePhone>>;

/** The browser keeps the compiled scripts of a page that it has seen twice. */
export async function warmUp(open: () => Promise<unknown>) {
  for (let time = 0; time < 3; time += 1) await open();
}

/** Names the types of a row. */
export const phoneRow = <Prepared = Phone>(row: Row<Prepared, Phone>) => row;
