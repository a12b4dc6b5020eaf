import type { Page } from '@playwright/test';
import { phoneRow } from './tools/phone.ts';

const EXERCISES = 5000;
const EQUIPMENT = ['Barbell', 'Dumbbell', 'DB', 'Kettlebell', 'KB', 'Cable', 'Band', 'Machine', 'Sandbag'];
const LIFTS = [
  'Bench Press',
  'Deadlift',
  'Back Squat',
  'Split Squat',
  'Overhead Press',
  'Row',
  'Clean',
  'Swing',
];

/** Longer than the search waits for the next letter, so that its results are drawn too. */
const LETTER_MS = 600;

/** The longest time for which the page keeps a timer waiting, from the press of a letter on. */
async function longestStandstill(page: Page, letter: string) {
  // Awaited before the key goes down: keys and scripts reach the page on separate ways, and neither waits for the other.
  await page.evaluate((duration) => {
    globalThis.standstill = new Promise((done) => {
      // The least that a browser waits between two timers of a row.
      const pause = 4;
      const measure = () => {
        const start = performance.now();
        let [due, longest] = [start, 0];
        const look = () => {
          const now = performance.now();
          longest = Math.max(longest, now - due);
          if (now - start > duration) return done(longest);
          due = now + pause;
          setTimeout(look, pause);
        };
        setTimeout(look);
      };
      addEventListener('beforeinput', measure, { once: true, capture: true });
    });
  }, LETTER_MS);
  await page.keyboard.press(letter === ' ' ? 'Space' : letter);
  return page.evaluate(() => globalThis.standstill);
}

export default phoneRow({
  name: `A letter in a search of ${EXERCISES} exercises`,
  unit: 'ms',
  aim: 30,
  account: 'coach',
  async prepare({ server, openApp }) {
    server.db.transaction(() => {
      for (let number = 0; number < EXERCISES; number += 1) {
        const title = `${EQUIPMENT[number % EQUIPMENT.length]} ${LIFTS[number % LIFTS.length]} ${number}`;
        server.db.insert('exercise', { userId: 1, title, param1Type: 3 });
      }
    });
    const page = await openApp();
    await page.getByRole('tab', { name: 'Library' }).click();
    await page.getByRole('tab', { name: 'Exercises' }).click();
    const field = page.getByLabel('Search exercises');
    await field.click();
    return { page, field };
  },
  async measure({ page, field }) {
    const letters: number[] = [];
    for (const letter of 'db bench') letters.push(await longestStandstill(page, letter));
    await page.getByText('DB Bench Press').first().waitFor();
    await field.fill('');
    await page.waitForTimeout(LETTER_MS);
    return letters;
  },
});
