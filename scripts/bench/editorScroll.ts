import { openEditor } from './tools/openEditor.ts';
import { longestFrame } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling an editor of 160 exercises',
  unit: 'ms',
  aim: 50,
  account: 'coach',
  async prepare(phone) {
    const { page } = await openEditor(phone);
    return { page, thumb: await page.context().newCDPSession(page) };
  },
  measure: ({ page, thumb }) =>
    longestFrame(page, async () => {
      for (const yDistance of [-1500, -1500, 1500, 1500]) {
        await thumb.send('Input.synthesizeScrollGesture', {
          ...{ x: 200, y: 450, yDistance, speed: 1500 },
          gestureSourceType: 'touch',
        });
        await page.waitForTimeout(300);
      }
    }),
});
