/*
 * Logs training sets in a browser and checks that they reach the server as they were entered: in
 * pounds, in kilograms without a signal, and by two people at once. Taps go through `openBlock`,
 * `type` and `tick`, which act on the page that is open; `readSets` then tells what the server
 * has. Saving goes on after the tap, so server state is polled until it fits instead of being read
 * once.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, doubleTap, expect, expectAccessible, isScriptWith, openPage, test } from './fixtures.ts';
import { type JourneyServer, sessionsOf } from './world.ts';

const today = dayjs().format('YYYY-MM-DD');

/** The sets of one of today's exercises as the server has them: both values, in the user's unit, and the made flag. */
async function readSets(server: JourneyServer, account: string, title: string) {
  const sessions = await sessionsOf(server, account, today);
  // Takes the first exercise with this title. The cast allows access by the key names put together
  // below.
  const exercise = sessions
    .flatMap(({ summarizedSavedWorkout: { saved_workout } }) => saved_workout.workoutSets)
    .flatMap(({ workoutSetExercises }) => workoutSetExercises)
    .find(({ exercise_title }) => exercise_title === title) as Record<string, unknown> | undefined;
  // Each row is built from numbered keys: for set 2 they are `param_1_data_2`, `param_2_data_2`
  // and `param_2_made`, giving for example [5, 260, 1]. If the exercise is not there yet, the
  // values become NaN, which equals no expected number, so a poll goes on. The flag is 0 for a set
  // not logged, 1 for one that was made and 2 for a miss.
  return [1, 2, 3, 4, 5].map((set) =>
    [`param_1_data_${set}`, `param_2_data_${set}`, `param_${set}_made`].map((key) => Number(exercise?.[key])),
  );
}

async function openBlock(page: Page, name: string) {
  await button(page, name).first().click();
  // Waits until the page has nearly arrived, so that the next tap doesn't hit it while it is still
  // moving.
  await expect(openPage(page)).toBeInViewport({ ratio: 0.9 });
}

/**
 * Enters a value as a thumb would: open the cell, press the keys one by one, then finish with
 * `key`. The cell is looked for on the open page, the keys on the whole page. '32.5' therefore
 * presses 3, 2, the point and 5.
 */
async function type(page: Page, cell: string | RegExp, digits: string, key = 'Log') {
  await button(openPage(page), cell).first().click();
  for (const digit of digits) await button(page, digit).click();
  await button(page, key).click();
}

/**
 * The exact name keeps "Set 1" from matching longer names that contain it. The first match belongs
 * to the first exercise of the block.
 */
const tick = (page: Page, set: string) =>
  openPage(page).getByRole('checkbox', { name: set, exact: true }).first().click();

test('an athlete logs a session in pounds, from the survey to how it felt', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await openBlock(page, 'Log block B, Squat and Row');
  await expectAccessible(page);
  // A set that was done as planned takes one tap. The second tap of a trembling thumb is ignored.
  await doubleTap(page, openPage(page).getByRole('checkbox', { name: 'Set 1', exact: true }).first());
  await type(page, /^Set 2, Lb: 252\b/, '260');
  // The value is left alone and just the switch is set, so the server should have the planned 252
  // with the flag 2.
  await button(openPage(page), /^Set 3, Lb: 252\b/).click();
  await page.getByRole('switch', { name: 'Miss' }).click();
  await expectAccessible(page);
  await button(page, 'Log').click();
  const squats = [
    [5, 252, 1],
    [5, 260, 1],
    [5, 252, 2],
  ];
  await expect.poll(async () => (await readSets(server, 'sam', 'Back Squat')).slice(0, 3)).toEqual(squats);

  await button(openPage(page), 'Add exercise note').first().click();
  await page.getByPlaceholder('Add exercise note').fill('Belt from the second set');
  // A tap elsewhere ends the writing, and keeps the note.
  await openPage(page).getByRole('heading').first().click();
  await button(page, 'Back').click();
  await button(page, 'Back').click();
  await expect(openPage(page).getByRole('heading', { name: 'Coach Instructions' })).toBeVisible();
  await button(page, 'Back').click();
  await expectAccessible(page);
  // Questions are counted from 1 but located from 0, so `nth(count)` is the next one. It has to be
  // fully in view before it is answered. After the fifth there is no next question, and the score
  // takes the place of the progress text. The fourth choice is taken each time, for a score of 4.
  for (const count of [1, 2, 3, 4, 5]) {
    const question = openPage(page)
      .getByRole('radiogroup')
      .nth(count - 1);
    await question.getByRole('radio').nth(3).click();
    if (count < 5) await expect(page.getByText(`Completed ${count} / 5`)).toBeVisible();
    if (count < 5)
      await expect(openPage(page).getByRole('radiogroup').nth(count)).toBeInViewport({ ratio: 1 });
  }
  await expect(page.getByText('Your Readiness score is 4')).toBeVisible();
  await button(openPage(page), 'Got It').click();
  await button(page, 'Next').click();
  await expect(openPage(page).getByText('Belt from the second set')).toBeVisible();

  const done = button(openPage(page), 'Done Training');
  // `isVisible` answers at once without waiting, so the loop pages on through however many blocks
  // the session has.
  while (!(await done.isVisible())) await button(page, 'Next').click();
  await done.click();
  await expectAccessible(page);
  const slider = page.getByRole('slider', { name: 'Intensity' });
  for (let value = 0; value < 7; value += 1) await slider.press('ArrowRight');
  await expect(page.getByText('7 - Very hard')).toBeVisible();
  await page.getByTestId('durationInput').fill('45');
  await page.getByTestId('notesInput').fill('Strong today');
  await page.getByRole('switch', { name: 'Share with Coach and Team' }).click();
  await button(page, 'Finish Session').click();

  // A function, so that each poll asks the database again; until the notes are saved it finds no
  // row. The length is not read from a column but worked out from two timestamps in seconds: 45
  // typed minutes have to come back as a difference of about 2700.
  const readSession = () => server.db.get`
    SELECT completed, rpe, notes, notes_on_feed, round((timestamp_completed - timestamp_started) / 60) AS minutes
    FROM saved_workout WHERE notes = 'Strong today'`;
  const finished = { completed: 1, rpe: 7, notes: 'Strong today', notes_on_feed: 1, minutes: 45 };
  await expect.poll(readSession).toEqual(finished);
  await expect(page.getByLabel('Session', { exact: true })).toHaveCount(0);
});

test('finished again after a while, a session has gone on; in the evening it keeps its length', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  const done = button(openPage(page), 'Done Training');
  // Each round starts with a session of one hour. If it ended 1 hour ago, it began 2 hours ago,
  // and finishing it again now makes it 120 minutes long. If it ended 8 hours ago, it began 9
  // hours ago but keeps its 60 minutes.
  for (const [endedHoursAgo, minutes] of [
    [1, 120],
    [8, 60],
  ]) {
    const end = Math.round(Date.now() / 1000) - endedHoursAgo * 3600;
    server.db.run`
      UPDATE saved_workout SET completed = 1, timestamp_started = ${end - 3600}, timestamp_completed = ${end}
      WHERE user_id = (SELECT id FROM user WHERE email = 'sam@example.com')`;
    await page.reload();
    await openBlock(page, 'Log block B, Squat and Row');
    while (!(await done.isVisible())) await button(page, 'Next').click();
    await done.click();
    await expect(page.getByTestId('durationInput')).toHaveValue(String(minutes));
    await button(page, 'Finish Session').click();
    // The update above gave all of Sam's sessions the same hour, so in the first round a maximum
    // of 120 can only come from the one that was finished again.
    const readLongest = () => server.db.get`
      SELECT round(max(timestamp_completed - timestamp_started) / 60) AS minutes FROM saved_workout
      WHERE user_id = (SELECT id FROM user WHERE email = 'sam@example.com')`;
    await expect.poll(readLongest).toEqual({ minutes });
  }
});

test('an athlete logs in kilograms without a signal, and all of it outlives the app', async ({
  page: firstPage,
  context,
  server,
  signIn,
}) => {
  // Listening starts before the sign-in, or the response could be missed. The script for logging
  // has to arrive before the connection is cut, as the block is opened without one.
  const isLoggingLoaded = firstPage.waitForResponse((script) => isScriptWith('Done Training', script));
  await signIn('kim');
  await isLoggingLoaded;
  await context.setOffline(true);
  await openBlock(firstPage, 'Log block B, Squat and Row');
  // Autofill puts the weight into the later sets as well, without logging them. Just the tick on
  // the next line logs the first set.
  await type(firstPage, /^Set 1, Kg: /, '32.5', 'Autofill');
  await tick(firstPage, 'Set 1');
  // Typed, not logged yet: the phone dies.
  await button(openPage(firstPage), /^Set 5, Kg: 32.5\b/).click();
  await button(firstPage, '4').click();
  await button(firstPage, '0').click();
  await firstPage.close();

  const calls = /\/(1\.0|3\.0|v5)\//;
  // Blocked before the connection returns, so that no call slips through in between. The app
  // itself can load again, but what it shows of the sets has to come from the phone. The new page
  // belongs to the same context and so shares its storage.
  await context.route(calls, (route) => route.abort());
  await context.setOffline(false);
  const page = await context.newPage();
  await page.goto('/app/');
  await openBlock(page, 'Log block B, Squat and Row');
  await expect(button(openPage(page), /^Set 4, Kg: 32.5\b/)).toBeVisible();
  await expect(button(openPage(page), /^Set 5, Kg: 40\b/)).toBeVisible();
  // Calls get through again before the next tick. The server must then receive not only set 2 but
  // also what was entered offline: the tick on set 1, the filled weights, and the 40 that was
  // typed but never logged.
  await context.unroute(calls);
  await tick(page, 'Set 2');
  await expect
    .poll(() => readSets(server, 'kim', 'Back Squat'))
    .toEqual([
      [5, 32.5, 1],
      [5, 32.5, 1],
      [5, 32.5, 0],
      [5, 32.5, 0],
      [5, 40, 0],
    ]);
});

test('a coach logs for an athlete who logs as well: each keeps the sets of the other', async ({
  page,
  server,
  signIn,
  openPhoneOf,
}) => {
  // The athlete's block is open before the coach changes anything, so the phone holds a state
  // without the coach's ticks. Its own changes must not overwrite them.
  const phone = await openPhoneOf('sam');
  await openBlock(phone, 'Log block B, Squat and Row');

  await signIn('coach');
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(page, /^Switch calendar/).click();
  await button(page, 'Sam Reed').click();
  await openBlock(page, 'Log block B, Squat and Row');
  await tick(page, 'Set 1');
  await tick(phone, 'Set 2');
  // Finishing with Log also marks the set as made. The coach thus accounts for sets 1 and 3, the
  // athlete for 2 and 4, and set 5 stays at 0.
  await type(phone, /^Set 4, Lb: 252\b/, '245');
  await tick(page, 'Set 3');
  await expect
    .poll(async () => (await readSets(server, 'sam', 'Back Squat')).map(([, , made]) => made))
    .toEqual([1, 1, 1, 1, 0]);
  // After a fresh start the phone has to show the coach's sets next to its own.
  await phone.reload();
  await openBlock(phone, 'Log block B, Squat and Row');
  for (const set of [1, 2, 3, 4]) {
    const box = openPage(phone)
      .getByRole('checkbox', { name: `Set ${set}`, exact: true })
      .first();
    await expect(box).toBeChecked();
  }
});
