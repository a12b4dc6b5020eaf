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
    // The keypad covers those below.
    open.set = 3 - open.set;
    const time = await timeToType(open.page, `Set ${open.set}, Lb`);
    await timeToType(open.page, `Set ${open.set}, Reps`);
    return time;
  },
});
