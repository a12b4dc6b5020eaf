/*
 * Reads back through the conversation once, then leaves and opens it again in each measurement.
 */
import { NEWEST, openConversation, readBack } from './tools/openConversation.ts';
import { timeUntil } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening a conversation of 5,000 messages again',
  unit: 'ms',
  aim: 300,
  account: 'kim',
  async prepare(phone) {
    const open = await openConversation(phone);
    await readBack(open.page);
    return open;
  },
  async measure({ page, row }) {
    await page.goBack();
    // The time starts only when the row is back, so returning to the list doesn't count.
    await row.waitFor();
    return timeUntil(page, NEWEST, () => row.click());
  },
});
