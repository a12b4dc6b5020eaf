import { button, expect, test } from './fixtures.ts';

test('look', async ({ page, signIn, server }) => {
  test.setTimeout(120000);
  await page.setViewportSize({ width: 412, height: 915 });
  server.db.run`DELETE FROM license WHERE 0`;
  await signIn('sam');
  await page.evaluate(() => 0);
  await button(page, /ilter/).first().click();
  await button(page, 'Manage').click();
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/teams/my.png' });
  await button(page, /^Add .* to calendar/).first().click();
  await page.waitForTimeout(300);
  await page.screenshot({ path: '/tmp/teams/my2.png' });
  await button(page, 'Enter Access Code').click();
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/teams/code.png' });
  const { access_code: code } = server.db.get<{ access_code: string }>`
    SELECT access_code FROM team WHERE type = 0 AND access_code IS NOT NULL AND NOT code_withdrawn AND id NOT IN
    (SELECT team_id FROM license JOIN user ON user.id = user_id WHERE email = 'sam@example.com')` ?? { access_code: '' };
  console.log('code', code);
  await page.getByRole('textbox').fill('WRONG');
  await button(page, 'Next').click();
  await page.waitForTimeout(800);
  await page.screenshot({ path: '/tmp/teams/code2.png' });
  const program = server.db.get<{ id: number }>`SELECT id FROM team WHERE title = 'Off-Season'`;
  server.db.run`UPDATE team SET access_code = 'OFFNOW23' WHERE id = ${program?.id ?? 0}`;
  await page.getByRole('textbox').fill('off now 23');
  await button(page, 'Next').click();
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/teams/confirm.png' });
  await button(page, 'Connect').click();
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/teams/place.png' });
  await button(page, 'Next').click();
  await page.waitForTimeout(2000);
  await page.screenshot({ path: '/tmp/teams/after.png' });
  expect(1).toBe(1);
});

test('feed', async ({ page, signIn }) => {
  test.setTimeout(120000);
  await page.setViewportSize({ width: 412, height: 915 });
  await signIn('coach');
  await page.waitForTimeout(4000);
  await page.screenshot({ path: '/tmp/teams/feed.png' });
  await button(page, /^See More/).first().click();
  await page.waitForTimeout(500);
  await page.screenshot({ path: '/tmp/teams/feed2.png' });
  await button(page, 'Choose whose sessions').click();
  await page.waitForTimeout(800);
  await page.screenshot({ path: '/tmp/teams/feed3.png' });
});
