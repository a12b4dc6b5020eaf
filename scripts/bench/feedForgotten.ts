/*
 * Reads the feed on one page, closes it, and then times starts of the app with what that reading
 * left on the device.
 */
import { fillFeed, readCards } from './tools/openFeed.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the app after 1,000 cards of the feed were read',
  unit: 'ms',
  aim: 3000,
  account: 'coach',
  async prepare(phone) {
    fillFeed(phone);
    // Only preparation, so this page needn't be slow.
    const page = await phone.openApp({ isSlow: false });
    await readCards(page);
    // Until the last of what the device keeps is written.
    await page.waitForTimeout(12_000);
    await page.close();
    return phone;
  },
  measure: ({ server, timeToOpen }) => timeToOpen(`${server.url}/app/`, 'See More'),
});
