import type { Page } from '@playwright/test';
import { inFront } from './pages.ts';
import type { Phone } from './phone.ts';

/** A session of fifteen blocks, being logged. */
export async function openSession({ openApp }: Phone) {
  const page = await openApp();
  await page.getByRole('button', { name: 'Log block B, Squat and Row' }).first().click();
  await page.getByRole('button', { name: 'Next', exact: true }).waitFor();
  return page;
}

/** The milliseconds from the press of a key or a cell until the number above the keys is another one, and drawn. */
export async function timeToType(page: Page, button: string) {
  const time = page.evaluate(() => {
    const read = () => document.querySelector('[data-testid="keypad-value"]')?.textContent;
    const before = read();
    return new Promise<number>((done) => {
      const measure = ({ timeStamp }: Event) => {
        const look = () => {
          if (read() === before) requestAnimationFrame(look);
          else requestAnimationFrame(() => done(performance.now() - timeStamp));
        };
        look();
      };
      addEventListener('click', measure, { once: true, capture: true });
    });
  });
  await inFront(page)
    .and(page.locator(`[aria-label^="${button}"]`))
    .first()
    .click();
  return time;
}
