/*
 * Pages the calendar one week back and times only the press on a day there. The page is opened
 * once, so each measurement goes a week further into the past.
 */
import { timeToTurn } from './tools/pages.ts';
import { phoneRow, WIDTH } from './tools/phone.ts';

export default phoneRow({
  name: 'A day of another week',
  unit: 'ms',
  aim: 500,
  // From 2 the places alternate: 6 - 2 = 4, then 6 - 4 = 2.
  prepare: async ({ openApp }) => ({ page: await openApp(), place: 2 }),
  async measure(open) {
    const { page } = open;
    const weeks = page.getByLabel('Weeks', { exact: true });
    await weeks.evaluate((node, width) => node.scrollBy({ left: -width, behavior: 'instant' }), WIDTH);
    await page.waitForTimeout(1000);
    // Never the same day of two weeks: the calendar may draw them in one place.
    open.place = 6 - open.place;
    const dates = page.getByRole('tablist', { name: 'Days of the week' }).and(page.locator(':not([inert])'));
    return timeToTurn(page, 'Days', () => dates.getByRole('tab').nth(open.place).click());
  },
});
