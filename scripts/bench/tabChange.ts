/*
 * Times the way from History back to Training, until “Start Session” is found.
 */
import { timeUntil } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

export default phoneRow({
  name: 'A change of tabs',
  unit: 'ms',
  aim: 500,
  prepare: ({ openApp }) => openApp(),
  async measure(page) {
    // Untimed: the measured press needs another tab to leave.
    await page.getByRole('tab', { name: 'History' }).click();
    return timeUntil(page, 'Start Session', () => page.getByRole('tab', { name: 'Training' }).click());
  },
});
