import type { Page } from '@playwright/test';

/** How many times slower than this machine's the phone's processor is taken to be. */
const SLOWED = 4;

export async function slowDown(page: Page) {
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
}

/** Whether the page shows a text; what it keeps out of sight or behind the open screen does not count. */
function isShown(text: string) {
  const found = document.evaluate(`//*[contains(text(), "${text}")]`, document, null, 5);
  for (let node = found.iterateNext(); node; node = found.iterateNext()) {
    const element = node as Element;
    if (element.checkVisibility() && !element.closest('[inert]')) return true;
  }
  return false;
}

/** The milliseconds from the start of the page until it shows a text, by its own clock. */
export const timeUntilShown = (page: Page, text: string) =>
  // Not `waitForFunction`: the scripts that it brings would hold up the page's own.
  page.evaluate<number>(`new Promise((done) => {
    const look = () =>
      (${isShown})(${JSON.stringify(text)}) ? done(performance.now()) : requestAnimationFrame(look);
    look();
  })`);

/**
 * The milliseconds from the press of a control until the page has drawn what is awaited. `isThere` runs in the page,
 * and knows nothing but what it is given.
 */
export async function timeFromPress<Given>(
  page: Page,
  press: () => Promise<unknown>,
  isThere: (given: Given) => unknown,
  given: Given,
) {
  const answer = `(${isThere})(${JSON.stringify(given)})`;
  if (await page.evaluate(answer)) throw new Error(`Was there before the press: ${JSON.stringify(given)}`);
  await page.evaluate(() => {
    globalThis.pressedAt = undefined;
    const press = ({ timeStamp }: Event) => {
      globalThis.pressedAt = timeStamp;
    };
    addEventListener('click', press, { once: true, capture: true });
  });
  const timeDrawn = 'new Promise((done) => requestAnimationFrame(() => done(performance.now() - pressedAt)))';
  const [time] = await Promise.all([
    page.waitForFunction(`globalThis.pressedAt && ${answer} && ${timeDrawn}`),
    press(),
  ]);
  return Number(await time.jsonValue());
}

/** The milliseconds from the press of a control until the page shows a text. */
export const timeUntil = (page: Page, text: string, press: () => Promise<unknown>) =>
  timeFromPress(page, press, isShown, text);

/** The milliseconds from a press until another page of a pager is in view with all that stands on it. */
export async function timeToTurn(page: Page, pager: string, press: () => Promise<unknown>) {
  const pages = `[aria-label="${pager}"] > * > *`;
  const before = await page.evaluate(
    (selector) => [...document.querySelectorAll<HTMLElement>(selector)].findIndex(({ inert }) => !inert),
    pages,
  );
  const isTurned = (given: { pages: string; before: number }) =>
    [...document.querySelectorAll<HTMLElement>(given.pages)].some(
      (opened, index) =>
        index !== given.before &&
        !opened.inert &&
        opened.textContent &&
        opened.getBoundingClientRect().left === 0,
    );
  return timeFromPress(page, press, isTurned, { pages, before });
}

/** The longest time between two frames while a thumb scrolls something. */
export async function longestFrame(page: Page, move: () => Promise<unknown>) {
  await page.evaluate(() => {
    const motion = { longestFrame: 0, scrolls: 0 };
    globalThis.motion = motion;
    let last: number | undefined;
    // Measures from the first frame on: this call itself may take longer than a frame.
    const measure = (now: number) => {
      motion.longestFrame = Math.max(motion.longestFrame, now - (last ?? now));
      last = now;
      if (globalThis.motion === motion) requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);

    // Only counts: asking how far something has scrolled would make the frame longer.
    const count = () => {
      motion.scrolls += 1;
    };
    addEventListener('scroll', count, { capture: true });
  });
  await move();
  const { longestFrame, scrolls } = await page.evaluate(() => globalThis.motion);
  if (scrolls < 5) throw new Error('The thumb has scrolled nothing');
  // The clock of frames goes in tenths: three of them take 50.0 or 50.1.
  return Math.round(longestFrame);
}

/** A thumb that swipes to the right (1) or to the left (-1), at a height of the screen. */
export async function sidewaysThumbOf(page: Page, y: number) {
  const thumb = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    thumb.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y }] });
  return async (direction: number) => {
    // Well past the middle: a page that lags behind the finger would turn back.
    const start = 206 - direction * 160;
    await touch('touchStart', start);
    for (let moved = 20; moved <= 320; moved += 20) await touch('touchMove', start + direction * moved);
    await touch('touchEnd');
    await page.waitForTimeout(1000);
  };
}

/** Swipes to the page beside the open one, and back again. */
export async function pageBothWays(page: Page, name: string) {
  const pager = page.getByLabel(name, { exact: true });
  const box = await pager.boundingBox();
  const swipe = await sidewaysThumbOf(page, Number(box?.y) + Number(box?.height) / 2);
  const getPlace = () => pager.evaluate((node) => node.scrollLeft);
  const before = await getPlace();
  const direction = before > 0 ? 1 : -1;
  await swipe(direction);
  if (Math.abs((await getPlace()) - before) < 200) throw new Error(`A swipe has not turned "${name}"`);
  await swipe(-direction);
}

/** What can be reached: the page of a pager that is in view, the screen in front. */
export const inFront = (page: Page) => page.locator(':not([inert] *)');

/** Swipes a list two screens up and down again, as a thumb does. */
export async function thumbOf(page: Page) {
  const device = await page.context().newCDPSession(page);
  // Not `synthesizeScrollGesture`: its finger comes and goes, but does not move.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] });
  return async () => {
    for (const direction of [-1, -1, -1, -1, 1, 1, 1, 1]) {
      const start = 450 - 300 * direction;
      await touch('touchStart', start);
      for (let moved = 30; moved <= 600; moved += 30) {
        await touch('touchMove', start + direction * moved);
        await page.waitForTimeout(16);
      }
      await touch('touchEnd');
      await page.waitForTimeout(150);
    }
  };
}
