import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import {
  button,
  doubleTap,
  expect,
  expectAccessible,
  openDay,
  openPage,
  reconnect,
  test,
} from './fixtures.ts';
import { planShortSession, sessionsOf } from './world.ts';

const messages = (page: Page) => page.getByLabel('Messages', { exact: true });

async function write(page: Page, text: string) {
  await page.getByRole('textbox').last().fill(text);
  await button(page, 'Send').click();
}

async function openMyTraining(page: Page) {
  await button(page, 'Filter teams').click();
  await button(page, 'Manage').click();
  await expect(page.getByText('My Training')).toBeVisible();
}

test('a coach invites somebody to a new team, reads of the first session and answers; the athlete leaves', async ({
  page: athlete,
  signIn,
  openPhoneOf,
  server,
}) => {
  const coach = await openPhoneOf('coach');
  await expect(button(coach, /^See More of/).first()).toBeVisible();
  await expectAccessible(coach);
  await coach.getByRole('tab', { name: 'Training' }).click();
  await button(coach, /^Switch calendar/).click();
  await button(coach, 'Invite athletes').click();
  await coach.getByRole('radio', { name: 'Team/Group' }).click();
  await expectAccessible(coach);
  await button(coach, 'Next').click();
  await doubleTap(coach, button(coach, 'Create New Team'));
  await coach.getByRole('textbox', { name: 'To', exact: true }).fill('jo@example.com, nonsense');
  await button(coach, 'Create Team & Invite').click();
  await expect(coach.getByText('nonsense is not a valid email address', { exact: true })).toBeVisible();
  await coach.getByRole('textbox', { name: 'To', exact: true }).fill('jo@example.com');
  await button(coach, 'Create Team & Invite').click();
  await expect(coach.getByText('You must provide a team name.', { exact: true })).toBeVisible();
  await coach.getByRole('textbox', { name: 'New Team' }).fill('Barn Crew');
  await expectAccessible(coach);
  await button(coach, 'Create Team & Invite').click();
  await expect(coach.getByRole('tab', { name: 'Teams' })).toBeVisible();
  await coach.getByRole('tab', { name: 'Teams' }).click();
  await button(coach, /^Barn Crew/).click();
  await expect(coach.getByRole('tab', { name: 'Teams' })).toHaveCount(0);

  await planShortSession(server, 'Barn Crew', 'Barn Opening');
  await signIn('jo');
  await openMyTraining(athlete);
  await expectAccessible(athlete);
  await button(athlete, 'Enter Access Code').click();
  await expect(athlete.getByText('Hey Jo!')).toBeVisible();
  await expect(athlete.getByText('Barn Crew')).toBeVisible();
  await expectAccessible(athlete);
  await button(athlete, 'Connect').click();
  await button(openDay(athlete), /^Start Session/).click();
  const done = button(openPage(athlete), 'Done Training');
  while (!(await done.isVisible())) await button(athlete, 'Next').click();
  await done.click();
  await athlete.getByTestId('notesInput').fill('The door is stuck.');
  await athlete.getByRole('switch', { name: 'Share with Coach and Team' }).click();
  await button(athlete, 'Finish Session').click();
  await button(athlete, 'Close').click();
  // What was shared is the first comment.
  await button(openDay(athlete), /^View All Comments/).click();

  await coach.getByRole('tab', { name: 'Home' }).click();
  await button(coach, 'Latest').click();
  const reflection = coach.getByTestId('activity-card').getByText('The door is stuck.');
  await expect(reflection).toHaveCount(1);
  await button(coach, 'Session Comment for Jo Lindgren').click();
  await write(coach, 'Welcome!');
  await expect(messages(athlete)).toContainText('Welcome!');
  const reloaded = coach.waitForResponse(/programWorkouts\/\d+\/teams/);
  await button(coach, 'Go back').click();
  await reloaded;
  await expect(reflection).toHaveCount(1);
  await button(coach, 'Session Comment for Jo Lindgren').click();
  await button(coach, /^Reply to the message of Jo Lindgren/).click();
  await write(coach, 'Pull harder.');
  await expect(coach.getByText('Pull harder.').last()).toBeVisible();
  await button(coach, 'Back to all messages').click();
  await button(coach, 'Go back').click();
  await button(athlete, 'Go back').click();
  await expect(openDay(athlete).getByText('Pull harder.')).toBeVisible();
  await expect(button(coach, /^Dana Brooks/).first()).toContainText('Pull harder.');

  await openMyTraining(athlete);
  await button(athlete, 'Delete Barn Crew').click();
  await button(athlete, 'Yes, I’m sure').click();
  await expect(button(athlete, 'Delete Barn Crew')).toHaveCount(0);
  await button(athlete, 'Go back').click();
  // The session stays with the athlete, and the coach no longer sees it.
  await expect(openDay(athlete).getByText('Barn Opening')).toBeVisible();
  await button(coach, 'Latest').click();
  await expect(button(coach, 'Session Comment for Jo Lindgren')).toHaveCount(0);
});

test('whoever joins a team again sees its sessions, also if they were hidden before', async ({
  page,
  signIn,
  server,
}) => {
  await planShortSession(server, 'Varsity', 'Back Again');
  await signIn('sam');
  const session = openDay(page).getByText('Back Again');
  await expect(session).toBeVisible();
  await button(page, 'Filter teams').click();
  await page.getByRole('switch', { name: 'Varsity' }).click();
  await button(page, 'Done').click();
  await expect(session).toHaveCount(0);

  await openMyTraining(page);
  await button(page, 'Delete Varsity').click();
  await button(page, 'Yes, I’m sure').click();
  await expect(button(page, 'Delete Varsity')).toHaveCount(0);
  await button(page, 'Enter Access Code').click();
  await page.getByRole('textbox').fill('varsity1');
  await button(page, 'Next').click();
  await button(page, 'Connect').click();
  await expect(session).toBeVisible();
});

test('lists of teams are asked for ahead and kept, and tell what has not come from what is not there', async ({
  page,
  context,
  signIn,
}) => {
  const calls = /\/(1\.0|3\.0|v5)\//;
  const teams = '**/1.0/coach/teams';
  const answers = Promise.withResolvers<void>();
  await page.route(teams, async (route) => {
    await answers.promise;
    await route.fulfill({ status: 500 });
  });
  const isAsked = page.waitForRequest(teams);
  await signIn('coach');
  await isAsked;
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(page, /^Switch calendar/).click();
  await page.getByRole('tab', { name: 'Teams' }).click();
  const community = page.getByText('Build your community.');
  await expect(page.getByRole('status').getByText('Loading')).toBeVisible();
  await expect(community).toHaveCount(0);
  answers.resolve();
  await expect(page.getByText('Teams Did Not Load')).toBeVisible();
  await expectAccessible(page);
  await page.unroute(teams);
  await button(page, 'Try Again').click();
  await expect(button(page, 'Varsity')).toBeVisible();

  await context.route(calls, (route) => route.abort());
  await page.reload();
  await page.getByRole('tab', { name: 'Home' }).click();
  await button(page, 'Choose whose sessions').click();
  await expect(button(page, 'Varsity')).toBeVisible();
});

test('an athlete puts a program on other days, and reads its real days when that is refused', async ({
  page,
  signIn,
  server,
}) => {
  const placements = () =>
    server.db.all<{ start_date: string }>`
      SELECT start_date FROM placement JOIN team ON team.id = program_id
      WHERE title = 'Peak' AND NOT is_removed ORDER BY placement.id`.map(({ start_date }) => start_date);
  const [placed] = placements();
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
  await signIn('sam');
  await openMyTraining(page);
  await button(page, 'Add Peak to calendar').click();
  const start = page.getByLabel('Set Start Date').last();
  await start.fill(day(100));
  await expect(page.getByText('Program Added')).toBeVisible();
  expect(placements()).toEqual([placed, day(100)]);

  await page.context().setOffline(true);
  await start.fill(day(107));
  await expect(page.getByText('Program Not Moved')).toBeVisible();
  await expect(start).toHaveValue(day(100));
  await reconnect(page);
  await start.fill(day(107));
  await expect(page.getByText('Program Added')).toBeVisible();
  expect(placements()).toEqual([placed, day(107)]);

  await button(page, `Delete Peak from ${day(107)}`).click();
  await button(page, 'Delete').click();
  await expect(page.getByText('Program Deleted')).toBeVisible();
  expect(placements()).toEqual([placed]);
});

test('a coach without a team makes one on the way from “Me” to a calendar', async ({
  page,
  signIn,
  server,
}) => {
  server.db
    .run`UPDATE user SET mobile_app_onboarding_flow_started_at = '2026-01-01' WHERE username = 'coach2'`;
  const base = server.db.get<{ id: number }>`SELECT id FROM team WHERE access_code = 'BASE1'`;
  await server.call('coach2', 'POST', '1.0/user/payment/code', { code: 'BASE1', id: base?.id });
  await signIn('coach2');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await button(page, 'Settings').click();
  await button(page, 'My Training').click();
  await button(page, 'Add Base to calendar').click();
  await page.getByRole('tab', { name: 'Teams' }).click();
  await button(page, 'Create Team').click();
  await page.getByRole('textbox', { name: 'Team Name' }).fill('Barn Crew');
  await button(page, 'Create Team').click();
  await expect(page.getByRole('checkbox', { name: /^Barn Crew/ })).toBeVisible();
});

test.describe('where the clocks change at midnight', () => {
  test.use({ timezoneId: 'Africa/Cairo' });

  test('a program that is joined by its code stands on exactly its days', async ({
    page,
    signIn,
    server,
  }) => {
    await signIn('kim');
    await openMyTraining(page);
    await button(page, 'Enter Access Code').click();
    await page.getByRole('textbox').fill('base 1');
    await button(page, 'Next').click();
    await expect(page.getByText('Coach Brooks and join')).toBeVisible();
    await button(page, 'Connect').click();
    await expect(page.getByText('Get With The Program')).toBeVisible();
    await expectAccessible(page);
    // The program starts six weeks before its end. The night in which the clocks change lies between.
    await page.getByLabel('Set End Date').fill('2027-06-04');
    await expect(page.getByLabel('Set Start Date')).toHaveValue('2027-04-23');
    await button(page, 'Next').click();
    await expect(openDay(page).getByText('Base').first()).toBeVisible();
    const sessions = await sessionsOf(server, 'kim', '2027-04-20', '2027-05-01');
    const ofProgram = sessions.filter(({ team_title }) => team_title === 'Base');
    expect(ofProgram.map(({ date }) => date)).toEqual([
      '2027-04-23',
      '2027-04-25',
      '2027-04-27',
      '2027-04-30',
    ]);
  });
});

test('a coach reads of a day, of those beside it, and of the latest again', async ({ page, signIn }) => {
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
  const wheel = page.getByRole('combobox');
  await signIn('coach');
  await button(page, 'Choose a day').click();
  await wheel.selectOption(day(-3));
  await button(page, 'Select').click();
  await button(page, 'Day before').click();
  await button(page, dayjs().subtract(4, 'day').format('ddd · MMM DD')).click();
  await expect(wheel).toHaveValue(day(-4));
  await button(page, 'Cancel').click();
  await button(page, 'Latest').click();
  await expect(button(page, 'Day before')).toHaveCount(0);
  await expect(page.getByTestId('activity-card').first()).toBeVisible();
});
