import AxeBuilder from '@axe-core/playwright';
import {
  type APIResponse,
  type BrowserContext,
  test as base,
  expect,
  type Locator,
  type Page,
  type Response,
} from '@playwright/test';
import dayjs from 'dayjs';
import { signIn } from './signIn.ts';
import { type JourneyServer, placeNewProgram, startServer } from './world.ts';

export { expect };

type Fixtures = {
  /** Whether Sam is still to be asked, a few seconds after the start, when a new program begins. */
  hasNewProgram: boolean;
  /**
   * Whether the app takes a click on something that has only just appeared under the last one. Journeys mean such clicks, as
   * they know what comes. Of a person the app takes them for a second tap, and ignores them.
   */
  knowsWhatComes: boolean;
  server: JourneyServer;
  /** Opens the app and signs in as one of the demo accounts: `signIn('sam')`. */
  signIn: (account: string, options?: { theme?: 'light' | 'dark' }) => Promise<void>;
  /** The phone of somebody else, who is signed in. */
  openPhoneOf: (account: string) => Promise<Page>;
};

/** A turn of the wheel after each click tells the app that somebody has scrolled, and so has seen what is there now. */
export const allowQuickClicks = (context: BrowserContext) =>
  context.addInitScript(() => addEventListener('click', () => dispatchEvent(new Event('wheel')), true));

async function prepare(context: BrowserContext, knowsWhatComes: boolean) {
  // With this, the app throws an error where it would otherwise ignore that a screen can't be opened.
  await context.addInitScript(() => Object.assign(globalThis, { isJourney: true }));
  if (knowsWhatComes) await allowQuickClicks(context);
  // To run on another day, `faketime '2027-02-28 12:00' npm run e2e` moves all but the browser there, and this its pages.
  if (process.env.FAKETIME) await context.clock.install();
}

/** A journey has a server of its own with the demo world, and a page that fails it on an uncaught error. */
export const test = base.extend<Fixtures>({
  hasNewProgram: [false, { option: true }],
  knowsWhatComes: [true, { option: true }],
  server: async ({ hasNewProgram }, use) => {
    const server = await startServer();
    if (!hasNewProgram) await placeNewProgram(server);
    await use(server);
    await server.remove();
  },
  baseURL: async ({ server }, use) => use(server.url),
  context: async ({ context, knowsWhatComes }, use) => {
    await prepare(context, knowsWhatComes);
    await use(context);
  },
  page: async ({ page }, use) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await use(page);
    expect(errors).toEqual([]);
  },
  signIn: async ({ page, context, server }, use) => {
    await use(async (account, { theme = 'light' } = {}) => {
      await page.emulateMedia({ colorScheme: theme });
      if (page.url() !== 'about:blank') return signIn(page, account);
      // At the start of a journey the session is put into the browser. The way through the screens has a journey of its own.
      await context.setStorageState(server.signedIn(account));
      await page.goto('/app/');
      await page.getByRole('tab').first().waitFor();
    });
  },
  openPhoneOf: async ({ browser, server, knowsWhatComes }, use) => {
    const phones: BrowserContext[] = [];
    const errors: Error[] = [];
    await use(async (account) => {
      const phone = await browser.newContext({ storageState: server.signedIn(account) });
      phones.push(phone);
      await prepare(phone, knowsWhatComes);
      const page = await phone.newPage();
      page.on('pageerror', (error) => errors.push(error));
      await page.goto(`${server.url}/app/`);
      return page;
    });
    for (const phone of phones) await phone.close();
    expect(errors).toEqual([]);
  },
});

/** Within reach: what lies behind a screen or waits for a swipe is inert. */
export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true }).and(within.locator(':not([inert] *)'));

/** Logs out, from one of the home tabs. */
export async function logOut(page: Page) {
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'Settings').click();
  await button(page, 'Logout').click();
  await button(page, 'Yep').click();
  await page.getByTestId('welcome').waitFor();
}

/** Ticks an exercise in the list to choose from. */
export async function chooseExercise(page: Page, title: string) {
  await page.getByPlaceholder('Search exercises and circuits').fill(title);
  const found = page.getByRole('checkbox', { name: title, exact: true });
  // The row may still belong to the whole list, which is just being replaced by what was found.
  await expect(() => found.setChecked(true, { timeout: 2000 })).toPass();
}

/** The page of the session that is being logged. What is drawn ahead of a swipe is inert. */
export const openPage = (page: Page) =>
  page.getByLabel('Session', { exact: true }).locator('> * > :not([inert])');

/** The day that the calendar shows. */
export const openDay = (page: Page) =>
  page.getByLabel('Days', { exact: true }).locator('> * > :not([inert])');

/** Shows the day before, which may lie in another week. */
export async function openYesterday(page: Page) {
  await button(page, /, select a date$/).click();
  await button(page, dayjs().subtract(1, 'day').format('dddd, MMMM D, YYYY')).click();
}

/** Whether this script draws the screens with this text. The names of scripts don't tell. */
export const isScriptWith = async (text: string, script: Response | APIResponse) =>
  script.url().endsWith('.js') && (await script.text()).includes(text);

/** Two taps a tenth of a second apart, however long a busy page takes between them. */
export async function doubleTap(page: Page, target: Locator) {
  await target.hover();
  const box = await target.boundingBox();
  if (!box) throw new Error('Nothing to tap');
  const place = { x: box.x + box.width / 2, y: box.y + box.height / 2, button: 'left' } as const;
  const mouse = await page.context().newCDPSession(page);
  const start = Date.now() / 1000;
  for (const clickCount of [1, 2]) {
    const timestamp = start + clickCount / 10;
    await mouse.send('Input.dispatchMouseEvent', { ...place, type: 'mousePressed', clickCount, timestamp });
    await mouse.send('Input.dispatchMouseEvent', { ...place, type: 'mouseReleased', clickCount, timestamp });
  }
}

/** The page goes out of sight, as with another app in front, or comes back. */
export const setVisibility = (page: Page, visibility: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibility);

/** The connection comes back, and the page has heard of it. */
export async function reconnect(page: Page) {
  await page.context().setOffline(false);
  await page.waitForFunction(() => navigator.onLine);
}

/**
 * The accessibility check finds nothing serious once all has come to rest: text that is still fading in is too pale for it.
 */
export const expectAccessible = (page: Page) => expect.poll(() => findBarriers(page)).toEqual([]);

async function findBarriers(page: Page) {
  // To load the check's own script takes half of its time: once for each page is enough.
  const isLoaded = await page.evaluate(() => 'axe' in globalThis);
  // "Legacy" leaves out the frames of other sites. The app has none, and to look for them takes longer than the rest.
  // Nor does it look at options, which the browser draws: a date picker has two years of them.
  const { violations } = await new AxeBuilder({ page, axeSource: isLoaded ? ';' : undefined })
    .setLegacyMode()
    .exclude('option')
    .options({ resultTypes: ['violations'] })
    .analyze();
  const serious = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical');
  return serious.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' | ')}`);
}
