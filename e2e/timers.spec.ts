import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, setVisibility, test } from './fixtures.ts';

const HEARD = [
  'Kolvi-Round-01',
  'Kolvi-CountdownGo',
  'Kolvi-CountdownBeeps',
  'Kolvi-Rest',
  'Kolvi-FinalRound',
  'Kolvi-Silence',
  'Kolvi-LongSilence',
] as const;

/** Notes each sound that the page plays, by the sum of its file's bytes, and when. */
function listen(page: Page) {
  return page.addInitScript(() => {
    const sums = new WeakMap<AudioBuffer, number>();
    const sounds: [sum: number, at: number][] = [];
    Object.assign(window, { sounds });
    const { decodeAudioData } = BaseAudioContext.prototype;
    BaseAudioContext.prototype.decodeAudioData = async function (file) {
      const sum = new Uint8Array(file).reduce((total, byte) => total + byte, 0);
      const buffer = await decodeAudioData.call(this, file);
      sums.set(buffer, sum);
      return buffer;
    };
    const { start } = AudioBufferSourceNode.prototype;
    AudioBufferSourceNode.prototype.start = function () {
      if (this.buffer) sounds.push([sums.get(this.buffer) ?? 0, Date.now()]);
      start.call(this);
    };
  });
}

const names = new Map(
  HEARD.map((name) => {
    const file = readFileSync(join(import.meta.dirname, `../assets/sounds/${name}.mp3`));
    return [file.reduce((total, byte) => total + byte, 0), name];
  }),
);

/** Those that can be heard. */
async function readSounds(page: Page) {
  const sounds = await page.evaluate(() => (window as unknown as { sounds: [number, number][] }).sounds);
  return sounds
    .map(([sum, at]) => [names.get(sum) ?? 'another', at] as const)
    .filter(([name]) => !name.endsWith('Silence'));
}

const openBlock = (page: Page) => button(page, 'Log block B, Squat and Row').first().click();

test('a timer speaks in time while the athlete looks at other things', async ({ page, signIn }) => {
  await listen(page);
  await signIn('sam');
  await openBlock(page);
  await button(page, 'Select Timer').click();
  await expectAccessible(page);

  await button(page, 'Custom Interval').click();
  await page.getByLabel('Rounds').fill('2');
  await page.getByLabel('Work, minutes').fill('0');
  await page.getByLabel('Work, seconds').fill('4');
  await page.getByLabel('Rest, seconds').fill('12');
  await expect(page.getByText('2 rounds of:')).toContainText('0:04 work / 0:12 rest');
  await expectAccessible(page);

  await button(page, 'Start').click();
  const startsAt = Date.now() + 6000;
  await expect(page.getByText('Round 1')).toBeVisible();
  await button(page, 'Back to the calendar').click();
  await expect(page.getByText('Round 1')).toBeHidden();
  await setVisibility(page, 'hidden');
  await page.waitForTimeout(startsAt + 8000 - Date.now());
  await setVisibility(page, 'visible');
  await openBlock(page);

  const due = [
    ['Kolvi-Round-01', -5],
    ['Kolvi-CountdownGo', -3.1],
    ['Kolvi-CountdownBeeps', 0.9],
    ['Kolvi-Rest', 3.9],
    ['Kolvi-FinalRound', 10],
    ['Kolvi-CountdownGo', 12.9],
    ['Kolvi-CountdownBeeps', 16.9],
    ['Kolvi-Rest', 19.9],
  ] as const;
  await expect
    .poll(async () => (await readSounds(page)).map(([name]) => name), { timeout: 20_000 })
    .toEqual(due.map(([name]) => name));
  await button(page, /^Stop the timer, 0:(1|0[5-9])/).click();
  await page.getByText('Stop Timer').click();
  await expect(button(page, 'Start the timer')).toBeVisible();

  for (const [index, [name, at]] of (await readSounds(page)).entries()) {
    const late = (at - startsAt) / 1000 - due[index][1];
    expect([name, Math.abs(late) < 0.6 ? 'in time' : late]).toEqual([name, 'in time']);
  }
});
