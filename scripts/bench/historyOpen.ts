/*
 * Opens the history on a page of its own each time and closes it afterwards. The time comes from
 * `openHistory`, so closing doesn't count.
 */
import { openHistory } from './tools/openHistory.ts';
import { phoneRow, warmUp } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the history of 1,000 sessions',
  unit: 'ms',
  aim: 500,
  account: 'kim',
  async prepare(phone) {
    const measure = async () => {
      const { page, time } = await openHistory(phone);
      await page.close();
      return time;
    };
    await warmUp(measure);
    return measure;
  },
  measure: (open) => open(),
});
