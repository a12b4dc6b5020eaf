import type { Page } from '@playwright/test';
import { button, chooseExercise, expect, openPage, test } from './fixtures.ts';

const MOST_KEYS = 60;

/** Whoever does not see the screen goes from one control to the next. A long way is as bad as none. */
async function goTo(page: Page, role: Parameters<Page['getByRole']>[0], name: string | RegExp, key = 'Tab') {
  const controls = page.getByRole(role, { name, exact: true }).and(page.locator(':focus'));
  for (let keys = 0; keys < MOST_KEYS; keys += 1) {
    await page.keyboard.press(key);
    if ((await controls.count()) === 1) return;
  }
  throw new Error(`No ${role} "${name}" within ${MOST_KEYS} keys`);
}

const press = async (page: Page, ...keys: string[]) => {
  for (const key of keys) await page.keyboard.press(key);
};

test('an athlete logs a set and finishes the session by keyboard, and hears what happens', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  await goTo(page, 'button', 'Log block B, Squat and Row');
  await press(page, 'Enter');
  await goTo(page, 'button', /^Set 2, Lb: 252/);
  await press(page, 'Enter');
  await expect(page.getByRole('spinbutton', { name: 'Set 2, Lb' })).toBeFocused();
  await press(page, '2', '6', '5', 'Backspace', '0', 'Enter');
  await expect(page.getByRole('spinbutton')).toHaveCount(0);
  await expect(button(page, /^Set 2, Lb: 260.*, done$/)).toBeFocused();

  await goTo(page, 'button', 'Next');
  const done = button(openPage(page), 'Done Training');
  while (!(await done.isVisible())) {
    await press(page, 'Enter');
    await expect(page.locator('#said')).toContainText(/, page \d+ of \d+$/);
  }
  await goTo(page, 'button', 'Done Training', 'Shift+Tab');
  await press(page, 'Enter');
  await goTo(page, 'slider', 'Intensity');
  await press(page, 'End', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft');
  await expect(page.getByText('7 - Very hard')).toBeVisible();
  await goTo(page, 'button', 'Finish Session');
  await press(page, 'Space');
  await expect(page.getByLabel('Session', { exact: true })).toHaveCount(0);
});

test('a coach types sets and loads by keyboard', async ({ page, signIn }) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, /^Switch calendar/).click();
  await button(page, 'Kim Larsen').click();
  await button(page, 'Add to this day').click();
  await button(page, 'Create Session').click();
  await button(page, 'Add Exercise').click();
  for (const title of ['Bench Press', 'Pull-Up']) await chooseExercise(page, title);
  await button(page, 'Add (2)').click();

  await goTo(page, 'button', 'Edit Bench Press', 'Shift+Tab');
  await press(page, 'Enter');
  await goTo(page, 'button', 'Add a set');
  await press(page, 'Enter', 'Enter');
  await goTo(page, 'button', /^Set 1, Reps/, 'Shift+Tab');
  await press(page, 'Enter', '5', 'Escape');
  await expect(button(page, 'Set 1, Reps: 5')).toBeFocused();
  await goTo(page, 'button', /^Set 1, Lb/);
  await press(page, 'Enter', '1', '3', '5', 'Enter');
  await expect(button(page, 'Set 1, Lb: 135')).toBeFocused();
  await expect(button(page, 'Set 3, Lb: 135')).toBeVisible();
});
