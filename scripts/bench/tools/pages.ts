import type { Page } from '@playwright/test';

/** How many times slower than this machine's the phone's processor is taken to be. */
const SLOWED = 4;

export async function slowDown(page: Page) {
  const device = await page.context().newCDPSession(page);
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
}

/** Lets the page tell by its own clock when it shows a text; what it keeps out of sight does not count. */
export async function watchTexts(page: Page) {
  await page.addInitScript(() => {
    globalThis.whenShown = (text) =>
      new Promise((done, fail) => {
        const started = performance.now();
        const look = () => {
          if (performance.now() - started > 30_000) return fail(new Error(`"${text}" is not shown`));
          const found = document.evaluate(`//*[contains(text(), "${text}")]`, document, null, 5);
          for (let node = found.iterateNext(); node; node = found.iterateNext()) {
            if ((node as Element).checkVisibility()) return done(performance.now());
          }
          requestAnimationFrame(look);
        };
        look();
      });
  });
}

/** The milliseconds from the start of the page until it shows a text. */
export const timeUntilShown = (page: Page, text: string) =>
  page.evaluate((awaited) => globalThis.whenShown(awaited), text);

/** The milliseconds from the press of a control until the page shows a text. */
export async function timeUntil(page: Page, text: string, press: () => Promise<unknown>) {
  const time = page.evaluate(
    (awaited) =>
      new Promise<number>((done) => {
        const measure = async ({ timeStamp }: Event) =>
          done((await globalThis.whenShown(awaited)) - timeStamp);
        addEventListener('click', measure, { once: true, capture: true });
      }),
    text,
  );
  await press();
  return time;
}

/** The milliseconds from a press until another page of a pager is in view with all that stands on it. */
export async function timeToTurn(page: Page, pager: string, press: () => Promise<unknown>) {
  const time = page.evaluate((label) => {
    const getOpenPage = () => document.querySelector(`[aria-label="${label}"] > * > :not([inert])`);
    const before = getOpenPage();
    return new Promise<number>((done) => {
      addEventListener(
        'click',
        ({ timeStamp }) => {
          const look = () => {
            const opened = getOpenPage();
            const isThere =
              opened !== before && opened?.textContent && opened.getBoundingClientRect().left === 0;
            if (isThere) done(performance.now() - timeStamp);
            else requestAnimationFrame(look);
          };
          requestAnimationFrame(look);
        },
        { once: true, capture: true },
      );
    });
  }, pager);
  await press();
  return time;
}

/** The longest time between two frames while something moves. */
export async function longestFrame(page: Page, move: () => Promise<unknown>) {
  await page.evaluate(() => {
    let last: number | undefined;
    globalThis.longestFrame = 0;
    // From the first frame on: this question itself may take longer than one.
    const measure = (now: number) => {
      globalThis.longestFrame = Math.max(globalThis.longestFrame, now - (last ?? now));
      last = now;
      requestAnimationFrame(measure);
    };
    requestAnimationFrame(measure);
  });
  await move();
  return page.evaluate(() => globalThis.longestFrame);
}

/** A thumb that swipes to the right (1) or to the left (-1), at a height of the screen. */
export async function sidewaysThumbOf(page: Page, y: number) {
  const thumb = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    thumb.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y }] });
  return async (direction: 1 | -1) => {
    // Well past the middle: a page that lags behind the finger would turn back.
    const start = 206 - direction * 160;
    await touch('touchStart', start);
    for (let moved = 20; moved <= 320; moved += 20) await touch('touchMove', start + direction * moved);
    await touch('touchEnd');
    await page.waitForTimeout(1000);
  };
}

export async function pageBothWays(page: Page, y: number) {
  const swipe = await sidewaysThumbOf(page, y);
  await swipe(1);
  await swipe(-1);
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
