import { openHistory } from './tools/openHistory.ts';
import { longestFrame } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while scrolling a history of 1,000 sessions',
  unit: 'ms',
  aim: 50,
  account: 'kim',
  async prepare(phone) {
    const { page } = await openHistory(phone);
    await page.getByRole('button', { name: /^Show All/ }).click();
    await page.waitForTimeout(2000);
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
