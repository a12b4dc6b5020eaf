/*
 * Gives the time to open the app as a multiple of that for a bare page, both warmed up first.
 */
import { phoneRow, warmUp } from './tools/phone.ts';

export default phoneRow({
  name: 'Opening the app against a bare page of the toolkit',
  unit: 'times',
  aim: 1.5,
  async prepare(phone) {
    const address = await phone.serve('bare.tsx');
    const open = {
      bare: () => phone.timeToOpen(address, 'Ready'),
      app: () => phone.timeToOpen(`${phone.server.url}/app/`, 'Start Session'),
    };
    await warmUp(open.bare);
    await warmUp(open.app);
    return open;
  },
  // In turns: what slows the machine for a while slows both.
  async measure({ bare, app }) {
    const [before, opened, after] = [await bare(), await app(), await bare()];
    // Divides by the mean of both bare times: 400, 900 and 500 give 1800 / 900 = 2, above the aim.
    return (2 * opened) / (before + after);
  },
});
