import { openSession, timeToType } from './tools/openSession.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The next cell on the keypad',
  unit: 'ms',
  aim: 100,
  async prepare(phone) {
    const page = await openSession(phone);
    await timeToType(page, 'Set 1, Reps');
    return { page, set: 1 };
  },
  async measure(open) {
    open.set = (open.set % 4) + 1;
    const time = await timeToType(open.page, `Set ${open.set}, Lb`);
    await timeToType(open.page, `Set ${open.set}, Reps`);
    return time;
  },
});
