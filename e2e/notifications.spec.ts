/*
 * Follows news from the server to the screen it leads to. The tests change data with server calls
 * made under one account, then drive the app, mostly as another person, through the bell and its
 * list to the session, board or calendar behind an entry. Sessions are looked up relative to the
 * current day, so no test depends on a fixed date or id. The order of steps carries the meaning: a
 * change made before signing in is simply there, while one made behind an open page has to be
 * noticed by that page.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, expect, expectAccessible, openDay, setVisibility, test } from './fixtures.ts';
import { type JourneyServer, planShortSession, sessionsOf } from './world.ts';

/** The next session of Sam's team from this day on, as Sam's app has it. */
async function sessionFrom(server: JourneyServer, inDays: number) {
  const day = dayjs().add(inDays, 'day');
  // The two dates lie six days apart: asked on the 10th with `inDays` 1, they are the 11th and the
  // 17th.
  const [start, end] = [day, day.add(6, 'day')].map((date) => date.format('YYYY-MM-DD'));
  const sessions = await sessionsOf(server, 'sam', start, end);
  // The first match in the server's order wins, so equal arguments give the same session as long
  // as the plan is unchanged.
  const session = sessions.find(({ team_title }) => team_title === 'Varsity');
  if (!session) throw new Error('The team has no session in these days');
  return session;
}

/**
 * Looks up the session's stream and posts to it under the same account. With `inDays` 0 the
 * session may still be a later one, if the team has none today.
 */
async function comment(server: JourneyServer, account: string, content: string, inDays = 0) {
  const { id, team_id } = await sessionFrom(server, inDays);
  const { id: stream } = await server.call(
    account,
    'GET',
    `v5/messaging/streams/programWorkouts/${id}/${team_id}`,
  );
  return server.call(account, 'POST', `v5/messaging/streams/${stream}/comments`, { type: 0, content });
}

/**
 * Matches with and without a count, as in "Notifications, 1 new", but not "Notification Settings".
 */
const bell = (page: Page) => button(page, /^Notifications/);

/** Somebody comes back to the app, which then asks for what is new. */
async function comeBack(page: Page) {
  // Hidden has to come first, as a page that is already visible would see no change.
  await setVisibility(page, 'hidden');
  await setVisibility(page, 'visible');
}

test('an athlete comes back to the app, sees that the coach has commented, and gets there by a tap', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  // Opening the list once clears what was unread, so the "1 new" further down can only be the
  // comment.
  await bell(page).click();
  await expect(button(page, 'Notification Settings')).toBeVisible();
  await button(page, 'Go back').click();
  await expect(bell(page)).toHaveAccessibleName('Notifications');

  await comment(server, 'coach', 'Keep the bar close.');
  await comeBack(page);
  await expect(bell(page)).toHaveAccessibleName('Notifications, 1 new');
  await bell(page).click();
  await expectAccessible(page);
  await button(page, /^Dana Brooks commented on Lower.* Unread$/).click();
  await expect(page.getByLabel('Messages', { exact: true }).getByText('Keep the bar close.')).toBeVisible();
  await button(page, 'Go back').click();
  // The pattern ends in "Unread", so none is found once the entry has lost that ending, even if it
  // stays in the list.
  await expect(button(page, /^Dana Brooks commented on Lower.* Unread$/)).toHaveCount(0);
  await button(page, 'Go back').click();
  await expect(bell(page)).toHaveAccessibleName('Notifications');
});

test('a session that the coach publishes is on the open calendar once the bell tells of it', async ({
  page,
  server,
  signIn,
}) => {
  // The wait is set up before signing in, or the answer could pass unseen. It is awaited before
  // the session is planned, so that the first count cannot include it already.
  const firstCount = page.waitForResponse(/notifications\/counts/);
  await signIn('sam');
  await firstCount;
  await planShortSession(server, 'Varsity', 'Late Addition');
  await comeBack(page);
  await expect(openDay(page).getByText('Late Addition')).toBeVisible();
});

test('a liked result opens on its board with the session beneath, and over nothing that was opened since', async ({
  page,
  signIn,
}) => {
  await signIn('sam');
  await bell(page).click();
  // Holds back each matching request until `resolve` is called. The promise stays resolved, so the
  // second tap below passes through the same route without delay.
  const answers = Promise.withResolvers<void>();
  await page.route('**/sessionDate', async (route) => {
    await answers.promise;
    await route.continue();
  });
  const like = button(page, /Dana liked your result/);
  await like.click();
  // Opened while the answer to the first tap is still held, so that this answer arrives too late.
  await button(page, 'Notification Settings').click();
  answers.resolve();
  // Without this wait the switch could be found before the late answer had its chance to cover it.
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  await expect(page.getByRole('switch', { name: 'Replies as push' })).toBeVisible();
  await button(page, 'Go back').click();

  await like.click();
  await expect(button(page, 'Like Sam Reed, 1 so far').first()).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page.getByLabel('Session', { exact: true })).toBeVisible();
});

test('what was moved is found on its new day, and only of what is gone one is told', async ({
  page,
  server,
  signIn,
}) => {
  const { id, workout_title } = await sessionFrom(server, 1);
  await server.call('coach', 'PUT', `v5/programWorkouts/${id}/unpublish`);
  // Published again while still on its old day and moved only afterwards, so the entry has to lead
  // to where the session lies now.
  await server.call('coach', 'PUT', 'v5/programWorkouts/publish', [id]);
  const inTwoWeeks = dayjs().add(14, 'day');
  await server.call('coach', 'PUT', `v5/programWorkouts/${id}`, { date: inTwoWeeks.format('YYYY-MM-DD') });

  await signIn('sam');
  // A locator is looked up anew at each use, so it can be defined before the list is open and
  // serves again after the deletion.
  const newest = button(page, /New session in Varsity/).first();
  await bell(page).click();
  await newest.click();
  await expect(
    page.getByRole('tab', { name: new RegExp(inTwoWeeks.format('dddd, MMMM D')), selected: true }),
  ).toBeVisible();
  await expect(
    openDay(page)
      .getByText(workout_title ?? '')
      .first(),
  ).toBeVisible();

  await bell(page).click();
  await expect(newest).toBeVisible();
  // The list is already on screen when the row goes, so the tap starts from an entry whose session
  // no longer exists.
  server.db.run`DELETE FROM program_workout WHERE id = ${id}`;
  await newest.click();
  await expect(page.getByText('This item is no longer available.')).toBeVisible();
});

test('what leads to a day turns to it, as it is now, and a link to an own session leaves the calendar of somebody else', async ({
  page,
  server,
  signIn,
  openPhoneOf,
}) => {
  const phone = await openPhoneOf('sam');
  // The day must have loaded before the next session is planned, or "Late Addition" could come
  // with the first load and prove nothing about the entry.
  await expect(button(openDay(phone), /^Start Session/).first()).toBeVisible();
  await planShortSession(server, 'Varsity', 'Late Addition');
  await bell(phone).click();
  await button(phone, /New session in Varsity/)
    .first()
    .click();
  await expect(openDay(phone).getByText('Late Addition')).toBeVisible();

  // Searched from tomorrow on, as is the comment below, so both mean the same session and the
  // coach's calendar has to turn away from today.
  const next = (await sessionFrom(server, 1)).workout_title ?? '';
  await comment(server, 'sam', 'Can I do this one earlier?', 1);
  await signIn('coach');
  await page
    .getByRole('tab', { name: /Training/ })
    .first()
    .click();
  await expect(openDay(page)).toBeInViewport();
  await bell(page).click();
  await button(page, /^Sam Reed commented/)
    .first()
    .click();
  await button(page, 'View Session On Calendar').click();
  await expect(openDay(page).getByText(next).first()).toBeInViewport();
  // Runs twice, before and after Sam's entry is stored, so that the second visit shows whether the
  // calendar has kept up.
  const openSamsCalendar = async () => {
    await bell(page).click();
    await page.getByRole('tab', { name: 'Needs Programming' }).click();
    await button(page, 'Calendar of Sam Reed').click();
    await expect(button(page, 'Switch calendar, Sam Reed')).toBeVisible();
    await expect(openDay(page)).toBeInViewport({ ratio: 0.9 });
  };
  await openSamsCalendar();
  const toLog = button(openDay(page), /^Log for Athlete.*Late Addition/);
  await expect(toLog).toBeVisible();
  const today = await sessionsOf(server, 'sam', dayjs().format('YYYY-MM-DD'));
  const added = today.find(({ workout_title }) => workout_title === 'Late Addition');
  const id = added?.summarizedSavedWorkout.saved_workout.id;
  // A stored value is what takes the session off the coach's "Log for Athlete", which the second
  // visit checks.
  await server.call('sam', 'PUT', `1.0/athlete/savedworkout/${id}`, { rpe: 7, unsavedFields: ['rpe'] });
  await openSamsCalendar();
  await expect(toLog).toBeHidden();

  const threeDaysAgo = dayjs().subtract(3, 'day');
  const [own] = await sessionsOf(server, 'coach', threeDaysAgo.format('YYYY-MM-DD'));
  // Changing only the hash loads no new page, so Sam's calendar is still open when the link
  // arrives and the app itself has to switch to "Me".
  await page.evaluate((hash) => {
    location.hash = hash;
  }, `#/training?pwId=${own.id}`);
  await expect(button(page, 'Switch calendar, Me')).toBeVisible();
  await expect(openDay(page).getByText(own.workout_title ?? '')).toBeVisible();
});

test('a coach reads what an athlete has noted, sees which calendar runs dry, and chooses what is sent', async ({
  page,
  server,
  signIn,
}) => {
  const { summarizedSavedWorkout } = await sessionFrom(server, 0);
  const { id } = summarizedSavedWorkout.saved_workout;
  const notes = { notes: 'Slept badly.', unsavedFields: ['notes'] };
  await server.call('sam', 'PUT', `1.0/athlete/savedworkout/${id}`, notes);

  await signIn('coach', { theme: 'dark' });
  await page
    .getByRole('tab', { name: /Training/ })
    .first()
    .click();
  await bell(page).click();
  await expect(page.getByText('Slept badly.')).toBeVisible();
  await button(page, /Sam Reed commented/)
    .first()
    .click();
  await expect(page.getByText('Film your top set, please.')).toBeVisible();
  await button(page, 'Go back').click();

  await button(page, 'Notification Settings').click();
  const comments = page.getByRole('switch', { name: 'Session comments as push' });
  await expect(comments).toBeChecked();
  await expectAccessible(page);
  // With the server down the choice cannot be stored, so the switch has to stand at on afterwards.
  // The server must run again before the next tap, which is the one that counts.
  await server.stop();
  await comments.click();
  await expect(comments).toBeChecked();
  await server.start();
  await comments.click();
  await expect(comments).not.toBeChecked();
  await button(page, 'Go back').click();

  await page.getByRole('tab', { name: 'Needs Programming' }).click();
  await expectAccessible(page);
  await button(page, /calendar.*Sam Reed/i).click();
  await expect(button(openDay(page), /^Log for Athlete/).first()).toBeVisible();
});
