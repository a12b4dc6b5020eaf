import type { Page } from '@playwright/test';
import {
  button,
  expect,
  expectAccessible,
  logOut,
  openDay,
  reconnect,
  setVisibility,
  test,
} from './fixtures.ts';

const openChannel = async (page: Page, name: string | RegExp) => {
  await page.getByRole('tab', { name: /Chat/ }).click();
  await button(page, name).first().click();
};

async function write(page: Page, text: string) {
  await page.getByRole('textbox').last().fill(text);
  await button(page, 'Send').click();
}

const messages = (page: Page) => page.getByLabel('Messages', { exact: true });

test('a coach and an athlete talk, each on a phone of their own, and one of them loses the connection', async ({
  page: athlete,
  signIn,
  openPhoneOf,
}) => {
  const coach = await openPhoneOf('coach');
  await signIn('sam');
  await openChannel(athlete, /^Dana Brooks/);
  await expect(messages(athlete).getByText('Same time, same effort.')).toBeVisible();
  await expectAccessible(athlete);
  await coach.getByRole('tab', { name: /Chat/ }).click();
  await coach.getByPlaceholder('Search people, teams, and programs').fill('Sam Reed');
  await button(coach, /^Sam Reed/).click();

  await write(athlete, 'My knee clicks.');
  await expect(messages(coach).getByText('My knee clicks.')).toBeVisible();
  // Screen readers don't tell on which side a message stands: so it names its writer.
  await expect(messages(athlete)).toContainText(/You\s*My knee clicks\./);
  await expect(messages(coach)).toContainText(/Sam Reed\s*My knee clicks\./);
  await athlete.context().setOffline(true);
  // Two equal messages are two, and the first one stands first.
  for (const text of ['ok', 'ok', 'But it does not hurt.']) await write(athlete, text);
  await expect(messages(athlete).getByText('Waits for a connection')).toHaveCount(3);
  await write(coach, 'Does it hurt?');
  await expect(messages(coach).getByText('Does it hurt?')).toBeVisible();

  await reconnect(athlete);
  const said = ['My knee clicks.', 'Does it hurt?', 'ok', 'ok', 'But it does not hurt.'];
  for (const phone of [athlete, coach]) {
    await expect(messages(phone).getByText('sending...')).toHaveCount(0);
    await expect(messages(phone).getByText(/^ok$|hurt|clicks/)).toHaveText(said);
  }
  await expectAccessible(athlete);
  // The search results are still there, and show the latest message.
  await button(coach, 'Go back').click();
  await expect(button(coach, /^Sam Reed/)).toHaveAccessibleName(/But it does not hurt\.(?!.*Unread)/);
});

test('a session is talked about from its card, by athlete and coach', async ({
  page: athlete,
  signIn,
  openPhoneOf,
}) => {
  await signIn('sam');
  await button(openDay(athlete), /^View All Comments/).click();
  await expect(messages(athlete)).toContainText('Film your top set, please.');
  await expect(messages(athlete)).toContainText('Front or side?');
  await expectAccessible(athlete);

  await button(athlete, /^Reply to the message of Dana Brooks/).click();
  await athlete.getByRole('textbox').last().fill('Side it is.');
  // Whoever leaves half-way comes back to the same answer.
  await button(athlete, 'Go back').click();
  await button(openDay(athlete), /^View All Comments/).click();
  await expect(athlete.getByRole('textbox').last()).toHaveValue('Side it is.');
  await button(athlete, 'Send').click();
  await button(athlete, 'Back to all messages').click();
  await button(athlete, 'View +1 Replies').click();
  await expect(messages(athlete).getByText(/^(Film|Will|Front|Side) /)).toHaveText([
    'Film your top set, please.',
    'Will do.',
    'Front or side?',
    'Side it is.',
  ]);
  await button(athlete, 'Go back').click();
  // The card tells the latest, without anything being done for it.
  await expect(openDay(athlete).getByText('Side it is.')).toBeVisible();

  const coach = await openPhoneOf('coach');
  await coach.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(coach, /^Switch calendar/).click();
  await button(coach, /^Sam Reed/)
    .first()
    .click();
  await openDay(coach)
    .getByRole('button', { name: /^View All Comments/ })
    .click();
  await button(coach, /^React to the message of Sam Reed/)
    .last()
    .click();
  await button(coach, 'React with 🔥').click();
  await expect(messages(coach).getByRole('button', { name: '1 Reaction' })).toHaveText('🔥1');
  // The coach runs the team, and may delete what others have written.
  await button(coach, 'View +1 Replies').click();
  await button(coach, /^Delete the message of Kim Larsen/).click();
  await button(coach, 'Delete').click();
  await expect(messages(coach)).not.toContainText('Will do.');

  await button(openDay(athlete), /^View All Comments/).click();
  await expect(messages(athlete)).not.toContainText('Will do.');
  await button(athlete, '1 Reaction').click();
  await expect(athlete.getByText('Dana Brooks').last()).toBeVisible();
  await button(athlete, 'Close').click();

  // An answer that can't be sent, as its message was deleted meanwhile, stays with the reason.
  await athlete.context().setOffline(true);
  await button(athlete, /^Reply to the message of Dana Brooks/).click();
  await write(athlete, 'From above?');
  await expect(messages(athlete)).toContainText('Waits for a connection');
  await expectAccessible(athlete);
  await button(coach, /^Delete your message/).click();
  await button(coach, 'Delete').click();
  await expect(messages(coach)).toHaveCount(0);
  await reconnect(athlete);
  await expect(messages(athlete)).toContainText('From above?');
  await expect(messages(athlete)).toContainText(/Not sent\. .* the message was deleted/);
  await button(athlete, 'Remove').click();
  await expect(athlete.getByText('From above?')).toHaveCount(0);
  // What is written without a signal is on the card as soon as it has been sent.
  await athlete.context().setOffline(true);
  await write(athlete, 'From the side, then.');
  await button(athlete, 'Go back').click();
  await expect(openDay(athlete).getByText('From the side, then.')).toHaveCount(0);
  await reconnect(athlete);
  await expect(openDay(athlete).getByText('From the side, then.')).toBeVisible();

  // An answer that is still being written when its message is deleted must not go to everybody as a new message.
  await write(coach, 'Which side?');
  await button(openDay(athlete), /^View All Comments/).click();
  await button(athlete, /^Reply to the message of Dana Brooks, Which/).click();
  await athlete.getByRole('textbox').last().fill('The left one.');
  await button(coach, /^Delete your message, Which/).click();
  await button(coach, 'Delete').click();
  await expect(messages(coach)).not.toContainText('Which side?');
  for (const visibility of ['hidden', 'visible'] as const) await setVisibility(athlete, visibility);
  await expect(messages(athlete)).not.toContainText('Which side?');
  await button(athlete, 'Send').click();
  await expect(messages(athlete)).toContainText(/Not sent\. .* the message was deleted/);
});

test('a half-written message outlasts the app, for its writer alone, until it is sent', async ({
  page,
  signIn,
}) => {
  const field = page.getByRole('textbox').last();
  const changeTo = async (account: string) => {
    await button(page, 'Go back').click();
    await logOut(page);
    await signIn(account);
    await openChannel(page, /^Varsity/);
  };
  await signIn('sam');
  await openChannel(page, /^Varsity/);
  await field.fill('Who has the spare');
  await page.reload();
  await openChannel(page, /^Varsity/);
  await expect(field).toHaveValue('Who has the spare');

  await changeTo('kim');
  await expect(field).toHaveValue('');
  await changeTo('sam');
  await expect(field).toHaveValue('Who has the spare');
  await write(page, 'Who has the spare key?');
  await expect(messages(page)).toContainText('Who has the spare key?');
  await page.reload();
  await openChannel(page, /^Varsity/);
  await expect(messages(page)).toContainText('Who has the spare key?');
  await expect(field).toHaveValue('');
});

test('a coach writes to an athlete about a session of the feed', async ({
  page: coach,
  signIn,
  openPhoneOf,
  server,
}) => {
  await signIn('coach');
  async function writeToSam() {
    const direct = button(coach, 'Direct Message to Sam Reed').first();
    await expect(async () => {
      if (!(await direct.isVisible())) await coach.mouse.wheel(0, 1000);
      await expect(direct).toBeVisible({ timeout: 1000 });
    }).toPass();
    await direct.click();
  }
  await coach.getByText('See More').first().hover();
  await writeToSam();
  await expect(button(coach, 'Add a photo or video')).toBeDisabled();
  await expectAccessible(coach);
  await button(coach, 'Remove the session').click();
  await expect(button(coach, 'Send')).toBeDisabled();
  await button(coach, 'Go back').click();

  await writeToSam();
  await button(coach, 'Send').click();
  await expect(button(coach, 'Remove the session')).toHaveCount(0);
  const athlete = await openPhoneOf('sam');
  await openChannel(athlete, /^Dana Brooks/);
  // With its exercises, which the athlete's phone has loaded.
  const newest = messages(athlete).locator('[data-row]').last();
  await expect(newest).toContainText('a few seconds');
  await expect(newest.getByRole('heading').first()).toBeVisible();

  const sent = server.db.get<{ content: string }>`SELECT content FROM comment ORDER BY id DESC`;
  const [, planned] = sent?.content.match(/"programWorkoutId":(\d+)/) ?? [];
  await server.call('coach', 'DELETE', `v5/programWorkouts/${planned}`);
  await button(athlete, 'Go back').click();
  await openChannel(athlete, /^Dana Brooks/);
  await expect(newest).toContainText('It is no longer there.');
});

test('whoever reads what was said long ago stays there when something new is said', async ({
  page: athlete,
  signIn,
  openPhoneOf,
  server: { db },
}) => {
  const { id: stream_id = 0 } =
    db.get<{
      id: number;
    }>`SELECT stream.id FROM stream JOIN team ON team.id = team_id WHERE title = 'Varsity'` ?? {};
  const people = db.all<{ id: number }>`SELECT id FROM user WHERE email LIKE 'ada@%' OR email LIKE 'kim@%'`;
  db.run`DELETE FROM comment WHERE stream_id = ${stream_id}`;
  for (let number = 1; number <= 150; number += 1) {
    const content = `${'Heavier than last time. '.repeat(number % 5)}Set ${number}.`;
    const user_id = people[number % people.length].id;
    const comment_id = db.insert('comment', { stream_id, user_id, timestamp: number * 3600, content });
    if (number < 150) continue;
    for (let reactionId = 1; reactionId <= 6; reactionId += 1) {
      db.insert('reaction', { comment_id, stream_id, user_id, reactionId, timestamp: number * 3600 });
    }
  }
  await signIn('sam');
  await openChannel(athlete, /^Varsity/);
  await expect(messages(athlete).getByText('Set 150.')).toBeInViewport();
  // However many reactions a message has, the button for another one can be reached.
  await button(athlete, /^React to .*Set 150/).click();
  await button(athlete, 'React with 🔥').click();
  await expect(button(athlete, '7 Reactions')).toBeVisible();
  const scrollTo = (part: number) =>
    messages(athlete).evaluate((list, top) => list.scrollTo({ top: -top * list.scrollHeight }), part);
  await expect(async () => {
    await scrollTo(1);
    await expect(messages(athlete).getByText(/Set 1\.$/)).toBeInViewport({ timeout: 500 });
  }).toPass();
  await scrollTo(0.5);
  const inView = messages(athlete).getByText(/Set \d+\.$/);
  await expect(inView.first()).toBeVisible();
  await athlete.waitForTimeout(500);
  const middle = await inView.evaluateAll((texts) => {
    const place = (text: Element) => Math.abs(text.getBoundingClientRect().top - innerHeight / 2);
    return texts.sort((one, other) => place(one) - place(other))[0].textContent ?? '';
  });
  const text = messages(athlete).getByText(middle, { exact: true });
  const before = await text.boundingBox();

  const coach = await openPhoneOf('coach');
  await openChannel(coach, /^Varsity/);
  await write(coach, 'Who is in tomorrow?');
  await expect(athlete.getByText('Dana Brooks: Who is in tomorrow?')).toBeAttached({ timeout: 30_000 });
  expect((await text.boundingBox())?.y).toBeCloseTo(before?.y ?? 0, 0);
  await scrollTo(0);
  await expect(messages(athlete).getByText('Who is in tomorrow?')).toBeInViewport();
});

test('what was written to a team before leaving it stays within reach, and a thread that loads late opens over nobody', async ({
  page: athlete,
  signIn,
  server,
}) => {
  await signIn('sam');
  await openChannel(athlete, /^Varsity/);
  await messages(athlete).waitFor();
  await athlete.context().setOffline(true);
  for (const text of ['The spare key is in my locker.', 'Bye!']) await write(athlete, text);
  const { id = 0, ...license } =
    server.db.get<{ id: number; user_id: number; team_id: number }>`
      SELECT license.* FROM license JOIN user ON user.id = user_id JOIN team ON team.id = team_id
      WHERE email = 'sam@example.com' AND title = 'Varsity'` ?? {};
  server.db.run`DELETE FROM license WHERE id = ${id}`;
  await reconnect(athlete);
  await expect(athlete.getByText('You Are No Longer in This Conversation', { exact: true })).toBeVisible();
  await expect(athlete.getByRole('heading', { name: 'Varsity' })).toBeVisible();
  await button(athlete, 'Go back').click();
  await expect(
    athlete.getByText('Not sent. You are no longer in this conversation, or the message was deleted.'),
  ).toHaveCount(2);
  await expectAccessible(athlete);

  server.db.insert('license', license);
  await button(athlete, 'Remove').last().click();
  await button(athlete, 'Send Again').click();
  await expect(athlete.getByText('Not Sent', { exact: true })).toHaveCount(0);
  for (const visibility of ['hidden', 'visible'] as const) await setVisibility(athlete, visibility);
  await openChannel(athlete, /^Varsity/);
  await expect(messages(athlete).locator('[data-row]').last()).toContainText(
    'The spare key is in my locker.',
  );
  await button(athlete, 'Go back').click();

  await athlete.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(athlete, /^Notifications/).click();
  const { promise, resolve } = Promise.withResolvers<void>();
  await athlete.route('**/comments?*', async (route) => {
    await promise;
    await route.continue();
  });
  await button(athlete, /^Dana Brooks commented on/)
    .first()
    .click();
  await athlete.getByRole('textbox').last().fill('Hello everybody.');
  resolve();
  await expect(messages(athlete)).toContainText('Great speed off the floor.');
  await expect(button(athlete, 'Back to all messages')).toHaveCount(0);

  // The thread opens for somebody who is not writing, however much has been said since.
  const { stream_id = 0, user_id = 0 } =
    server.db.get<{ stream_id: number; user_id: number }>`
      SELECT stream_id, user_id FROM comment WHERE content = 'Great speed off the floor.'` ?? {};
  for (let number = 1; number <= 60; number += 1) {
    server.db.insert('comment', {
      stream_id,
      user_id,
      timestamp: Date.now() / 1000,
      content: `Set ${number}.`,
    });
  }
  await athlete.getByRole('textbox').last().fill('');
  await athlete.reload();
  await athlete.getByRole('tab', { name: 'Training', exact: true }).click();
  await button(athlete, /^Notifications/).click();
  await button(athlete, /^Dana Brooks commented on/)
    .first()
    .click();
  await expect(athlete.getByText('Replying to Dana Brooks').first()).toBeVisible();
  const comment = athlete.getByText('Great speed off the floor.');
  await expect(comment.last()).toBeInViewport();
  // The thread lies over the conversation, which has the same comment: only one of them may show.
  const countSeen = (texts: Element[]) =>
    texts.filter((text) => text.checkVisibility({ checkOpacity: true })).length;
  expect(await comment.evaluateAll(countSeen)).toBe(1);
});
