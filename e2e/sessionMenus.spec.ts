import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import type { ProgramWorkoutReply, TeamCalendarReply } from '@/planning/api';
import type { CalendarTeam } from '@/teams/api';
import type { ProgramWorkoutPayload, TeamEntry } from '@/training/api';
import { button, expect, expectAccessible, test } from './fixtures.ts';
import { type JourneyServer, sessionsOf } from './world.ts';

/** "YYYY-MM-DD", counted from today. */
const day = (offset: number) => dayjs().add(offset, 'day').format('YYYY-MM-DD');

/** On the open day: its neighbours are there too, but out of reach. */
const here = (page: Page, target: Locator) => target.and(page.locator(':not([inert] *)'));

async function choose(page: Page, session: string, option: string) {
  await button(page, `Menu of ${session}`).click();
  await button(page, option).click();
}

/** Adds a free program from the library, by way of its preview. */
async function addFreeProgram(page: Page, title: string) {
  await page.getByRole('tab', { name: 'Programs' }).click();
  await button(page, /Free Programs/).click();
  await button(page, title).click();
  await button(page, 'Add to Calendar').click();
}

async function pickDay(page: Page, date: string) {
  await page.getByRole('combobox', { name: 'Date' }).selectOption(date);
  await button(page, 'Select').click();
  await expect(page.getByRole('combobox', { name: 'Date' })).toHaveCount(0);
}

const titlesOn = async (server: JourneyServer, account: string, date: string) =>
  (await sessionsOf(server, account, date)).map(({ workout_title }) => workout_title);

test('an athlete renames, shortens, copies, moves and deletes a session of their own', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');

  await choose(page, 'Garage Circuit', 'Rename Session');
  await expect(here(page, page.getByLabel('Session title')).first()).toBeFocused();
  await page.keyboard.type('Barn Day');
  await page.keyboard.press('Enter');
  await expect.poll(() => titlesOn(server, 'sam', day(0))).toContain('Barn Day');

  await expect(button(page, 'Log block B, Arms')).toBeVisible();
  await button(page, /^Delete /)
    .first()
    .click();
  await button(page, 'Yes!').click();
  await expect(button(page, 'Log block A, Arms')).toBeVisible();

  await choose(page, 'Barn Day', 'Copy and Paste Session');
  await pickDay(page, day(7));
  await expect(button(page, 'Menu of Barn Day')).toBeVisible();
  expect(await titlesOn(server, 'sam', day(7))).toContain('Barn Day');
  expect(await titlesOn(server, 'sam', day(0))).toContain('Barn Day');

  await choose(page, 'Barn Day', 'Move Session');
  await expect(page.getByRole('dialog', { name: 'Choose a date' })).toBeVisible();
  await expectAccessible(page);
  await pickDay(page, day(14));
  await expect(button(page, 'Menu of Barn Day')).toBeVisible();
  expect(await titlesOn(server, 'sam', day(7))).not.toContain('Barn Day');

  await choose(page, 'Barn Day', 'Delete Session');
  await button(page, 'Yes!').click();
  await expect(button(page, 'Menu of Barn Day')).toHaveCount(0);
  expect(await titlesOn(server, 'sam', day(14))).not.toContain('Barn Day');
});

test('an athlete moves a team session with the later ones; without a connection the menu says so', async ({
  context,
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  const isVarsity = ({ team_title }: ProgramWorkoutPayload) => team_title === 'Varsity';
  const [later] = (await sessionsOf(server, 'sam', day(1), day(12))).filter(isVarsity);

  await choose(page, 'Lower and Engine', 'Move This and Future Sessions');
  await pickDay(page, day(1));
  await expect(here(page, page.getByText(`Moved from ${day(0)}`)).first()).toBeVisible();
  await expect(button(page, 'Menu of Lower and Engine')).toBeVisible();
  await expect.poll(() => titlesOn(server, 'sam', day(1))).toContain('Lower and Engine');
  await expectAccessible(page);
  const dayAfter = dayjs(later.date).add(1, 'day').format('YYYY-MM-DD');
  const idsThen = async () => (await sessionsOf(server, 'sam', dayAfter)).map(({ id }) => id);
  await expect.poll(idsThen).toContain(later.id);

  await context.setOffline(true);
  await button(page, 'Menu of Lower and Engine').click();
  await expect(page.getByText('Offline Mode', { exact: true })).toBeVisible();
  await button(page, 'Got it').click();
});

test.describe('a new program', () => {
  test.use({ hasNewProgram: true });

  test('an athlete places a new and a free program from the calendar', async ({ page, server, signIn }) => {
    await signIn('sam');
    await expect(here(page, page.getByText('Current Streak'))).toBeVisible();

    const offer = page.getByTestId('NewProgramModal');
    await expect(offer.getByText('By: Dana Brooks')).toBeVisible();
    await expectAccessible(page);
    await offer.getByLabel('Set Start Date').fill(day(2));
    await offer.getByRole('button', { name: 'Add to Calendar' }).click();
    await expect(offer).toHaveCount(0);
    expect(await server.call('sam', 'GET', 'v5/programs/new')).toEqual({});

    await button(page, 'Add to this day').click();
    await expectAccessible(page);
    await button(page, 'Add From Library').click();
    await addFreeProgram(page, 'Move Well');
    const known = await titlesOn(server, 'sam', day(0));
    await pickDay(page, day(0));
    const added = (await titlesOn(server, 'sam', day(0))).filter((title) => !known.includes(title));
    expect(added).toHaveLength(1);
    await expect(button(page, `Menu of ${added[0]}`)).toBeVisible();
  });
});

test('a coach copies, unpublishes, moves and deletes an athlete’s session', async ({
  page,
  server,
  signIn,
}) => {
  const kim = server.db.get<{ id: number }>`SELECT id FROM user WHERE email = 'kim@example.com'`?.id;
  const calendar: CalendarTeam = await server.call(
    'coach',
    'GET',
    `v5/calendars/athletes/${kim}/coachAthleteTeam`,
  );
  const { id, workout }: ProgramWorkoutReply = await server.call('coach', 'POST', 'v5/programWorkouts', {
    date: day(0),
    teamId: calendar.id,
  });
  await server.call('coach', 'PUT', `v5/workouts/${workout.id}`, { title: 'Sled Work' });
  await server.call('coach', 'PUT', 'v5/programWorkouts/publish', [id]);
  const planned = async (date: string) => {
    const path = `v5/calendars/teams/${calendar.id}?startDate=${date}&endDate=${date}`;
    const { programWorkouts }: TeamCalendarReply = await server.call('coach', 'GET', path);
    return programWorkouts.map((session) => `${session.workout.title} ${session.published}`);
  };

  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await page.getByRole('button', { name: /^Switch calendar/ }).click();
  await page.getByRole('button', { name: 'Kim Larsen' }).click();

  await choose(page, 'Sled Work', 'Copy and Paste Session');
  await pickDay(page, day(1));
  await expect(here(page, page.getByText('Sled Work')).first()).toBeVisible();
  expect(await planned(day(1))).toContain('Sled Work false');

  await button(page, 'Today').click();
  await choose(page, 'Sled Work', 'Unpublish Session');
  const unpublished = here(page, page.getByText('Unpublished'));
  await expect(unpublished).toBeVisible();
  expect(await titlesOn(server, 'kim', day(0))).not.toContain('Sled Work');
  await choose(page, 'Sled Work', 'Publish Session');
  await expect(unpublished).toHaveCount(0);
  await expect(button(page, /^Log for Athlete/)).toHaveCount(2);

  await choose(page, 'Sled Work', 'Move Session');
  await pickDay(page, day(2));
  await expect(here(page, page.getByText(`Moved from ${day(0)}`))).toBeVisible();
  await expect.poll(() => titlesOn(server, 'kim', day(2))).toContain('Sled Work');

  await choose(page, 'Sled Work', 'Delete Session');
  await button(page, 'Yes!').click();
  await expect(button(page, 'Menu of Sled Work')).toHaveCount(0);
  expect(await titlesOn(server, 'kim', day(2))).not.toContain('Sled Work');
  expect(await planned(day(0))).not.toContain('Sled Work true');
});

test('a coach puts a program on several calendars at once', async ({ page, server, signIn }) => {
  const teams: TeamEntry[] = await server.call('coach', 'GET', '1.0/coach/teams');
  const countOn = async (teamId: number) => {
    const path = `v5/calendars/teams/${teamId}?startDate=${day(30)}&endDate=${day(36)}`;
    const { programWorkouts }: TeamCalendarReply = await server.call('coach', 'GET', path);
    return programWorkouts.length;
  };
  const chosen = teams.filter(({ title }) => ['Morning', 'Evening'].includes(title));
  const before = await Promise.all(chosen.map(({ id }) => countOn(id)));

  await signIn('coach');
  await page.getByRole('tab', { name: 'Library' }).click();
  await addFreeProgram(page, 'Move Well');
  await page.getByRole('button', { name: /^Start Date/ }).click();
  await pickDay(page, day(30));
  await page.getByRole('tab', { name: 'Teams' }).click();
  await expectAccessible(page);
  for (const { title } of chosen) await page.getByRole('checkbox', { name: title }).click();
  await page.getByRole('button', { name: 'Add to Calendar' }).click();
  await expect(page.getByText('Move Well added to 2 calendars')).toBeVisible();

  const after = await Promise.all(chosen.map(({ id }) => countOn(id)));
  for (const [index, count] of after.entries()) expect(count).toBeGreaterThan(before[index]);
});

test('a coach who leaves before a program is added hears of it and stays', async ({ page, signIn }) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await button(page, 'Add to this day').click();
  await button(page, 'Add From Library').click();
  await addFreeProgram(page, 'Move Well');
  await page.getByRole('checkbox', { name: 'Kim Larsen' }).click();
  const adding = Promise.withResolvers<void>();
  await page.route('**/v5/addProgramToCalendar', async (route) => {
    await adding.promise;
    await route.continue();
  });
  await button(page, 'Add to Calendar').click();
  await page.getByRole('tab', { name: 'Chat' }).click();
  adding.resolve();
  await expect(page.getByText('Move Well added to 1 calendar')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Chat' })).toHaveAttribute('aria-selected', 'true');
});

test('a coach who taps twice plans one session, and one who goes elsewhere is not called back', async ({
  page,
  server,
  signIn,
}) => {
  const count = () =>
    server.db.get<{ sessions: number }>`SELECT count(*) AS sessions FROM program_workout`?.sessions ?? 0;
  const before = count();
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training' }).click();
  await page.getByRole('button', { name: /^Switch calendar/ }).click();
  await page.getByRole('tab', { name: 'Teams' }).click();
  await page.getByRole('button', { name: 'Varsity', exact: true }).click();

  const planning = Promise.withResolvers<void>();
  await page.route('**/v5/programWorkouts', async (route) => {
    await planning.promise;
    await route.continue();
  });
  const plus = button(page, 'Create session');
  await plus.click();
  await plus.dispatchEvent('click');
  await page.getByRole('tab', { name: 'Library' }).click();
  planning.resolve();
  await expect.poll(count).toBe(before + 1);
  await page.getByRole('tab', { name: 'Training' }).click();
  await expect(button(page, /^Menu of /)).toHaveCount(2);
  await expect(button(page, /^Menu of session [12]$/)).toBeVisible();
  expect(count()).toBe(before + 1);
});

test('a refresh finds a session that the coach has moved within the week', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await expect(button(page, 'Menu of Lower and Engine')).toBeVisible();
  const neighbour = dayjs().day() === 6 ? -1 : 1;
  const before = (await titlesOn(server, 'sam', day(neighbour))).length;
  const session = (await sessionsOf(server, 'sam', day(0))).find(
    ({ workout_title }) => workout_title === 'Lower and Engine',
  );
  const { id } = session?.summarizedSavedWorkout.saved_workout ?? {};
  await server.call('coach', 'PUT', `v5/savedWorkouts/${id}/reschedule`, { dateRescheduled: day(neighbour) });

  await button(page, 'Refresh').click();
  await expect(button(page, 'Menu of Lower and Engine')).toHaveCount(0);
  const date = dayjs().add(neighbour, 'day').format('dddd, MMMM D');
  await expect(
    here(page, page.getByRole('tab', { name: new RegExp(`^${date}, ${before + 1} `) })),
  ).toBeVisible();
});
