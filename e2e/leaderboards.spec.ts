import type { Page } from '@playwright/test';
import { button, expect, expectAccessible, openPage, test } from './fixtures.ts';
import type { JourneyServer } from './world.ts';

type SignedOut = { page: Page; server: JourneyServer; signIn: (account: string) => Promise<void> };

async function openBlock(page: Page, name: string) {
  await button(page, name).click();
  await expect(openPage(page)).toBeInViewport({ ratio: 0.9 });
}

/** Signs in, and waits until the app knows that a lift is compared with others: only then does its page open with the card. */
async function signInToCompare({ page, server, signIn }: SignedOut, account: string) {
  const lift = server.db.get<{ id: number }>`SELECT id FROM exercise WHERE title = 'Back Squat'`;
  const answer = page.waitForResponse(`**/exercises/${lift?.id}/revevOv/isSupportedExercise`);
  await signIn(account);
  await (await answer).finished();
}

test('the best score of a day is seen by the others and liked once, and stays beside what one has reached before', async ({
  page,
  signIn,
  openPhoneOf,
}) => {
  await signIn('sam');
  await openBlock(page, 'Log block J, Heavy Carry');
  await button(openPage(page), 'Enter your score, For Weight').click();
  for (const key of ['1', '2', '1', 'Log']) await button(page, key).click();
  await expect(button(openPage(page), 'Score: 121 lbs')).toBeVisible();
  await button(openPage(page), 'Leaderboard, 4 results, best 121 lb').click();
  await expectAccessible(page);

  const kim = await openPhoneOf('kim');
  await openBlock(kim, 'Log block J, Heavy Carry');
  await button(openPage(kim), 'Leaderboard, 4 results, best 54.9 kg').click();
  const isLiked = kim.waitForResponse('**/likeResult/**');
  await button(kim, 'Like Sam Reed, 0 so far').click();
  await expect(button(kim, 'Take back the like for Sam Reed, 1 so far')).toBeVisible();
  await isLiked;
  // Without an answer, the like that could not be sent is taken back.
  await kim.context().setOffline(true);
  await button(kim, /^Like Carlos Zhou/).click();
  await expect(kim.getByText('Like Not Sent')).toBeVisible();
  await expect(button(kim, 'Like Carlos Zhou, 0 so far')).toBeVisible();

  await button(page, 'Global').click();
  await page.getByRole('combobox', { name: 'Whose results' }).selectOption('Team');
  await button(page, 'Select').click();
  await expect(button(page, /Sam Reed, 1 so far$/)).toHaveCount(2);

  // In the cellar, after a start without a signal.
  await page.route(/\/(1\.0|3\.0|v5)\//, (route) => route.abort());
  await page.reload();
  await openBlock(page, 'Log block K, Row and Burpee');
  await expect(openPage(page).getByText('Past Performances')).toBeVisible();
  await button(page, 'Back').click();
  await button(openPage(page), /^Leaderboard, \d results, best 121 lb$/).click();
  await expect(button(page, /Sam Reed, 1 so far$/)).toHaveCount(2);
});

test('whoever has lifted more than others sees by how much, at the second try if need be', async ({
  page,
  server,
  signIn,
}) => {
  const figures = '**/relationalStats*';
  await page.route(figures, (route) => route.fulfill({ status: 500, json: { status: 500 } }));
  await signInToCompare({ page, server, signIn }, 'sam');
  await openBlock(page, 'Log block B, Squat and Row');
  await expect(button(openPage(page), 'Try Again')).toBeVisible();
  await page.unroute(figures);
  await button(openPage(page), 'Try Again').click();
  await expect(openPage(page).getByText('PERCENTILES').first()).toBeVisible();
  await button(openPage(page), 'Leaderboard of Back Squat').click();
  await expect(page.getByText('PERCENTILES').last()).toBeVisible();
  await expect(page.getByText('Sam Reed')).not.toHaveCount(0);
  await expectAccessible(page);
});

test('whoever has not verified the profile is told so on the board, and stands on it right after', async ({
  page,
  server,
  signIn,
}) => {
  await signInToCompare({ page, server, signIn }, 'kim');
  await openBlock(page, 'Log block B, Squat and Row');
  const verify = button(page, 'Verify profile to see comparisons');
  await expect(verify).toBeEnabled();
  await button(openPage(page), /^History of Back Squat/).click();
  await page.getByRole('tab', { name: 'RevevOv' }).click();
  // A click scrolls to what it looks for, and would stop the page that slides in.
  await expect(verify.last()).toBeInViewport({ ratio: 1 });
  await verify.last().click();
  const weight = page.getByLabel('Weight (kg)');
  const stored = await weight.inputValue();
  await weight.fill('5');
  await button(page, 'Confirm').click();
  await expect(page.getByText('Check your weight', { exact: true })).toBeVisible();
  await weight.fill(stored);
  await button(page, 'Confirm').click();
  await expect(page.getByText('PERCENTILES').last()).toBeVisible();
  await expectAccessible(page);
});
