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
    const composer = page.getByRole('textbox').last();
    await composer.focus();
    return { page, composer };
  },
  async measure({ page, composer }) {
    const before = await composer.inputValue();
    // Listens before the key is pressed: otherwise the letter could be drawn before anybody listens.
    await page.evaluate(() => {
      globalThis.letterDrawn = new Promise<number>((done) => {
        // The frame after the letter has been drawn.
        const drawn = ({ timeStamp }: Event) =>
          requestAnimationFrame(() => setTimeout(() => done(performance.now() - timeStamp)));
        addEventListener('keydown', drawn, { once: true, capture: true });
      });
    });
    await page.keyboard.press('k');
    const time = await page.evaluate(() => globalThis.letterDrawn);
    if ((await composer.inputValue()) !== `${before}k`) throw new Error('The letter did not arrive');
    return time;
  },
});
