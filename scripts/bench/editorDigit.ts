/*
 * Times a digit on the keypad until the label of the set shows it, then deletes it again.
 */
import { openEditor } from './tools/openEditor.ts';
import { timeFromPress } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'A digit on the keypad of an editor of 160 exercises',
  unit: 'ms',
  aim: 100,
  account: 'coach',
  async prepare(phone) {
    const { page, press } = await openEditor(phone);
    await press(/^Edit /);
    await press(/^Set 1, Reps/);
    return { page, press, digit: 0 };
  },
  async measure(open) {
    // Another digit each time, so the awaited label is new. Names must match whole, so 10 would
    // need a key of its own.
    open.digit += 1;
    const time = await timeFromPress(
      open.page,
      () => open.press(new RegExp(`^${open.digit}$`)),
      (label) => document.querySelector(`[aria-label="${label}"]`),
      `Set 1, Reps: ${open.digit}`,
    );
    await open.press(/^Delete$/);
    return time;
  },
});
