import type { Page } from '@playwright/test';
import dayjs, { type Dayjs } from 'dayjs';
import { button, expect, expectAccessible, openDay, setVisibility, test } from './fixtures.ts';
import { type JourneyServer, planShortSession, sessionsOf } from './world.ts';

/** The weeks beside the shown one are drawn ahead of a swipe, but inert. */
const inView = (page: Page) => page.locator(':not([inert])');
const dates = (page: Page) =>
  page.getByRole('tablist', { name: 'Days of the week' }).and(inView(page)).getByRole('tab');
const dateTab = (page: Page, day: Dayjs) =>
  dates(page).and(page.getByRole('tab', { name: day.format('dddd, MMMM D,') }));

const pageWeeks = async (page: Page, key: 'ArrowLeft' | 'ArrowRight') => {
  const before = await dates(page).first().getAttribute('aria-label');
  await page.getByLabel('Weeks', { exact: true }).press(key);
  await expect(dates(page).first()).not.toHaveAttribute('aria-label', before ?? '');
};

async function drag(page: Page, toX: number) {
  const box = await openDay(page).boundingBox();
  if (!box) throw new Error('No day is open');
  const [x, y] = [box.x + box.width / 2, box.y + 20];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + toX, y, { steps: 5 });
  await page.mouse.up();
}

test.beforeEach(async ({ page }) => {
  // The offer of a new program opens by itself after a few seconds. It has a journey of its own.
  const offer = page.getByTestId('NewProgramModal');
  await page.addLocatorHandler(offer, () => offer.getByRole('button', { name: 'Close' }).click());
});

/** The sessions of each day as the server counts them. */
async function countSessions(server: JourneyServer, account: string, first: Dayjs) {
  const days = [0, 1, 2, 3, 4, 5, 6].map((index) => first.add(index, 'day').format('YYYY-MM-DD'));
  const payloads = await sessionsOf(server, account, days[0], days[6]);
  const standsOn = payloads.map(
    ({ date, summarizedSavedWorkout }) => summarizedSavedWorkout.saved_workout.date_rescheduled || date,
  );
  return days.map((day) => standsOn.filter((date) => date === day).length);
}

async function expectCounts(page: Page, server: JourneyServer, account: string, first: Dayjs) {
  const counts = await countSessions(server, account, first);
  for (const [index, count] of counts.entries()) {
    const label = count === 0 ? 'no sessions' : count === 1 ? '1 session' : `${count} sessions`;
    const name = `${first.add(index, 'day').format('dddd, MMMM D')}, ${label}`;
    await expect(dates(page).nth(index)).toHaveAttribute('aria-label', new RegExp(`^${name}`));
  }
}

for (const [account, weekStart] of [
  ['sam', dayjs().day(0)],
  ['kim', dayjs().subtract((dayjs().day() + 6) % 7, 'day')],
] as const) {
  test(`${account}’s dates count what the server has, week after week`, async ({ page, server, signIn }) => {
    await signIn(account);
    await page.reload();
    for (const [offset, key] of [[0], [1, 'ArrowRight'], [0, 'ArrowLeft'], [-1, 'ArrowLeft']] as const) {
      if (key) await pageWeeks(page, key);
      await expectCounts(page, server, account, weekStart.add(offset, 'week'));
    }
  });
}

test('days turn by mouse and date, the month picker reaches any day, today is one tap away', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  const today = dayjs();
  await expect(dateTab(page, today)).toHaveAttribute('aria-selected', 'true');
  await expectAccessible(page);

  const neighbour = today.day() === 0 ? today.add(1, 'day') : today.subtract(1, 'day');
  await drag(page, today.day() === 0 ? -250 : 250);
  await expect(dateTab(page, neighbour)).toHaveAttribute('aria-selected', 'true');

  // A date that is tapped while the days still move after a swipe.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  for (const day of [neighbour, neighbour]) {
    await drag(page, today.day() === 0 ? 250 : -250);
    await dateTab(page, day).click();
    await expect(openDay(page)).toBeInViewport({ ratio: 0.99 });
  }
  await drag(page, today.day() === 0 ? 250 : -250);
  await expect(dateTab(page, today)).toHaveAttribute('aria-selected', 'true');
  await page.emulateMedia({ reducedMotion: 'reduce' });

  await button(page, /, select a date$/).click();
  await expect(button(page, today.format('dddd, MMMM D, YYYY, [selected]'))).toBeInViewport();
  await expectAccessible(page);
  const later = today.add(1, 'month').date(15);
  await button(page, later.format('dddd, MMMM D, YYYY')).click();
  await expect(dateTab(page, later)).toHaveAttribute('aria-selected', 'true');
  await expect(openDay(page)).toBeInViewport({ ratio: 0.9 });

  await button(page, 'Today').click();
  await expect(dateTab(page, today)).toHaveAttribute('aria-selected', 'true');
});

test('a thumb pages through the days, and past the first of them not out of the app', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  const thumb = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    thumb.send('Input.dispatchTouchEvent', { type, touchPoints });
  async function swipe(fromX: number, toX: number) {
    await expect(openDay(page)).toBeInViewport({ ratio: 0.99 });
    await touch('touchStart', { x: fromX, y: 500 });
    for (let step = 1; step <= 8; step += 1) {
      await touch('touchMove', { x: fromX + ((toX - fromX) * step) / 8, y: 500 });
    }
    await touch('touchEnd');
  }

  await dates(page).nth(1).click();
  await swipe(80, 330);
  await expect(dates(page).first()).toHaveAttribute('aria-selected', 'true');
  await swipe(80, 330);
  await swipe(330, 80);
  await expect(dates(page).nth(1)).toHaveAttribute('aria-selected', 'true');
});

test('the calendar keeps its place over a break, and shows today after a night', async ({ page, signIn }) => {
  // Only the page's clock is moved here. The server's answers go without their date, or the app would go by that.
  await page.route(/\/(v5|\d\.0|user)\//, async (route) => {
    const response = await route.fetch();
    const { date, ...headers } = response.headers();
    await route.fulfill({ response, headers });
  });
  await signIn('sam');
  const today = dayjs();
  const other = today.day() === 3 ? today.day(4) : today.day(3);
  await dateTab(page, other).click();

  async function comeBackAt(time: Dayjs) {
    await setVisibility(page, 'hidden');
    await page.clock.setSystemTime(time.toDate());
    await setVisibility(page, 'visible');
  }
  await comeBackAt(today);
  await expect(dateTab(page, other)).toHaveAttribute('aria-selected', 'true');

  const inAWeek = today.add(7, 'day');
  await comeBackAt(inAWeek);
  await expect(dateTab(page, inAWeek)).toHaveAttribute('aria-selected', 'true');
  await expect(openDay(page)).toBeInViewport({ ratio: 0.9 });

  // After a computer has slept with the page open, no event tells the page of it.
  const inTwoWeeks = today.add(14, 'day');
  await page.clock.setSystemTime(inTwoWeeks.toDate());
  await button(page, 'Today').click();
  await expect(dateTab(page, inTwoWeeks)).toHaveAttribute('aria-selected', 'true');
  await expect(openDay(page)).toBeInViewport({ ratio: 0.9 });
});

test('a week that was paged to without a connection is not called empty, and fills with the next one', async ({
  context,
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await context.setOffline(true);
  for (let week = 0; week < 3; week += 1) await pageWeeks(page, 'ArrowRight');
  await expect(dates(page).first()).toHaveAttribute('aria-label', /not loaded$/);
  await context.setOffline(false);
  await expectCounts(page, server, 'sam', dayjs().day(0).add(3, 'week'));
});

test('today’s new session appears by itself when no call got through at the start', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await expect(openDay(page).getByText('Garage Circuit')).toBeVisible();
  await planShortSession(server, 'Varsity', 'Late Addition');
  const calls = /\/(v5|\d\.0|user)\//;
  await page.route(calls, (route) => route.abort());
  await Promise.all([page.waitForRequest(/programworkout\/range/), page.reload()]);
  await expect(openDay(page).getByText('Garage Circuit')).toBeVisible();
  await page.unroute(calls);
  await expect(openDay(page).getByText('Late Addition')).toBeVisible({ timeout: 20_000 });
});

test('a team that is filtered out takes its sessions and dots along, until the history leads to one of them', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  const session = openDay(page).getByText('Lower and Engine');
  await expect(session).toBeVisible();

  await button(page, 'Filter teams').click();
  await expectAccessible(page);
  await page.getByRole('switch', { name: 'Varsity' }).click();
  await button(page, 'Done').click();
  await expect(session).toBeHidden();
  await expect(dateTab(page, dayjs())).toHaveAttribute('aria-label', /2 sessions/);

  await page.reload();
  await expect(openDay(page).getByText('Garage Circuit')).toBeVisible();
  await expect(session).toBeHidden();

  // Whose session the history leads to depends on the day of the week: so all teams are hidden.
  await button(page, 'Filter teams').click();
  const allTeams = page.getByRole('switch', { name: 'All teams' });
  await allTeams.check();
  await allTeams.uncheck();
  await button(page, 'Done').click();
  await expect(dateTab(page, dayjs())).toHaveAttribute('aria-label', /1 session/);
  await page.getByRole('tab', { name: 'History', exact: true }).click();
  await button(page, 'Back Squat').first().click();
  await page
    .getByRole('link', { name: /, 20\d\d$/ })
    .first()
    .click();
  await expect(openDay(page).getByText('Back Squat').first()).toBeVisible();
});

test('an athlete’s new session is on its day at once, and once only', async ({ page, server, signIn }) => {
  await signIn('pat');
  const day = dayjs().format('YYYY-MM-DD');
  const before = (await countSessions(server, 'pat', dayjs()))[0];
  await openDay(page).getByRole('button', { name: 'Add to this day' }).click();
  await button(page, 'Create Session').click();
  const title = openDay(page).getByRole('textbox', { name: 'Session title' });
  await expect(title).toHaveValue(day);
  await expect(page.getByTestId('loading-indicator')).toBeHidden();
  expect((await countSessions(server, 'pat', dayjs()))[0]).toBe(before + 1);
  await page.reload();
  await expect(title).toHaveCount(1);
});

test('a session renamed without a connection has its new name on the server afterwards', async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn('sam');
  const title = openDay(page).getByRole('textbox', { name: 'Session title' });
  await expect(title).toHaveValue('Garage Circuit');
  await context.setOffline(true);
  await title.fill('Backyard Circuit');
  await title.blur();
  await openDay(page).getByRole('button', { name: 'Add Circuit' }).click();
  await expect(page.getByText('This feature is unavailable when offline.')).toBeVisible();
  await button(page, 'Got it').click();

  await context.setOffline(false);
  const titleOnServer = async () => {
    const row = server.db.get`SELECT 1 FROM workout WHERE title = 'Backyard Circuit'`;
    return row !== undefined;
  };
  await expect.poll(titleOnServer).toBe(true);
  await expect(title).toHaveValue('Backyard Circuit');
});

test('a coach sees the same week through the eyes of an athlete and of a team', async ({ page, signIn }) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  await pageWeeks(page, 'ArrowRight');
  const day = dayjs().day(0).add(1, 'week').add(2, 'day');
  await dateTab(page, day).click();

  const isStillThere = async () => {
    await expect(dateTab(page, day)).toHaveAttribute('aria-selected', 'true');
    await expect(openDay(page)).toBeInViewport({ ratio: 0.9 });
    await expectAccessible(page);
  };
  await button(page, /^Switch calendar/).click();
  await expect(button(page, 'Sam Reed')).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Sam Reed').click();
  await expect(page.getByRole('heading', { name: 'Sam Reed' }).first()).toBeVisible();
  await isStillThere();

  await button(page, /^Switch calendar/).click();
  await page.getByRole('tab', { name: 'Teams' }).click();
  await button(page, 'Varsity').click();
  await expect(page.getByRole('heading', { name: 'Varsity' }).first()).toBeVisible();
  await isStillThere();

  await button(page, /^Switch calendar/).click();
  await button(page, 'Brooks, Dana (Me)').click();
  await expect(button(page, 'Filter teams')).toBeVisible();
  await isStillThere();
});

test('an athlete’s day waits for the athlete’s own sessions, whatever else has loaded', async ({
  page,
  server,
  signIn,
}) => {
  const kim = server.db.get<{ id: number }>`SELECT id FROM user WHERE email = 'kim@example.com'`?.id;
  const { id: teamId } = await server.call('coach', 'GET', `v5/calendars/athletes/${kim}/coachAthleteTeam`);
  const { id } = await server.call('coach', 'POST', 'v5/programWorkouts', {
    date: dayjs().format('YYYY-MM-DD'),
    teamId,
  });
  await server.call('coach', 'PUT', 'v5/programWorkouts/publish', [id]);
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training', exact: true }).click();

  const sessions = Promise.withResolvers<void>();
  await page.route('**/coach/athlete/programworkout/range/**', async (route) => {
    await sessions.promise;
    await route.continue();
  });
  const plans = page.waitForResponse(new RegExp(`/calendars/teams/${teamId}/subscriptions`));
  await button(page, /^Switch calendar/).click();
  await button(page, 'Kim Larsen').click();
  await plans;
  await expect(openDay(page).getByText('Loading')).toBeVisible();
  await expect(dateTab(page, dayjs())).toHaveAttribute('aria-label', /not loaded/);

  sessions.resolve();
  await expect(openDay(page).getByText('Lower and Engine')).toBeVisible();
  await expect(dateTab(page, dayjs())).toHaveAttribute('aria-label', /2 sessions/);
});

test('of several athletes the one chosen last opens, and none once the list is closed', async ({
  page,
  signIn,
}) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Training', exact: true }).click();
  const held: (() => void)[] = [];
  await page.route('**/coachAthleteTeam', (route) => held.push(() => void route.continue()));
  const answer = async () => {
    const answered = page.waitForResponse('**/coachAthleteTeam');
    held.pop()?.();
    await (await answered).finished();
  };

  await button(page, /^Switch calendar/).click();
  await button(page, 'Kim Larsen').click();
  await button(page, 'Sam Reed').click();
  await expect.poll(() => held.length).toBe(2);
  await answer();
  await expect(page.getByRole('heading', { name: 'Sam Reed' }).first()).toBeVisible();
  await answer();

  await button(page, /^Switch calendar/).click();
  await button(page, 'Pat Okafor').click();
  await expect.poll(() => held.length).toBe(1);
  await button(page, 'Go back').click();
  await answer();
  await button(page, 'Today').click();
  await expect(page.getByRole('heading', { name: 'Sam Reed' }).first()).toBeVisible();
});
