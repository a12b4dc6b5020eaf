/*
 * Measures how long the page stands still while a coach types into the search of 5,000 exercises.
 * They go straight into the database before the coach signs in. Each letter of 'db bench' is then
 * measured on its own, and the slowest of them is the result of one round.
 */
import type { Browser, Page } from '@playwright/test';
import { signIn } from '../../e2e/signIn.ts';
import { startServer } from '../../e2e/world.ts';
import { slowDown } from './pages.ts';
import { median, type Row } from './row.ts';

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

/** The longest time in which the page answers nobody, from the press of a letter on. */
async function longestStandstill(page: Page, letter: string) {
  // Not awaited yet: the listener must be in the page before the key is pressed.
  const time = page.evaluate(
    (duration) =>
      new Promise<number>((done) => {
        // Sends itself one message after another. Each has to wait until the page is free, so a
        // long gap between two means a standstill: gaps of 1, 40 and 2 ms give 40.
        const measure = () => {
          const { port1, port2 } = new MessageChannel();
          const start = performance.now();
          let [last, longest] = [start, 0];
          port1.onmessage = () => {
            const now = performance.now();
            longest = Math.max(longest, now - last);
            last = now;
            if (now - start > duration) done(longest);
            else port2.postMessage(null);
          };
          port2.postMessage(null);
        };
        // Comes before the field changes, so the work for the letter falls inside the measurement.
        addEventListener('beforeinput', measure, { once: true, capture: true });
      }),
    LETTER_MS,
  );
  await page.keyboard.press(letter === ' ' ? 'Space' : letter);
  return time;
}

/** The search of a busy coach's library. */
export async function library(browser: Browser): Promise<Row[]> {
  const server = await startServer();
  for (let number = 0; number < EXERCISES; number += 1) {
    // Nine kinds and eight lifts share no divisor, so all 72 pairs come up before one repeats.
    // Number 10 is 'Dumbbell Back Squat 10'.
    const title = `${EQUIPMENT[number % EQUIPMENT.length]} ${LIFTS[number % LIFTS.length]} ${number}`;
    server.db.insert('exercise', { userId: 1, title, param1Type: 3 });
  }
  const page = await browser.newPage({
    baseURL: server.url,
    viewport: { width: 412, height: 915 },
    hasTouch: true,
  });
  await signIn(page, 'coach');
  await page.getByRole('tab', { name: 'Library' }).click();
  await page.getByRole('tab', { name: 'Exercises' }).click();
  const field = page.getByLabel('Search exercises');
  await field.click();
  await slowDown(page);

  const value = await median(async () => {
    const letters: number[] = [];
    for (const letter of 'db bench') letters.push(await longestStandstill(page, letter));
    await field.fill('');
    // Lets the search of the emptied field finish, or its work would count for the next first
    // letter.
    await page.waitForTimeout(LETTER_MS);
    return Math.max(...letters);
  });

  await page.close();
  await server.remove();
  return [{ name: `A letter in a search of ${EXERCISES} exercises`, value, unit: 'ms', aim: 50 }];
}
