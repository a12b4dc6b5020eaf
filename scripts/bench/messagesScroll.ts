/*
 * Reads back through the conversation before the thumb is made, so that the scrolling meets the
 * older messages already loaded.
 */
import { openConversation, readBack } from './tools/openConversation.ts';
import { longestFrame, thumbOf } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling 5,000 messages',
  unit: 'ms',
  aim: 50,
  account: 'kim',
  async prepare(phone) {
    const { page } = await openConversation(phone);
    await readBack(page);
    return { page, scroll: await thumbOf(page) };
  },
  measure: ({ page, scroll }) => longestFrame(page, scroll),
});
