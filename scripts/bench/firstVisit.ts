/*
 * Times the start of the app until 'Log In' shows, in a new browser for each measurement, so that
 * nothing is cached.
 */
import { chromium } from '@playwright/test';
import { findChromium } from '../chromium.ts';
import { slowDown, timeUntilShown } from './tools/pages.ts';
import { phoneRow } from './tools/phone.ts';

/** As where a phone has one bar of signal. */
const SLOW = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };

export default phoneRow({
  name: 'The first visit, on a slow network',
  unit: 'ms',
  aim: 5000,
  async measure({ server }) {
    // A browser that has never seen the app.
    const browser = await chromium.launch({ executablePath: findChromium() });
    const page = await browser.newPage();
    await slowDown(page);
    const network = await page.context().newCDPSession(page);
    await network.send('Network.enable');
    // Must come before `goto`, or the first files would arrive at full speed. Throughput is in
    // bytes per second: 200,000 are 1.6 megabits.
    await network.send('Network.emulateNetworkConditions', SLOW);
    // Goes on at the first response instead of waiting for the whole page to load.
    await page.goto(`${server.url}/app/`, { waitUntil: 'commit' });
    const time = await timeUntilShown(page, 'Log In');
    await browser.close();
    return time;
  },
});
