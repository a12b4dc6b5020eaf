import type { Response } from '@playwright/test';
import { phoneRow } from './tools/phone.ts';
import { joinTeams } from './tools/sixtyTeams.ts';

export default phoneRow({
  name: 'What a coach of 60 teams loads on the way to an athlete',
  unit: 'KB',
  aim: 500,
  account: 'coach',
  async prepare(phone) {
    joinTeams(phone);
    const page = await phone.openApp();
    await page.getByRole('tab', { name: 'Training', exact: true }).click();
    await page.waitForLoadState('networkidle');
    return page;
  },
  async measure(page) {
    const open = async (name: string) => {
      await page.getByRole('button', { name: 'Switch calendar' }).click();
      await page.getByRole('button', { name }).click();
      await page.getByRole('button', { name: 'Today', exact: true }).waitFor();
      await page.waitForTimeout(3000);
    };
    let bytes = 0;
    const count = async (response: Response) => {
      bytes += (await response.body()).length;
    };
    page.on('response', count);
    await open('Sam Reed');
    page.off('response', count);
    await open('Brooks, Dana (Me)');
    return bytes / 1024;
  },
});
