import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, chooseExercise, expect, expectAccessible, test } from './fixtures.ts';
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
  await chooseExercise(page, 'Bench Press');
  await chooseExercise(page, 'Pull-Up');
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
  await button(page, 'Join into a superset with Pull-Up').click();
  await expect(button(page, 'Split the superset after Bench Press')).toBeVisible();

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

test('a coach plans what an athlete has made, and reads what another device has written before it is published', async ({
  page,
  server,
  signIn,
}) => {
  const carry = { title: 'Yoke Carry', param1Type: 3, param2Type: 0, videoUrl: null, instructions: null };
  await server.call('kim', 'POST', 'v5/users/exercises', carry);
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, /^Switch calendar/).click();
  await button(page, 'Kim Larsen').click();
  await button(page, 'Add to this day').click();
  await button(page, 'Create Session').click();
  await page.getByPlaceholder('Session Title').fill('Carries');

  // A circuit is for everybody whom the coach trains: an athlete's own exercise can't be a part of it.
  await button(page, 'Add Circuit').click();
  await button(page, 'Create New Circuit').click();
  await button(page, 'Add Videos').click();
  const form = page.getByRole('dialog', { name: 'New Circuit' });
  await form.getByPlaceholder('Search exercises and circuits').fill('Bench Press');
  await expect(form.getByRole('checkbox', { name: 'Bench Press', exact: true })).toBeVisible();
  await form.getByPlaceholder('Search exercises and circuits').fill('Yoke Carry');
  await expect(form.getByRole('checkbox', { name: 'Yoke Carry' })).toHaveCount(0);
  await button(page, 'Cancel').click();
  await button(page, 'Close').click();
  await button(page, "Yes, I'm sure").click();
  await page.getByPlaceholder('Search exercises and circuits').fill('Yoke Carry');
  await page.getByRole('checkbox', { name: 'Yoke Carry' }).click();
  await button(page, 'Add (1)').click();
  await expect(button(page, 'Edit Yoke Carry')).toBeVisible();

  // The coach changes the plan on another device.
  const { id } = server.db.get<{ id: number }>`SELECT max(id) AS id FROM workout_set_exercise` ?? {};
  await server.call('coach', 'PUT', `v5/workoutSetExercises/${id}`, { param1Data1: 12 });
  const titles = async () => (await sessionsOf(server, 'kim', today)).map((session) => session.workout_title);
  await button(page, 'Publish').click();
  await expect(page.getByText('Session Has Changed')).toBeVisible();
  await expect(page.getByText('1 x 12')).toBeVisible();
  expect(await titles()).not.toContain('Carries');
  await button(page, 'Publish').click();
  await expect(button(page, 'Back to Cal')).toHaveCount(0);
  expect(await titles()).toContain('Carries');
});
