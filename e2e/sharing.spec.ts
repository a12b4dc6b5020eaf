import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { button, expect, expectAccessible, isScriptWith, openYesterday, test } from './fixtures.ts';

/** What a person finds among the downloads after sharing the open page: this browser has no other way. */
async function share(page: Page, name: string) {
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, name).last().click()]);
  const { width, height } = await sharp(await download.path()).metadata();
  return `${download.suggestedFilename()} ${width} x ${height}`;
}

const openYear = async (page: Page) => {
  await page.getByRole('tab', { name: 'Me' }).click();
  await button(page, 'Your Year in Review').click();
};

test('an athlete looks back on the year, and shares a page of it', async ({ page, server, signIn }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await signIn('sam', { theme: 'dark' });
  const isYear = '**/v5/yearInReview';
  await page.route(isYear, (route) => route.fulfill({ status: 500, json: { status: 500 } }));
  await openYear(page);
  await expect(page.getByText('Your Year Did Not Load')).toBeVisible();
  await page.unroute(isYear);
  await button(page, 'Try Again').click();

  const { year, cards } = await server.call('sam', 'GET', 'v5/yearInReview');
  const story = page.getByLabel('Story', { exact: true });
  await expect(story.getByText(String(year))).toBeVisible();
  await expect(button(page, 'Share this story')).toHaveCount(0);
  await expectAccessible(page);
  await button(page, 'Next page').click();
  await expect(story.getByText(`${cards.volume.weight.toLocaleString('en-US')} lb`)).toBeInViewport();
  expect(await share(page, 'Share this story')).toBe('Vantorixvolume.png 1080 x 1920');
  await story.press('ArrowRight');
  await expect(page.getByLabel(/^Page 3 of/)).toBeVisible();
  await expect(story.getByText(String(cards.personalRecords.count), { exact: true })).toBeInViewport();
  await button(page, 'Close').click();
  await expect(button(page, 'Your Year in Review')).toBeVisible();
});

test('a year without training ends with the next one', async ({ page, signIn }) => {
  await signIn('jo');
  await openYear(page);
  await button(page, 'Next page').click();
  await expect(page.getByText('IS THE YEAR TO CRUSH IT!')).toBeInViewport();
  await expect(button(page, 'Next page')).toBeDisabled();
  await expect(button(page, 'Share this story')).toHaveCount(0);
});

test('a session is shared without a signal, by an older browser too', async ({ page, context, signIn }) => {
  await page.addInitScript(() => Reflect.deleteProperty(Intl, 'Segmenter'));
  const isStoryLoaded = page.waitForResponse((script) => isScriptWith('Vantorix-', script));
  await signIn('sam');
  await openYesterday(page);
  await button(page, /^View Summary & Insights/)
    .first()
    .click();
  await expect(page.getByText('3 Personal Records')).toBeVisible();
  await isStoryLoaded;
  await context.setOffline(true);
  await button(page, 'Share').click();
  await expect(page.getByText('3 Personal Records!')).toBeInViewport();
  await expectAccessible(page);
  expect(await share(page, 'Share')).toBe('Vantorix-session.jpg 1080 x 1920');
  await expect(page.getByText('Picture Saved')).toBeVisible();
  await expect(page.getByText('Picture Saved')).toBeHidden();

  // A browser with a sheet of its own, which somebody closes: that is no failure, and nothing is said.
  const closed = page.evaluate(
    () =>
      new Promise<number>((done) => {
        const share = async ({ files = [] }: ShareData) => {
          done(files[0].size);
          throw new DOMException('Share canceled', 'AbortError');
        };
        Object.assign(navigator, { canShare: () => true, share });
      }),
  );
  await button(page, 'Share').last().click();
  expect(await closed).toBeGreaterThan(10_000);
  await expect(button(page, 'Share').last()).toBeEnabled();
  await expect(page.getByText(/Picture Saved|Not Shared/)).toHaveCount(0);
  await button(page, 'Next page').click();
  await expect(page.getByText('3 PRs')).toBeInViewport();
});

test('a shared picture breaks its lines between words, also after emoji, and holds Arabic names', async ({
  page,
  server,
  signIn,
}) => {
  const words = '💪🏽💪🏽💪🏽 slowly down to the 👩‍👩‍👧 and quickly up again';
  server.db.run`UPDATE exercise SET title = ${words} WHERE title = 'Back Squat'`;
  server.db.run`UPDATE user SET name_first = 'محمد', name_last = 'الخطيب' WHERE username = 'coach'`;
  await page.addInitScript(() => {
    const { fillText } = CanvasRenderingContext2D.prototype;
    const painted: { text: string; isCutOff: boolean }[] = [];
    CanvasRenderingContext2D.prototype.fillText = function (text, left, top) {
      const right = this.getTransform().transformPoint({ x: left + this.measureText(text).width }).x;
      painted.push({ text, isCutOff: right > this.canvas.width });
      fillText.call(this, text, left, top);
    };
    Object.assign(window, { painted });
  });
  await signIn('sam');
  await openYesterday(page);
  await button(page, /^View Summary & Insights/)
    .first()
    .click();
  await button(page, 'Share').click();
  await button(page, 'Next page').click();
  await share(page, 'Share');
  const painted = await page.evaluate(
    () => (window as unknown as { painted: { text: string; isCutOff: boolean }[] }).painted,
  );
  const texts = painted.map(({ text }) => text).join(' ');
  expect(texts.split(/\s+/)).toEqual(expect.arrayContaining([...words.split(' '), 'الخطيب']));
  expect(painted.filter(({ isCutOff }) => isCutOff)).toEqual([]);
});

test('the picture of a session waits for its records, which are as heavy as they were logged', async ({
  page,
  server,
  signIn,
}) => {
  server.db.run`UPDATE user SET use_metric = 1 WHERE username = 'sam'`;
  const heaviest = server.db.get<{ id: number; set: number }>`
    SELECT saved_workout_set_exercise_id AS id, "set" FROM lift JOIN session ON session.id = saved_workout_id
    JOIN user ON user.id = lift.user_id WHERE username = 'sam' ORDER BY day DESC, pounds DESC`;
  server.db.run`
    UPDATE logged_value SET param_2_data = ${171.3 / 0.45359237}
    WHERE saved_workout_set_exercise_id = ${heaviest?.id ?? 0} AND "set" = ${heaviest?.set ?? 0}`;
  await signIn('sam');
  await openYesterday(page);
  const answers = Promise.withResolvers<void>();
  await page.route('**/liftPersonalRecords', async (route) => {
    await answers.promise;
    await route.continue();
  });
  await button(page, /^View Summary & Insights/)
    .first()
    .click();
  await button(page, 'Share').click();
  let hasCome = false;
  const download = page.waitForEvent('download').then(() => {
    hasCome = true;
  });
  await button(page, 'Share').last().click();
  await expect(page.getByText('Preparing…')).toBeVisible();
  // A picture that did not wait for the answer would be there by then.
  await page.waitForTimeout(2000);
  expect(hasCome).toBe(false);
  answers.resolve();
  await download;
  await button(page, 'Next page').click();
  await expect(page.getByLabel('Story', { exact: true }).getByText('171.3 KG')).toBeInViewport();
});
