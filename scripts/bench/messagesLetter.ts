import { openConversation, readBack } from './tools/openConversation.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'A letter below 5,000 messages',
  unit: 'ms',
  aim: 50,
  account: 'kim',
  async prepare(phone) {
    const { page } = await openConversation(phone);
    await readBack(page);
    await page.getByRole('textbox').last().focus();
    return page;
  },
  async measure(page) {
    // First to be there, then to press: the letter would be quicker.
    await page.evaluate(() => {
      globalThis.letterDrawn = new Promise<number>((done) => {
        // The frame after the letter has been drawn.
        const drawn = ({ timeStamp }: Event) =>
          requestAnimationFrame(() => setTimeout(() => done(performance.now() - timeStamp)));
        addEventListener('keydown', drawn, { once: true, capture: true });
      });
    });
    await page.keyboard.press('k');
    return page.evaluate(() => globalThis.letterDrawn);
  },
});
