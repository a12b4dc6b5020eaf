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
  return timeFromPress(page, () => button.click(), isAnother, before);
}
