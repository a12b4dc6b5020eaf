import { openHistory } from './tools/openHistory.ts';
import { phoneRow } from './tools/phone.ts';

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
    // The browser keeps the compiled scripts of a page that it has seen twice.
    for (let time = 0; time < 2; time += 1) await measure();
    return measure;
  },
  measure: (open) => open(),
});
