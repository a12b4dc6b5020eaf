/*
 * Times the press on a board until 'Carrier' shows, then goes back, so that the next measurement
 * finds the board to press again.
 */
import { openBoard } from './tools/openBoard.ts';
import { timeUntil } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening a board of 2,000 results',
  unit: 'ms',
  aim: 500,
  account: 'kim',
  prepare: openBoard,
  async measure({ page, board }) {
    const time = await timeUntil(page, 'Carrier', () => board.click());
    await page.goBack();
    await board.waitFor();
    return time;
  },
});
