/*
 * Times the change to another part of the feed until 'Easy Run' shows. Each measurement goes to
 * 'Varsity' first, so that 'Me' is a real change.
 */
import { fillFeed } from './tools/openFeed.ts';
import { timeUntil } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Another part of the feed of 500 athletes, until its first card has its figures',
  unit: 'ms',
  aim: 500,
  account: 'coach',
  async prepare(phone) {
    fillFeed(phone);
    return phone.openApp();
  },
  async measure(page) {
    // Gives back the button unpressed, so that opening the choice stays outside the time.
    const choose = async (audience: string) => {
      await page.getByRole('button', { name: 'Choose whose sessions' }).click();
      return page.getByRole('button', { name: audience, exact: true });
    };
    await (await choose('Varsity')).click();
    await page.getByRole('heading', { name: 'Varsity' }).waitFor();
    const me = await choose('Me');
    return timeUntil(page, 'Easy Run', () => me.click());
  },
});
