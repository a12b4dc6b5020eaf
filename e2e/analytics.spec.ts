/*
 * Compares the figures that an athlete sees with the server's own answers. The first test asks the
 * server for the summary and the trends before it signs in, then holds the profile total, the
 * readiness plot and the statistics cards against them. On the way it deletes a survey answer and
 * holds back a response, so its steps depend on their order. The second test goes from yesterday's
 * session to its summary and on to the readiness plot.
 */
import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { button, expect, expectAccessible, openYesterday, test } from './fixtures.ts';

/**
 * Cuts the fraction off and doesn't round: 1234.9 gives "1,234".
 */
const formatNumber = (value: number) => Math.trunc(value).toLocaleString('en-US');

/** The sum of a card, by its title. */
const totalOf = (page: Page, title: string) =>
  page.getByRole('heading', { name: title, exact: true }).locator('xpath=following-sibling::*[1]');

test('an athlete looks at what the training has come to', async ({ page, server, signIn }) => {
  const [summary, trends] = await Promise.all([
    server.call('sam', 'GET', 'v5/athleteProfile/summary'),
    server.call('sam', 'GET', `v5/monitoring/trends/shortTerm?startDate=2020-01-01`),
  ]);
  // This answer is held back until the one to a later question is there.
  let letGo = () => {};
  // A promise runs its function at once, so "letGo" is the real resolver before any request can
  // wait for it.
  const isLate = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.route('**/athleteProfile/sessionCount*', async (route) => {
    await isLate;
    await route.continue();
  });

  await signIn('sam');
  await page.getByRole('tablist', { name: 'Areas of the app' }).getByRole('tab').last().click();
  await expect(page.getByText(formatNumber(summary.volume_sum))).toBeVisible();

  // Sessions without a readiness value, or with 0, drop out here, so the indexes below count
  // scored sessions only.
  const scored = trends.records.filter((record: { readiness: { value: number } }) => record.readiness.value);
  const plot = page.getByRole('slider', { name: 'Readiness by session' });
  const readinessAt = (index: number) => {
    const { date, readiness } = scored.at(index);
    return `${dayjs(date).format('MMMM D, YYYY')}: ${readiness.value} of 5`;
  };
  await expect(plot).toHaveAttribute('aria-valuetext', readinessAt(-1));
  await plot.scrollIntoViewIfNeeded();
  const box = await plot.boundingBox();
  if (!box) throw new Error('The plot is not shown');
  const [x, y] = [box.x + box.width / 2, box.y + 40];
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Dragging to the right leads back in time: 110 pixels take the plot from the newest session,
  // -1, to the one three before it, -4.
  await page.mouse.move(x + 110, y, { steps: 5 });
  await page.mouse.up();
  await expect(plot).toHaveAttribute('aria-valuetext', readinessAt(-4));
  await expect(page.getByText(dayjs(scored.at(-4).date).format('MMMM D, YYYY'))).toBeVisible();
  await expectAccessible(page);

  // With new data the plot shows its newest session, not the place that was chosen in the old data.
  server.db.run`DELETE FROM survey_answer WHERE saved_workout_id = ${scored.at(-2).savedWorkoutId}`;
  await button(page, 'Refresh').click();
  // The deleted answer belonged to the session at -2, so the newest one, and its text from the
  // list fetched earlier, still hold.
  await expect(plot).toHaveAttribute('aria-valuetext', readinessAt(-1));
  await expect(page.getByText(dayjs(scored.at(-1).date).format('MMMM D, YYYY'))).toBeVisible();

  await page.getByRole('tab', { name: 'Training Stats' }).click();
  await button(page, 'Select Date Range: Last 10 Sessions').click();
  await button(page, 'All Time').click();
  await expect(totalOf(page, 'Volume (lb)')).toHaveText(formatNumber(summary.volume_sum));
  // The wait has to begin before "letGo", or the response could pass unnoticed. Once it has come,
  // the card must still show the sum of all time.
  const answer = page.waitForResponse(/sessionCount/);
  letGo();
  await answer;
  await expect(totalOf(page, 'Reps')).toHaveText(formatNumber(summary.reps_sum));
  await expectAccessible(page);
});

test('a session has a summary, and behind it the athlete’s readiness', async ({ page, signIn }) => {
  await signIn('sam');
  await openYesterday(page);
  await button(page, /^View Summary & Insights/).click();
  await expect(page.getByText('3 Personal Records')).toBeVisible();
  await expect(button(page, 'Share')).toBeVisible();
  await expectAccessible(page);

  await button(page, 'See Readiness Insights').click();
  await expect(page.getByRole('slider', { name: 'Readiness by session' })).toBeVisible();
  await expect(button(page, 'Share')).toBeHidden();
  await expectAccessible(page);
  await button(page, 'Close').click();
  await expect(button(page, /^View Summary & Insights/)).toBeVisible();
});
