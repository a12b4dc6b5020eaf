import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, expect, expectAccessible, openDay, openPage, reconnect, test } from './fixtures.ts';
import { planShortSession } from './world.ts';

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
  await button(coach, 'Create New Team').click();
  await button(coach, 'Create Team & Invite').click();
  await expect(coach.getByText('You must provide a team name.')).toBeVisible();
  await coach.getByRole('textbox', { name: 'New Team' }).fill('Barn Crew');
  await coach.getByRole('textbox', { name: 'To', exact: true }).fill('jo@example.com, nonsense');
  await button(coach, 'Create Team & Invite').click();
  await expect(coach.getByText('nonsense is not a valid email address')).toBeVisible();
  await coach.getByRole('textbox', { name: 'To', exact: true }).fill('jo@example.com');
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
  await button(athlete, 'Finish Session').click();
  await button(athlete, 'Close').click();
  await button(openDay(athlete), /^Comment on Session/).click();
  await write(athlete, 'The door is stuck.');

  await coach.getByRole('tab', { name: 'Home' }).click();
  await button(coach, 'Latest').click();
  await button(coach, 'Session Comment for Jo Lindgren').click();
  await expect(messages(coach)).toContainText('The door is stuck.');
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
  // What was done there stays theirs. The coach has no part in it any more.
  await expect(openDay(athlete).getByText('Barn Opening')).toBeVisible();
  await button(coach, 'Latest').click();
  await expect(button(coach, 'Session Comment for Jo Lindgren')).toHaveCount(0);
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
  await expect(page.getByText('Program Moved')).toBeVisible();
  expect(placements()).toEqual([placed, day(107)]);

  await button(page, `Delete Peak from ${day(107)}`).click();
  await button(page, 'Delete').click();
  await expect(page.getByText('Program Deleted')).toBeVisible();
  expect(placements()).toEqual([placed]);
});
