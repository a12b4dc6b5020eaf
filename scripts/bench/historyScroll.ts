/*
 * Opens the history once, unfolds all its sessions and scrolls that page in each measurement.
 */
import { openHistory } from './tools/openHistory.ts';
import { longestFrame, thumbOf } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling a history of 1,000 sessions',
  unit: 'ms',
  aim: 50,
  account: 'kim',
  async prepare(phone) {
    const { page } = await openHistory(phone);
    await page.getByRole('button', { name: /^Show All/ }).click();
    // Leaves time to draw the unfolded sessions, which could otherwise count as a long frame.
    await page.waitForTimeout(2000);
    return { page, scroll: await thumbOf(page) };
  },
  measure: ({ page, scroll }) => longestFrame(page, scroll),
});
