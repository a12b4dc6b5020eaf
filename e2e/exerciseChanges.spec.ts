/*
 * Two journeys in which Sam changes a session while logging it: one swaps and adds exercises, the
 * other changes the plan's unit and number of sets. Both act through the screens and then ask the
 * server's data, polled because a save may arrive after the click that caused it. Buttons of the
 * session are looked up within its open page, while menus, digit keys and lists are looked up in
 * the whole page.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, expect, expectAccessible, openPage, test } from './fixtures.ts';
import { type JourneyServer, sessionsOf } from './world.ts';

async function readSession(server: JourneyServer, title: string) {
  const sessions = await sessionsOf(server, 'sam', dayjs().format('YYYY-MM-DD'));
  // Gives undefined while no session of today has this title, so a poll goes on instead of
  // throwing.
  return sessions.find(({ workout_title }) => workout_title === title)?.summarizedSavedWorkout.saved_workout;
}

async function chooseFromMenu(page: Page, exercise: string, option: string) {
  await button(openPage(page), `Menu of ${exercise}`).click();
  await page.getByText(option, { exact: true }).click();
}

async function logFirstSet(page: Page, values: [string, string][]) {
  // The digits are pressed one character at a time: '315' becomes the keys 3, 1 and 5. A cell name
  // such as 'Set 1, Lb: empty' includes the present value, so it matches only while nothing is
  // entered.
  for (const [cell, digits] of values) {
    await button(openPage(page), cell).first().click();
    for (const digit of digits) await button(page, digit).click();
  }
  await button(page, 'Log').click();
}

test('an athlete does another exercise than planned, and two more', async ({ page, server, signIn }) => {
  await signIn('sam');
  await button(page, 'Log block B, Squat and Row').first().click();
  await chooseFromMenu(page, 'Dumbbell Row', 'Swap');
  await page.getByPlaceholder('Search exercises and circuits').fill('bench press');
  await expectAccessible(page);
  await button(page, 'Bench Press').click();
  await button(page, 'Yes!').click();
  await expect(openPage(page).getByRole('heading', { name: 'Bench Press', exact: true })).toBeVisible();

  await chooseFromMenu(page, 'Bench Press', 'Add Exercise to End of Session');
  for (const exercise of ['Deadlift', 'Face Pull']) {
    await page.getByRole('checkbox', { name: exercise, exact: true }).first().click();
  }
  await expectAccessible(page);
  await button(page, 'Superset').click();
  // The pages pass another one with a Face Pull on the way, so this waits for the Deadlift.
  await expect(openPage(page).getByRole('heading', { name: 'Deadlift', exact: true })).toBeVisible();
  // A click scrolls to what it looks for, and could take the pages elsewhere while they still move.
  await expect(openPage(page)).toBeInViewport({ ratio: 0.9 });
  await logFirstSet(page, [
    ['Set 1, Reps: empty', '5'],
    ['Set 1, Lb: empty', '315'],
  ]);
  await expect
    .poll(async () => {
      const session = await readSession(server, 'Lower and Engine');
      // Index 1 is block B. Its first exercise has to stay the Back Squat, as only the second was
      // swapped.
      const [squat, other] = session?.workoutSets[1].workoutSetExercises ?? [];
      // Both exercises were added as one superset, so they are expected together, in the order
      // ticked, in the last added set. Before it exists the list is shorter than the seven values
      // awaited.
      const added = session?.addedWorkoutSets?.at(-1)?.workoutSetExercises ?? [];
      const titles = [squat, other, ...added].map((exercise) => exercise?.exercise_title);
      return [...titles, added[0]?.param_1_data_1, added[0]?.param_2_data_1, added[0]?.param_1_made];
    })
    .toEqual(['Back Squat', 'Bench Press', 'Deadlift', 'Face Pull', 5, 315, 1]);
});

test('on the own calendar an athlete plans what is logged', async ({ page, server, signIn }) => {
  await signIn('sam');
  await button(page, 'Log block B, Arms').first().click();
  await button(openPage(page), 'Lb, change').click();
  await page.getByRole('combobox').selectOption('Weight (%)');
  await expectAccessible(page);
  await button(page, 'Select').click();
  await button(openPage(page), 'Set 2, planned: %').click();
  // The word boundary keeps a weight of 250 from passing for 25.
  await expect(button(openPage(page), /^Set 2, Lb: 25\b/)).toHaveCount(1);
  await page.getByRole('combobox').selectOption('72.5%');
  // A tap beside the sheet is as good as "Select".
  await page.getByTestId('backdrop').click({ position: { x: 9, y: 9 } });
  await expect(button(openPage(page), 'Set 2, planned: 72.5%')).toBeVisible();

  // The button is where the finger has left it.
  const add = button(openPage(page), 'Add a set');
  // Measured before the click, to compare with the place the button settles in once the list has
  // grown by a row.
  const box = await add.boundingBox();
  await add.click();
  await expect(openPage(page).getByRole('checkbox', { name: 'Set 4', exact: true })).toBeVisible();
  await expect.poll(() => add.boundingBox()).toEqual(box);
  await button(openPage(page), 'Remove the last set').click();
  await button(openPage(page), 'Remove the last set').click();
  await expect
    .poll(async () => {
      // Three sets, one added and two removed leave 2, the first number awaited.
      const session = await readSession(server, 'Garage Circuit');
      const exercise = session?.workoutSets[1].workoutSetExercises[0];
      return [exercise?.param_count, exercise?.param_2_type];
    })
    .toEqual([2, 2]);
});
