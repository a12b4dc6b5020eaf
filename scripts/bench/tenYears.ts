/*
 * Stores 520 weeks of training, then times opening the app until “Start Session”.
 */
import { phoneRow, warmUp } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the app with ten years of sessions',
  unit: 'ms',
  aim: 2500,
  account: 'alex',
  async prepare(phone) {
    await phone.storeTraining({ weeks: 520 });
    const open = () => phone.timeToOpen(`${phone.server.url}/app/`, 'Start Session');
    // Runs the very function that is measured afterwards.
    await warmUp(open);
    return open;
  },
  measure: (open) => open(),
});
