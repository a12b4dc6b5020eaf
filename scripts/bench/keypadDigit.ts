/*
 * Types 1, 2, 3 and so on into one cell, a digit per measurement. The count lives in `open` to
 * outlast each of them.
 */
import { openSession, timeToType } from './tools/openSession.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'A digit on the keypad',
  unit: 'ms',
  aim: 100,
  async prepare(phone) {
    const page = await openSession(phone);
    await timeToType(page, 'Set 1, Reps');
    return { page, digit: 0 };
  },
  measure(open) {
    open.digit += 1;
    return timeToType(open.page, String(open.digit));
  },
});
