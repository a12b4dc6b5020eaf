/*
 * Checks that controls stay within 8 px of where they first came into sight while late answers
 * fill the pages. The tests share one pattern: delay the server's answers, start a watch, open
 * something, wait for the late content, then end the watch and expect an empty list. Waiting for
 * that content is what gives a check its worth, since a watch that ends earlier would miss the
 * shift. The last test first visits its lists at normal speed, so that later visits can be
 * measured against rows already known.
 */
import { button, expect, openPage, openYesterday, reconnect, setVisibility, test } from './fixtures.ts';
import { delayAnswers, watchControls } from './steadiness.ts';
import { planShortSession } from './world.ts';

// On the narrow phone long texts take two lines. Both phones are high enough to show all that is measured.
for (const width of [360, 430]) {
  test.describe(`on a phone of ${width} px with a weak signal`, () => {
    test.use({ viewport: { width, height: 1500 } });

    test('sets and boards stay under the finger, whatever comes from the server, and when the signal goes and comes', async ({
      page,
      context,
      server,
      signIn,
    }) => {
      // There is no WHERE, so all sets get this note. It is written before the sign-in, so the
      // first answer about the block already carries it.
      server.db
        .run`UPDATE saved_workout_set_exercise SET notes = 'Belt from the second set on, heels a bit higher'`;
      await delayAnswers(context);
      await signIn('sam');
      // Lets the delayed answers to the sign-in arrive, so that they do not move anything during
      // the watch of the block.
      await page.waitForLoadState('networkidle');

      const block = button(page, 'Log block B, Squat and Row');
      // Scrolls to the block before the watch begins, or the click would.
      await block.hover();
      const endWatch = await watchControls(page);
      await block.click();
      await expect(openPage(page).getByText(/^Pass \d+ people by hitting/)).toBeVisible();
      await expect(button(openPage(page), /^Belt from the second set/)).toHaveCount(2);

      const board = button(openPage(page), 'Leaderboard of Back Squat');
      // The watch runs on while the signal is gone: the leaderboard button vanishes and comes
      // back, and neither may push the other controls away.
      await context.setOffline(true);
      await expect(board).toHaveCount(0);
      // Set up before the signal returns, or the answer could be missed. It is awaited only after
      // the button is back, so the watch also covers a shift that the answer itself would cause.
      const isAskedAgain = page.waitForResponse('**/isSupportedExercise');
      await reconnect(page);
      await expect(board).toBeVisible();
      await isAskedAgain;
      // A soft check lets the test go on to the leaderboard, so one run can name the moved
      // controls of both watches.
      expect.soft(await endWatch()).toEqual([]);

      // Places are kept per watch, so a new one takes the present positions as its starting point.
      const endWatchOfBoard = await watchControls(page);
      await board.click();
      await expect(button(page, 'Male')).toBeVisible();
      await expect(page.getByText(/^Pass \d+ people by hitting/).filter({ visible: true })).toBeVisible();
      expect.soft(await endWatchOfBoard()).toEqual([]);
    });

    test('the way to a score, to notifications and to insights stays under the finger when their figures arrive', async ({
      page,
      context,
      server,
      signIn,
    }) => {
      server.db.run`UPDATE user SET resetDate = NULL`;
      await delayAnswers(context);
      await signIn('sam');

      const block = button(page, 'Log block J, Heavy Carry');
      await block.hover();
      const endWatchOfBlock = await watchControls(page);
      await block.click();
      await expect(button(openPage(page), /^Leaderboard, \d results/)).toBeVisible();
      expect.soft(await endWatchOfBlock()).toEqual([]);
      await button(page, 'Back to the calendar').click();

      // Starts before the tap, so the rows of the list are measured from the first frame in which
      // they are in sight.
      const endWatchOfList = await watchControls(page);
      await button(page, /^Notifications/).click();
      await expect(button(page, 'Yes, update')).toBeVisible();
      expect.soft(await endWatchOfList()).toEqual([]);
      await button(page, 'Go back').click();

      await openYesterday(page);
      const summary = button(page, /^View Summary & Insights/);
      await summary.hover();
      const endWatchOfSummary = await watchControls(page);
      await summary.click();
      // Both the records and the readiness button must be there before the watch ends, as either
      // could push the other controls.
      await expect(page.getByText('3 Personal Records')).toBeVisible();
      await expect(button(page, 'See Readiness Insights')).toBeVisible();
      expect.soft(await endWatchOfSummary()).toEqual([]);
    });
  });
}

test('rows of a list that was seen before stay under the finger, and what is new is among them when it opens', async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn('sam');
  await button(page, /^Notifications/).click();
  await expect(button(page, /^New session in Varsity/).first()).toBeVisible();
  await button(page, 'Go back').click();
  // With no request under way, “Late Addition” cannot slip into an answer that was asked for
  // before it was planned.
  await page.waitForLoadState('networkidle');
  await planShortSession(server, 'Varsity', 'Late Addition');
  await delayAnswers(context);
  const endWatchOfNotifications = await watchControls(page);
  await button(page, /^Notifications/).click();
  await expect(button(page, /Late Addition/)).toBeVisible();

  await planShortSession(server, 'Varsity', 'Still Later');
  // Looks into the body as well, because an answer asked for before the session was planned has
  // the same address but lacks the title.
  const isListed = page.waitForResponse(
    async (answer) =>
      answer.url().endsWith('/v5/notifications') && (await answer.text()).includes('Still Later'),
  );
  await button(page, 'Mark All As Read').click();
  await isListed;
  await expect(button(page, 'Mark All As Read')).toBeDisabled();
  // “Still Later” has reached the page by now, yet the rows in sight must not have made room for
  // it.
  expect.soft(await endWatchOfNotifications()).toEqual([]);
  await button(page, 'Go back').click();
  // All older ones were marked as read, so the one that counts as new is “Still Later”.
  await expect(button(page, 'Notifications, 1 new')).toBeVisible();
  await button(page, /^Notifications/).click();
  await expect(button(page, /Still Later/)).toBeVisible();
  await button(page, 'Go back').click();

  await page.getByRole('tab', { name: /Chat/ }).click();
  await button(page, /^Morning/)
    .first()
    .click();
  await page.getByLabel('Messages', { exact: true }).waitFor();
  await page.getByRole('textbox').last().fill('Who has the chalk?');
  await button(page, /^Send/).click();
  await expect(page.getByText('Who has the chalk?')).toBeVisible();
  await button(page, 'Go back').click();
  // Starts after the way back, so it measures the list of chats alone while the message just sent
  // finds its way into its row.
  const endWatchOfChat = await watchControls(page);
  await expect(button(page, /^Morning.*Who has the chalk/).first()).toBeVisible();
  expect.soft(await endWatchOfChat()).toEqual([]);

  await page
    .getByRole('tab', { name: /Training/ })
    .first()
    .click();
  const { teams } = await server.call('sam', 'GET', 'v5/messaging/streams');
  const { id } = teams.find(({ title }: { title: string }) => title === 'Evening');
  await server.call('coach', 'POST', `v5/messaging/streams/${id}/comments`, { type: 0, content: 'I do.' });
  const isKnown = page.waitForResponse('**/v5/messaging/streams');
  // Hiding and showing the page stands for a return to the app. The chats are opened only after
  // the new answer has come, so their order must be right from the start.
  await setVisibility(page, 'hidden');
  await setVisibility(page, 'visible');
  await isKnown;
  await page.getByRole('tab', { name: /Chat/ }).click();
  // The pattern fits three teams and takes the topmost, so this checks that Evening has moved to
  // the top and not merely that it is listed.
  await expect(button(page, /^(Morning|Evening|Varsity)/).first()).toHaveAccessibleName(/^Evening.*I do\./);
});
