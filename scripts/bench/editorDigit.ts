import type { Page } from '@playwright/test';
import { openEditor } from './tools/openEditor.ts';
import { phoneRow } from './tools/phone.ts';

/** The milliseconds from the next press until the set shows a digit. */
const timeUntilSetShows = (page: Page, digit: number) =>
  page.evaluate(
    (label) =>
      new Promise<number>((done) => {
        addEventListener(
          'click',
          ({ timeStamp }) => {
            const look = () => {
              if (document.querySelector(`[aria-label="${label}"]`)) done(performance.now() - timeStamp);
              else requestAnimationFrame(look);
            };
            requestAnimationFrame(look);
          },
          { once: true, capture: true },
        );
      }),
    `Set 1, Reps: ${digit}`,
  );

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
    open.digit += 1;
    const time = timeUntilSetShows(open.page, open.digit);
    await open.press(new RegExp(`^${open.digit}$`));
    const result = await time;
    await open.press(/^Delete$/);
    return result;
  },
});
