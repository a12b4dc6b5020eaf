/*
 * Times the step from Reps to Lb in one set, then steps back untimed, so that each measurement
 * begins in Reps.
 */
import { openSession, timeToType } from './tools/openSession.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The next cell on the keypad',
  unit: 'ms',
  aim: 100,
  async prepare(phone) {
    const page = await openSession(phone);
    await timeToType(page, 'Set 1, Reps');
    return page;
  },
  async measure(page) {
    // The keypad may cover the sets below.
    const time = await timeToType(page, 'Set 1, Lb');
    await timeToType(page, 'Set 1, Reps');
    return time;
  },
});
