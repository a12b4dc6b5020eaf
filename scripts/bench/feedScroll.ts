/*
 * Fills the feed before the app opens and scrolls one page in each measurement. It waits for the
 * first card, as loading could otherwise count as scrolling.
 */
import { fillFeed } from './tools/openFeed.ts';
import { longestFrame, thumbOf } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling the feed of 500 athletes',
  unit: 'ms',
  aim: 50,
  account: 'coach',
  async prepare(phone) {
    fillFeed(phone);
    const page = await phone.openApp();
    await page.getByText('See More').first().waitFor();
    return { page, scroll: await thumbOf(page) };
  },
  measure: ({ page, scroll }) => longestFrame(page, scroll),
});
