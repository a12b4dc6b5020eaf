import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, expect, expectAccessible, test } from './fixtures.ts';
import { sessionsOf } from './world.ts';

const today = dayjs().format('YYYY-MM-DD');

async function prescribe(page: Page, cell: RegExp, digits: string) {
  await button(page, cell).first().click();
  for (const digit of digits) await button(page, digit).click();
}

test('a coach writes and publishes a session, the athlete logs it, and the coach sees the result', async ({
  page,
  server,
  signIn,
  openPhoneOf,
}) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, /^Switch calendar/).click();
  await button(page, 'Kim Larsen').click();
  await button(page, 'Add to this day').click();
  await button(page, 'Create Session').click();

  await page.getByPlaceholder('Session Title').fill('Heavy Friday');
  await button(page, 'Add Exercise').click();
  await page.getByPlaceholder('Search exercises and circuits').fill('Bench Press');
  await page.getByRole('checkbox', { name: 'Bench Press', exact: true }).click();
  await page.getByPlaceholder('Search exercises and circuits').fill('Pull-Up');
  await page.getByRole('checkbox', { name: 'Pull-Up', exact: true }).click();
  await button(page, 'Add (2)').click();
  await expectAccessible(page);

  await button(page, 'Edit Bench Press').click();
  await button(page, 'Add a set').click();
  await button(page, 'Add a set').click();
  await prescribe(page, /^Set 1, Reps/, '5');
  await prescribe(page, /^Set 1, Lb/, '135');
  await prescribe(page, /^Set 3, Lb/, '155');
  await expectAccessible(page);
  await button(page, 'Done').click();
  await button(page, 'Done Bench Press').click();
  await expect(page.getByText('3 x 5 @ 135, 135, 155 lb')).toBeVisible();
  await button(page, 'Join into a superset').click();
  await expect(button(page, 'Split the superset')).toBeVisible();

  // The cursor is still in the field.
  await page.getByLabel('Session Instructions').fill('Belt on from the second set');
  await button(page, 'Back to Cal').click();
  await expect(page.getByText('Belt on from the second set').first()).toBeVisible();
  const titles = async () => (await sessionsOf(server, 'kim', today)).map((session) => session.workout_title);
  expect(await titles()).not.toContain('Heavy Friday');

  await button(page, 'Menu of Heavy Friday').click();
  await button(page, 'Edit Session').click();
  await button(page, 'Publish').click();
  await expect(button(page, 'Back to Cal')).toHaveCount(0);
  expect(await titles()).toContain('Heavy Friday');

  const athlete = await openPhoneOf('kim');
  // Kim trains in kilograms.
  await expect(athlete.getByText('3 x 5 @ 61.2, 61.2, 70.3 kg').first()).toBeVisible();
  await button(athlete, 'Log block A, Bench Press').click();
  await athlete.getByRole('checkbox', { name: 'All sets' }).first().click();
  const results = async () => {
    const sessions = await sessionsOf(server, 'kim', today);
    const session = sessions.find(({ workout_title }) => workout_title === 'Heavy Friday');
    return session?.summarizedSavedWorkout.saved_workout.workoutSets[0].workoutSetExercises[0].abr_results;
  };
  await expect.poll(results).not.toBe('');

  await page.reload();
  await page.getByRole('tab', { name: 'Training' }).click();
  await expect(button(page, 'Menu of Heavy Friday')).toBeVisible();
  await expect(page.getByText(/^3 x 5 @ (135,135,155lb|61.2,61.2,70.3kg)$/).first()).toBeVisible();
  await button(page, 'Menu of Heavy Friday').click();
  await button(page, 'Unpublish Session').click();
  await expect(page.getByText('Can’t Unpublish Session')).toBeVisible();
});
