/*
 * Checks that an interval timer plays the right sounds at the right moments, also while its page
 * is closed or the app is hidden. Sounds are recognised by the sum of their bytes: the patched
 * audio classes note sum and time in the page, and the same sums taken from the files on disk give
 * the names. The page's clock is faked and moved on in step with the messages of the page's
 * worker. The patches and the clock must therefore be in place before the sign-in loads the app.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, setVisibility, test } from './fixtures.ts';

/**
 * Silent files belong here too: a sum that is not known reads as “another”, which is not filtered
 * out and would fail the comparison.
 */
const HEARD = [
  'Kolvi-Round-01',
  'Kolvi-CountdownGo',
  'Kolvi-CountdownBeeps',
  'Kolvi-Rest',
  'Kolvi-FinalRound',
  'Kolvi-Silence',
  'Kolvi-LongSilence',
] as const;

/**
 * The time is in milliseconds of the page's own clock, which the test fakes.
 */
type Heard = [sum: number, at: number];
type Listening = Window & { sounds: Heard[]; ticker: Worker };

/** Notes each sound that the page plays, by the sum of its file's bytes, and when it was called for. */
function listen(page: Page) {
  return page.addInitScript(() => {
    // Ties each decoded buffer to its note, so that a sound counts only once it is really started.
    const calls = new WeakMap<AudioBuffer, Heard>();
    const sounds: Heard[] = [];
    Object.assign(window, { sounds });
    const { decodeAudioData } = BaseAudioContext.prototype;
    BaseAudioContext.prototype.decodeAudioData = async function (file) {
      // The sum is taken before decoding, because decoding detaches the file's bytes.
      const call: Heard = [new Uint8Array(file).reduce((total, byte) => total + byte, 0), Date.now()];
      const buffer = await decodeAudioData.call(this, file);
      calls.set(buffer, call);
      return buffer;
    };
    const { start } = AudioBufferSourceNode.prototype;
    AudioBufferSourceNode.prototype.start = function () {
      const call = this.buffer && calls.get(this.buffer);
      if (call) sounds.push(call);
      start.call(this);
    };
    // Keeps the worker within reach of the test, which waits for its messages. If several are
    // made, the last one counts.
    window.Worker = class extends Worker {
      constructor(script: string | URL) {
        super(script);
        Object.assign(window, { ticker: this });
      }
    };
  });
}

/** Moves the page's clock on in small steps, each only when the timer has followed: so a busy machine makes nothing late. */
async function pass(page: Page, seconds: number) {
  for (let step = 0; step < seconds * 5; step += 1) {
    await page.clock.runFor(200);
    // Needs a worker that is still sending messages; without one this promise would never settle.
    await page.evaluate(() => {
      const { ticker } = window as unknown as Listening;
      return new Promise((followed) => ticker.addEventListener('message', followed, { once: true }));
    });
  }
}

const names = new Map(
  HEARD.map((name) => {
    const file = readFileSync(join(import.meta.dirname, `../assets/sounds/${name}.mp3`));
    return [file.reduce((total, byte) => total + byte, 0), name];
  }),
);

/** The sounds that were played, without the silent ones. */
async function readSounds(page: Page) {
  const sounds = await page.evaluate(() => (window as unknown as Listening).sounds);
  return sounds
    .map(([sum, at]) => [names.get(sum) ?? 'another', at] as const)
    .filter(([name]) => !name.endsWith('Silence'));
}

const openBlock = (page: Page) => button(page, 'Log block B, Squat and Row').first().click();

test('a timer speaks in time while the athlete looks at other things', async ({ page, signIn }) => {
  await listen(page);
  await page.clock.install();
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

  // The clock stops at a moment far enough ahead that a busy machine has not passed it yet.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 20_000));
  // The clock stands still, so the tap on Start falls on the same moment, and the first round
  // begins 6 seconds after it.
  const startsAt = (await page.evaluate(() => Date.now())) + 6000;
  await button(page, 'Start').click();
  await expect(page.getByText('Round 1')).toBeVisible();
  await button(page, 'Back to the calendar').click();
  await pass(page, 1);
  await expect(page.getByText('Round 1')).toBeHidden();
  await setVisibility(page, 'hidden');
  await pass(page, 13);
  await setVisibility(page, 'visible');
  await openBlock(page);
  await pass(page, 12);

  // Seconds from the start of round 1. Work runs from 0 to 4, rest to 16, work again to 20. The
  // countdowns begin 3.1 seconds before a change, as at 12.9 for 16. The 1, 13 and 12 seconds
  // passed above end at 20, just after the last sound.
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
  // Must hold before the times are compared, since the loop below takes its partner from this list
  // by index.
  await expect
    .poll(async () => (await readSounds(page)).map(([name]) => name))
    .toEqual(due.map(([name]) => name));
  await page.clock.resume();
  await button(page, /^Stop the timer, 0:(1|0[5-9])/).click();
  await page.getByText('Stop Timer').click();
  await expect(button(page, /^Start the timer/)).toBeVisible();

  for (const [index, [name, at]] of (await readSounds(page)).entries()) {
    // A final round called for 16.1 seconds after the tap is 10.1 after the start, so 0.1 late.
    // The limit of 0.3 leaves room for one step of 200 ms.
    const late = (at - startsAt) / 1000 - due[index][1];
    expect([name, Math.abs(late) < 0.3 ? 'in time' : late]).toEqual([name, 'in time']);
  }
});
