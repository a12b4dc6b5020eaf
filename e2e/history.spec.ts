/*
 * Plays four journeys through the exercise history: an athlete's corrections, a change of units, a
 * coach at work for an athlete, and leaving the history in the middle of an entry. Each one acts
 * on the page as a signed-in user and compares the result with the server, by a call in somebody's
 * name or by a query to the database. The helpers open the history, find ids by title or email,
 * and change or read a working max.
 */
import type { Page } from '@playwright/test';
import type { ExerciseHistoryRecord, WorkingMaxReply } from '@/history/api';
import { button, expect, expectAccessible, openPage, test } from './fixtures.ts';
import type { JourneyServer } from './world.ts';

/** Opens the history of the squats in one of Sam's sessions. */
async function openSquatHistory(page: Page) {
  // A block takes taps between its title and the first exercise, too.
  await button(page, 'Log block B, Squat and Row')
    .first()
    .click({ position: { x: 100, y: 28 } });
  // Waits until the page has nearly come to rest, so that the next click does not fall into the
  // transition.
  await expect(openPage(page)).toBeInViewport({ ratio: 0.9 });
  await button(openPage(page), /^History of Back Squat/).click();
}

const squatOf = ({ db }: JourneyServer) =>
  db.get<{ id: number }>`SELECT id FROM exercise WHERE title = 'Back Squat'`?.id;

const idOf = ({ db }: JourneyServer, account: string) =>
  db.get<{ id: number }>`SELECT id FROM user WHERE email = ${`${account}@example.com`}`?.id;

/** As a coach reads it, in pounds. */
async function readMax(server: JourneyServer, account: string) {
  // The id in the path decides whose value is read; the caller is the coach in either case, and so
  // is the unit.
  const path = `v5/users/${idOf(server, account)}/workingMaxes/${squatOf(server)}`;
  const { value }: WorkingMaxReply = await server.call('coach', 'GET', path);
  return value;
}

/**
 * The button is found by the value it shows, so `from` must be the current one. It returns once
 * the screen shows `to`, which does not yet mean that the server has it; that is why it also works
 * offline.
 */
async function enterWorkingMax(page: Page, from: number, to: number) {
  await button(page, `Working max: ${from} lb`).click();
  await page.getByRole('textbox', { name: 'Working max' }).fill(String(to));
  await expectAccessible(page);
  await button(page, 'Save').click();
  await expect(button(page, `Working max: ${to} lb`)).toBeVisible();
}

test('an athlete looks up the last time, sets a working max and corrects a record', async ({
  page,
  context,
  server,
  signIn,
}) => {
  // Asks the server anew with each call, so it can be used before and after the correction.
  const readBest = async () => {
    const path = `v5/exercises/${squatOf(server)}/history`;
    const { liftPRs }: ExerciseHistoryRecord = await server.call('sam', 'GET', path);
    const best = liftPRs.find(({ reps }) => reps === 5);
    if (!best) throw new Error('Sam has no record for five repetitions');
    return best;
  };
  // Kept from before the correction, as the value that must later be gone.
  const best = await readBest();
  await signIn('sam');
  await openSquatHistory(page);
  await enterWorkingMax(page, 315, 300);
  await button(page, 'Show all records').click();
  await expect(page.getByText(`5 @ ${best.weight}lb`, { exact: true })).toBeVisible();
  await expectAccessible(page);

  await button(page, `Edit ${best.dateCompleted}`).click();
  // Without the \b a weight of 22 would match 225 as well.
  await button(page, new RegExp(`^Set ${best.setNumber}, Lb: ${best.weight}\\b`)).click();
  for (const key of ['1', '0', '0', 'Autofill']) await button(page, key).click();
  await button(page, `Done with ${best.dateCompleted}`).click();
  // The correction reaches the server some time after the tap, hence the polling.
  await expect.poll(async () => (await readBest()).weight).toBeLessThan(best.weight);
  await expect(page.getByText(`5 @ ${(await readBest()).weight}lb`, { exact: true })).toBeVisible();
  await expect(page.getByText(`5 @ ${best.weight}lb`, { exact: true })).toHaveCount(0);

  // 80 % of the new working max.
  await button(page, 'Go back').click();
  await expect(button(openPage(page), /^Set 1, Lb: 240\b/)).toBeVisible();
  // Without a connection the device must work out the new weight itself: 80 % of 250 is 200.
  await context.setOffline(true);
  await button(openPage(page), /^History of Back Squat/).click();
  await enterWorkingMax(page, 300, 250);
  await button(page, 'Go back').click();
  await expect(button(openPage(page), /^Set 1, Lb: 200\b/)).toBeVisible();
  await expect(button(openPage(page), /^History of Back Squat.*WORKING MAX 250$/)).toBeVisible();
  await context.setOffline(false);
  // The value entered offline has to reach the server without another tap.
  await expect.poll(() => readMax(server, 'sam')).toBe(250);
});

test('kilograms that were chosen on another phone show with the next call, and what was typed stays in pounds', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await openSquatHistory(page);
  await button(page, 'Working max: 315 lb').click();
  const field = page.getByRole('textbox', { name: 'Working max' });
  await field.fill('');
  await field.pressSequentially('320.5');
  // Changes the unit behind the back of the open page, after the number was typed and before it is
  // saved. That order is the point: 320.5 was meant in pounds.
  await server.call('sam', 'PUT', `v5/users/${idOf(server, 'sam')}`, { use_metric: true });
  await button(page, 'Save').click();
  // The server keeps 320, and 320 lb × 0.4536 is 145.15, shown as 145.1. Read as kilograms, the
  // entry would show 320 or so; with its half pound it would show 145.4.
  await expect(button(page, 'Working max: 145.1 kg')).toBeVisible();
  expect(await readMax(server, 'sam')).toBe(320);
  await button(page, 'Go back').click();
  // 80 %, as it reads in kilograms.
  await expect(button(openPage(page), /^Set 1, Kg: 116.1\b/)).toBeVisible();
});

test('a coach sees and changes what is an athlete’s, and nothing of the own with it', async ({
  page,
  server,
  signIn,
}) => {
  // The coach's own value from before, to compare with at the end.
  const own = await readMax(server, 'coach');
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(page, /^Switch calendar/).click();
  await button(page, 'Sam Reed').click();
  await openSquatHistory(page);
  await enterWorkingMax(page, 315, 310);
  await expect.poll(() => readMax(server, 'sam')).toBe(310);
  // Read only after Sam's value has arrived; earlier, it could pass simply because nothing had
  // been saved yet.
  expect(await readMax(server, 'coach')).toBe(own);

  await button(page, 'Go back').click();
  await button(page, 'Back to the calendar').click();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'See Exercise History').click();
  await expectAccessible(page);
  await button(page, 'Back Squat').first().click();
  // The page, too, must show the coach's own value here and not the one just entered for Sam.
  await expect(button(page, `Working max: ${own} lb`)).toBeVisible();
});

test('what is typed in the history stays there, whichever way it is left', async ({
  page,
  server,
  signIn,
}) => {
  // Gives a function that can be polled. Expecting exactly one row shows that the weight was
  // stored, and not twice.
  const isStored = (weight: number) => () =>
    server.db.all`SELECT "set" FROM logged_value WHERE param_2_data = ${weight}`.length;
  const type = async (cell: RegExp, digits: string) => {
    await button(page, cell).first().click();
    for (const digit of digits) await button(page, digit).click();
  };
  await signIn('sam');
  await page.getByRole('tab', { name: 'History', exact: true }).click();
  await button(page, 'Back Squat').first().click();
  await button(page, /^Edit /)
    .first()
    .click();
  await type(/^Set 1, Lb: /, '99');
  // The first way out is another tab, without finishing the entry; the 99 must be stored all the
  // same.
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  await openSquatHistory(page);
  await expect(button(page, 'Log')).toHaveCount(0);
  await expect.poll(isStored(99)).toBe(1);

  await button(page, /^Edit /)
    .first()
    .click();
  await type(/^Set 2, Lb: /, '98');
  // The second way out is a link whose name ends in a comma and a year, such as ", 2024".
  await page
    .getByRole('link', { name: /, 20\d\d$/ })
    .first()
    .click();
  await expect(page.getByRole('tab', { name: 'Training', exact: true })).toBeVisible();
  await expect.poll(isStored(98)).toBe(1);

  // Without a ticked set the exercise is no longer part of the history, but its table stays open while it is corrected.
  await button(page, 'Today').click();
  await openSquatHistory(page);
  await button(page, /^Edit /)
    .first()
    .click();
  const allSets = page.getByLabel('Back Squat', { exact: true }).last().getByLabel('All sets');
  // Waiting starts before the box is unticked, or a quick answer could be missed.
  const reloaded = page.waitForResponse(/\/exercises\/\d+\/history/);
  await allSets.uncheck();
  // The answer must have arrived in full, so that the box is ticked again in a table that had its
  // chance to vanish.
  await (await reloaded).finished();
  // The second tap of a double tap is ignored, so this may take another try.
  await expect(() => allSets.check()).toPass();
});
