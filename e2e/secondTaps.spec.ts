import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import type { ProgramWorkoutReply, TeamCalendarReply } from '@/planning/api';
import { button, doubleTap, expect, openDay, openPage, test } from './fixtures.ts';
import { logIn } from './signIn.ts';
import { delayAnswers } from './steadiness.ts';
import type { JourneyServer } from './world.ts';

test.use({ knowsWhatComes: false });

async function boxOf(control: Locator) {
  await control.waitFor();
  const box = await control.boundingBox();
  if (!box) throw new Error('Nothing to tap');
  return box;
}

async function centreOf(control: Locator): Promise<[number, number]> {
  const { x, y, width, height } = await boxOf(control);
  return [x + width / 2, y + height / 2];
}

/** Taps where nothing seems to happen, and again after each pause, however long a busy page takes between them. */
async function tapAgain(page: Page, [x, y]: [x: number, y: number], ...pauses: number[]) {
  const finger = await page.context().newCDPSession(page);
  let timestamp = Date.now() / 1000;
  for (const pause of [0, ...pauses]) {
    // A fixed wait, as the pauses are what is tried here.
    await page.waitForTimeout(pause);
    timestamp += pause / 1000;
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp });
    await finger.send('Input.dispatchTouchEvent', {
      type: 'touchEnd',
      touchPoints: [],
      timestamp: timestamp + 0.05,
    });
  }
}

const TEAM = 'Barn Crew';
const today = dayjs().format('YYYY-MM-DD');

/** Plans a session for today that is longer than the screen, for a new team. */
async function planLongSession(server: JourneyServer) {
  const { id: teamId } = await server.call('coach', 'POST', '1.0/coach/team/createWithTitleAndCode', {
    title: TEAM,
  });
  const { id, workout }: ProgramWorkoutReply = await server.call('coach', 'POST', 'v5/programWorkouts', {
    date: today,
    teamId,
  });
  await server.call('coach', 'PUT', `v5/workouts/${workout.id}`, { title: 'Long Haul' });
  const exercises = server.db.all<{ id: number }>`
    SELECT id FROM exercise WHERE userId = (SELECT userId FROM exercise WHERE title = 'Back Squat') LIMIT 15`;
  await server.call('coach', 'PUT', `v5/workouts/${workout.id}/addExercises`, {
    exercises: exercises.map((exercise, index) => ({ exerciseId: exercise.id, order: index + 1 })),
  });
  return { id, teamId };
}

async function openTeam(page: Page) {
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, /^Switch calendar/).click();
  await page.getByRole('tab', { name: 'Teams' }).click();
  await button(page, TEAM).click();
}

for (const pause of [300, 500, 800]) {
  test(`who taps again after ${pause} ms publishes, unpublishes and deletes nothing`, async ({
    page,
    context,
    server,
    signIn,
  }) => {
    const { id, teamId } = await planLongSession(server);
    const published = () =>
      server.db.all<{ id: number }>`
        SELECT id FROM program_workout WHERE team_id = ${teamId} AND published`.map((session) => session.id);
    await signIn('coach');
    await openTeam(page);
    await delayAnswers(context);

    const card = button(openDay(page), 'Edit Long Haul');
    const back = button(page, 'Back to Cal');
    await card.click({ position: { x: 9, y: 99 } });
    const { x, y, width, height } = await boxOf(button(page, 'Publish'));
    const publish: [number, number] = [x + width / 3, y + height / 2];
    await back.click();

    await expect(card).toBeVisible();
    await tapAgain(page, publish, pause);
    await expect(button(page, 'Publish')).toBeVisible();

    // The question has its "Yes!" where another exercise has its bin.
    const bins = button(page, /^Delete /);
    await bins.first().click();
    const yes = await boxOf(button(page, 'Yes!'));
    await button(page, 'No thanks').click();
    const bin = await boxOf(bins.nth(4));
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, bin.y + bin.height / 2 - yes.y - yes.height / 2);
    await expect.poll(async () => Math.abs((await boxOf(bins.nth(4))).y - yes.y)).toBeLessThan(20);
    await tapAgain(page, [yes.x + 10, yes.y + yes.height / 2], pause);
    await button(page, 'No thanks').click();
    await back.click();
    expect(published()).toEqual([]);

    const plus = await boxOf(button(page, 'Create session'));
    await tapAgain(page, [plus.x + plus.width / 2, y + 9], pause, 1200 - pause);
    await expect(page.getByPlaceholder('Session Title')).toHaveValue('');
    await back.click();
    expect(published()).toEqual([]);

    await server.call('coach', 'PUT', 'v5/programWorkouts/publish', [id]);
    await page.reload();
    await page.getByRole('tab', { name: 'Training' }).click();
    await expect(openDay(page).getByText('Unpublished')).toHaveCount(1);
    await tapAgain(page, publish, pause);
    await expect(button(page, 'Unpublish')).toBeVisible();
    await back.click();
    expect(published()).toEqual([id]);

    await card.click({ position: { x: 9, y: 99 } });
    await tapAgain(page, publish, pause, 1200 - pause);
    await expect(button(page, 'Publish')).toBeVisible();
    await back.click();
    // The calls of the last taps may still be on their way.
    await page.waitForLoadState('networkidle');
    expect(published()).toEqual([]);
    const { programWorkouts }: TeamCalendarReply = await server.call(
      'coach',
      'GET',
      `v5/calendars/teams/${teamId}?startDate=${today}&endDate=${today}`,
    );
    expect(programWorkouts.map(({ workout }) => workout.workoutSets?.length)).toEqual([15, 0]);
  });
}

test('the second tap of a double tap is not for what has come under the finger', async ({ page, signIn }) => {
  await signIn('sam');
  await button(page, 'Filter teams').click();
  await expect(button(page, 'Manage')).toBeVisible();
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await button(page, 'Done').click();

  const menu = button(openDay(page), /^Menu of/).first();
  await menu.dblclick();
  await button(page, 'Cancel').click();
  await expect(menu).toBeVisible();
});

test('quick taps count on what stays in its place', async ({ page, server, signIn }) => {
  await planLongSession(server);
  await signIn('coach');
  await openTeam(page);
  await button(openDay(page), 'Edit Long Haul').click({ position: { x: 9, y: 99 } });
  await doubleTap(page, button(page, /^Edit /).first());
  // The open card comes to the top.
  await expect(page.getByLabel('Session Instructions')).not.toBeInViewport();
  const add = await boxOf(button(page, 'Add a set'));
  await tapAgain(page, [add.x + add.width / 2, add.y + add.height / 2], 60, 60, 60, 60);
  await expect(button(page, /^Set 6, /).first()).toBeVisible();
  await expect.poll(() => boxOf(button(page, 'Add a set'))).toEqual(add);
});

test('the questions of the survey are answered as fast as they come, each in the same place', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  await button(openDay(page), /^Start Session.*Lower and Engine/).click();
  const radios = openPage(page).getByRole('radio');
  const { x, y, width, height } = await boxOf(radios.nth(3));
  const good: [number, number] = [x + width / 2, y + height / 2];
  for (const count of [1, 2, 3]) {
    await tapAgain(page, good);
    await expect(page.getByText(`Completed ${count} / 5`)).toBeVisible();
    await expect(openPage(page).getByRole('radiogroup').nth(count)).toBeInViewport({ ratio: 1 });
    // As long as it takes to read a word.
    await page.waitForTimeout(450);
  }
});

test('who knows the way goes on, and back, in the same place', async ({ page }) => {
  await logIn(page, 'new');
  await button(page, 'Let’s Go').click();
  // "Next", "Next", "Skip".
  await tapAgain(page, await centreOf(button(page, 'Next')), 450, 450);
  await page.getByRole('tab', { name: 'Me' }).click();
  await button(page, 'Your Year in Review').click();
  // "Settings" lies behind "Close".
  await tapAgain(page, await centreOf(button(page, 'Close')), 450);
  await expect(button(page, 'Logout')).toBeVisible();
});
