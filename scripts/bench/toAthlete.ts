/*
 * Adds up the bodies of the responses that arrive while a coach switches from the own calendar to
 * Kim Larsen's. Both the preparation and the end of a measurement leave the own calendar open, so
 * a repeated measurement starts from the same place.
 */
import type { Response } from '@playwright/test';
import { phoneRow } from './tools/phone.ts';
import { joinTeams } from './tools/sixtyTeams.ts';

const OWN = 'Brooks, Dana (Me)';

export default phoneRow({
  name: 'What a coach of 60 teams loads on the way to an athlete',
  unit: 'KB',
  aim: 500,
  account: 'coach',
  async prepare(phone) {
    joinTeams(phone);
    const page = await phone.openApp();
    await page.getByRole('tab', { name: 'Training', exact: true }).click();
    // The app remembers whose calendar another row has left open.
    await page.getByRole('button', { name: 'Switch calendar' }).click();
    await page.getByRole('button', { name: OWN }).click();
    await page.waitForLoadState('networkidle');
    return page;
  },
  async measure(page) {
    const open = async (name: string, week: RegExp) => {
      await page.getByRole('button', { name: 'Switch calendar' }).click();
      // The wait begins before the click, or a quick response could be missed.
      await Promise.all([page.waitForResponse(week), page.getByRole('button', { name }).click()]);
      await page.waitForTimeout(3000);
    };
    const responses: Response[] = [];
    const note = (response: Response) => responses.push(response);
    page.on('response', note);
    await open('Kim Larsen', /coach\/athlete\/programworkout\/range/);
    // Stops counting before the way back, whose responses would otherwise be added to the sum.
    page.off('response', note);
    const bodies = await Promise.all(responses.map((response) => response.body()));
    await open(OWN, /3\.0\/athlete\/programworkout\/range/);
    return bodies.reduce((sum, body) => sum + body.length, 0) / 1024;
  },
});
