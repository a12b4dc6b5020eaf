import { button, expect, openPage, reconnect, test } from './fixtures.ts';
import { delayAnswers, watchControls } from './steadiness.ts';

// On the narrow phone long texts take two lines. Both phones are high enough to show all that is measured.
for (const width of [360, 430]) {
  test.describe(`on a phone of ${width} px with a weak signal`, () => {
    test.use({ viewport: { width, height: 1500 } });

    test('sets stay under the finger, whatever comes from the server, and when the signal goes and comes', async ({
      page,
      context,
      server,
      signIn,
    }) => {
      server.db
        .run`UPDATE saved_workout_set_exercise SET notes = 'Belt from the second set on, heels a bit higher'`;
      await delayAnswers(context);
      await signIn('sam');
      await page.waitForLoadState('networkidle');

      const block = button(page, 'Log block B, Squat and Row');
      // Scrolls to the block before the watch begins, or the click would.
      await block.hover();
      const endWatch = await watchControls(page);
      await block.click();
      await expect(openPage(page).getByText(/^Pass \d+ people by hitting/)).toBeVisible();
      await expect(button(openPage(page), /^Belt from the second set/)).toHaveCount(2);

      const board = button(openPage(page), 'Leaderboard of Back Squat');
      await context.setOffline(true);
      await expect(board).toHaveCount(0);
      const isAskedAgain = page.waitForResponse('**/isSupportedExercise');
      await reconnect(page);
      await expect(board).toBeVisible();
      await isAskedAgain;
      expect(await endWatch()).toEqual([]);
    });
  });
}
