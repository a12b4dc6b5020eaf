import { openHistory } from './tools/openHistory.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the history of 1,000 sessions',
  unit: 'ms',
  aim: 500,
  account: 'kim',
  async measure(phone) {
    const { page, time } = await openHistory(phone);
    await page.close();
    return time;
  },
});
