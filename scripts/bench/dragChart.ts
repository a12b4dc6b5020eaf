import { longestFrame, pageBothWays } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'The longest frame while dragging the plot of readiness, three years logged',
  unit: 'ms',
  aim: 50,
  async prepare({ openApp }) {
    const page = await openApp();
    await page.getByRole('tablist', { name: 'Areas of the app' }).getByRole('tab').last().click();
    const plot = page.getByRole('slider', { name: 'Readiness by session' });
    await plot.evaluate((node) => node.scrollIntoView({ block: 'center' }));
    // By then the chart has stopped moving by itself.
    await page.waitForTimeout(2000);
    return page;
  },
  // To the right first: it begins at the newest session.
  measure: (page) => longestFrame(page, () => pageBothWays(page, 'Readiness by session')),
});
