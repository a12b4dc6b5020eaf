/*
 * Checks by measured boxes that the app keeps its place in wide, low and small windows.
 * Measurements that may need a moment to settle are repeated until they fit.
 */
import { button, expect, openDay, openPage, test } from './fixtures.ts';

test('in a wide window all of the app stands in one column, what opens over it too', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await signIn('sam');
  // The column is centred: 340 px on either side of 600 make up the 1280 of the window.
  const column = { x: 340, width: 600 };
  await expect.poll(() => openDay(page).boundingBox()).toMatchObject(column);
  await page.getByLabel('Days', { exact: true }).press('ArrowLeft');
  await expect.poll(() => openDay(page).boundingBox()).toMatchObject(column);

  await button(openDay(page), /^Menu of/)
    .first()
    .click();
  const menu = await page.getByRole('button', { name: 'Cancel' }).boundingBox();
  // Strictly further in and narrower than the column, so a menu laid out across the whole window
  // would fail.
  expect(menu?.x).toBeGreaterThan(column.x);
  expect(menu?.width).toBeLessThan(column.width);
});

for (const [window, size] of [
  ['on its side', { width: 800, height: 400 }],
  ['of a small phone', { width: 360, height: 640 }],
] as const) {
  test(`in a window ${window} the keypad leaves what is typed in sight`, async ({ page, signIn }) => {
    await page.setViewportSize(size);
    await signIn('sam');
    await button(page, 'Log block B, Squat and Row').first().click();
    for (const set of [5, 1]) {
      const cell = button(openPage(page), new RegExp(`^Set ${set}, Lb: 252`));
      await cell.click();
      // Both boxes are measured anew in each try, as cell and keypad may still be moving.
      await expect(async () => {
        const [typed, keypad] = await Promise.all([
          cell.boundingBox(),
          page.getByRole('group', { name: 'Keypad' }).boundingBox(),
        ]);
        // Below the bar at the top.
        expect(typed?.y).toBeGreaterThan(80);
        // While there is no keypad its top counts as 0, which fails and leads to another try.
        expect((typed?.y ?? 0) + (typed?.height ?? 0)).toBeLessThan(keypad?.y ?? 0);
      }).toPass();
      await button(page, 'Done').click();
    }
  });
}
