/*
 * Opens the board once and then scrolls that same page in each measurement.
 */
import { openBoard } from './tools/openBoard.ts';
import { longestFrame, thumbOf } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling a board of 2,000 results',
  unit: 'ms',
  aim: 50,
  account: 'kim',
  async prepare(phone) {
    const { page, board } = await openBoard(phone);
    await board.click();
    // Without this wait, frames spent on opening the board could count as scrolling.
    await page.getByText('Carrier').first().waitFor();
    return { page, scroll: await thumbOf(page) };
  },
  measure: ({ page, scroll }) => longestFrame(page, scroll),
});
