import type { Page } from '@playwright/test';
import { inFront, timeFromPress } from './pages.ts';
import type { Phone } from './phone.ts';

/** A session of fifteen blocks, being logged. */
export async function openSession({ openApp }: Phone) {
  const page = await openApp();
  await page.getByRole('button', { name: 'Log block B, Squat and Row' }).first().click();
  await page.getByRole('button', { name: 'Next', exact: true }).waitFor();
  return page;
}

const REST_MS = 500;

/** The milliseconds from the press of a key or a cell until the number above the keys is another one. */
export async function timeToType(page: Page, name: string) {
  const button = inFront(page)
    .and(page.locator(`[aria-label^="${name}"]`))
    .first();
  const number = page.getByTestId('keypad-value');
  const before = (await number.isVisible()) ? await number.textContent() : undefined;
  const isAnother = (previous?: string | null) => {
    const shown = document.querySelector('[data-testid="keypad-value"]');
    return shown && shown.textContent !== previous;
  };
  // The keypad scrolls the row of an open cell into view. A click by the locator would scroll the page once more, and might turn
  // it: so this presses the place, as a finger does, once the row has come to rest.
  await page.waitForTimeout(REST_MS);
  const box = await button.boundingBox();
  if (!box) throw new Error(`"${name}" is not in sight`);
  const press = () => page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
  return timeFromPress(page, press, isAnother, before);
}
