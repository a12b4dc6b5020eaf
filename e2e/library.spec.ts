/*
 * Walks through the exercise library in a browser, as an athlete and as a coach, and compares what
 * the screen shows with what the server holds. The first test follows a session onto the calendar
 * and then an exercise from a refused form to its deletion, the second does the like for a
 * template and a circuit, and the last one measures a layout. Steps within a test build on each
 * other, so moving or dropping one can take away what a later one looks for.
 */
import dayjs from 'dayjs';
import type { WorkoutReply } from '@/planning/api';
import type { CalendarTeam } from '@/teams/api';
import { button, expect, expectAccessible, reconnect, test } from './fixtures.ts';
import { sessionsOf } from './world.ts';

/**
 * Taken once when the tests load, so that the day chosen in the dialog and the day asked of the
 * server are the same. The format has to match an option of the date list as well as the argument
 * of `sessionsOf`.
 */
const tomorrow = dayjs().add(1, 'day').format('YYYY-MM-DD');

test('an athlete puts a session on the calendar, and makes, changes and deletes an exercise', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('sam');
  await button(page, 'Add to this day').first().click();
  await button(page, 'Add From Library').click();
  // The pattern names four tabs, and exactly two of them may be there for this athlete.
  await expect(page.getByRole('tab', { name: /Sessions|Programs|Teams|Exercises/ })).toHaveCount(2);
  await button(page, 'First Time with a Barbell').click();
  const preview = page.getByRole('dialog', { name: 'First Time with a Barbell' });
  await expect(preview.getByText('3 x 5 @ 45 lb')).toHaveCount(2);
  await expectAccessible(page);
  await button(preview, 'Add to Calendar').click();
  await page.getByRole('combobox', { name: 'Date' }).selectOption(tomorrow);
  await button(page, 'Select').click();
  // The calendar opens at that day, and shows the same sets.
  await expect(
    button(page, 'Menu of First Time with a Barbell').and(page.locator(':not([inert] *)')),
  ).toBeVisible();
  // Both set lines of the preview have to be on the calendar too. Matches inside an `inert`
  // element are left out, as they can't be used and would raise the count.
  await expect(page.getByText('3 x 5 @ 45 lb').and(page.locator(':not([inert] *)'))).toHaveCount(2);
  expect((await sessionsOf(server, 'sam', tomorrow)).map((session) => session.workout_title)).toContain(
    'First Time with a Barbell',
  );

  await page.getByRole('tab', { name: 'Library' }).click();
  await page.getByRole('tab', { name: 'Exercises' }).click();
  const searchField = page.getByLabel('Search exercises');
  await searchField.fill('front squat');
  // The field can be filled while its page still slides in.
  await expect(searchField).toBeInViewport({ ratio: 1 });
  await button(page, 'Front Squat').click();
  // The video sits two frames deep: the frame titled "Video" holds another one, whose address is
  // checked. The pattern is anchored at both ends, so nothing may follow the digits.
  await expect(page.frameLocator('iframe[title="Video"]').locator('iframe')).toHaveAttribute(
    'src',
    /^https:\/\/player\.vimeo\.com\/video\/\d+$/,
  );
  await button(page, 'Close').click();
  await button(page, 'Clear search').click();

  await button(page, 'Create New Exercise').click();
  const form = page.getByRole('dialog', { name: 'New Exercise' });
  // The space at the end must not get a title that is taken past the check for duplicates.
  await form.getByLabel('Title').fill('Heavy Swing ');
  await expect(form.getByText('Title already in use')).toBeVisible();
  await form.getByLabel('Title').fill('Light Swing');
  // The link goes through three stages: text that is no link blocks the button, an address without
  // its scheme gets a hint of its own, and the full address is accepted.
  await form.getByLabel('YouTube link').fill('<script>alert(1)</script>');
  await expect(button(form, 'Create')).toBeDisabled();
  await expect(form.getByText('This is no link to a YouTube video.')).toBeVisible();
  await form.getByLabel('YouTube link').fill('youtu.be/aqz-KE-bpKQ');
  await expect(form.getByText('Put “https://” in front of the link')).toBeVisible();
  await form.getByLabel('YouTube link').fill('https://youtu.be/aqz-KE-bpKQ');
  await expectAccessible(page);

  // After a failed attempt the form is as it was, also when the connection is lost.
  await page.context().setOffline(true);
  await button(form, 'Create').click();
  await expect(page.getByText('There was an error in creating your exercise.')).toBeVisible();
  await button(page, 'OK').click();
  await expect(form.getByLabel('Title')).toHaveValue('Light Swing');
  // The connection has to be back before the second attempt, which sends the form as the failed
  // one left it, without filling it in again.
  await reconnect(page);
  await button(form, 'Create').click();
  await expect(form).toHaveCount(0);

  await button(page, 'Light Swing').first().click();
  await button(page, 'Edit').click();
  // Only the case changes, so the exercise must not be refused as a duplicate of itself.
  await page.getByLabel('Title').last().fill('light swing');
  await button(page, 'Save').click();
  await expect(button(page, 'light swing').first()).toBeVisible();
  // Stored in kilograms, as if Sam had used them when the exercise was made.
  server.db.run`UPDATE exercise SET param2Type = 19 WHERE title = 'light swing'`;
  // The row was changed behind the app's back, so the app has to load it anew. It also starts
  // over, which is why the tabs are opened again.
  await page.reload();
  await page.getByRole('tab', { name: 'Library' }).click();
  await page.getByRole('tab', { name: 'Exercises' }).click();
  await page.getByRole('radio', { name: 'My Exercises' }).click();
  await button(page, 'light swing').first().click();
  await button(page, 'Edit').click();
  // The choice of units is opened and confirmed without a change. Kilograms have to stay, although
  // this athlete's sets are shown in pounds.
  await button(page, 'Second value: Weight (kg)').click();
  await button(page, 'Select').click();
  await expect(button(page, 'Second value: Weight (kg)')).toBeVisible();
  await button(page, 'Delete the exercise').click();
  await button(page, "Yes, I'm sure").click();
  await expect(button(page, 'light swing')).toHaveCount(0);
});

test('a coach copies a template to calendars, and makes a circuit of chosen exercises', async ({
  page,
  server,
  signIn,
}) => {
  await signIn('coach');
  await page.getByRole('tab', { name: 'Library' }).click();
  await button(page, 'Menu of Squat and Row').click();
  await button(page, 'Duplicate').click();
  await expect(button(page, 'Menu of Squat and Row')).toHaveCount(2);
  await expectAccessible(page);
  // Both templates have the same name now, so one is picked by position. Afterwards a single one
  // must be left: the next click names its button without a position, and Playwright refuses to
  // click when two elements match.
  await button(page, 'Menu of Squat and Row').first().click();
  await button(page, 'Delete').click();
  await button(page, "Yes, I'm sure").click();
  await expect(button(page, 'Menu of Squat and Row')).toHaveCount(1);

  await button(page, 'Add Squat and Row to calendar').click();
  await page.getByRole('tab', { name: 'Teams' }).last().click();
  for (const name of ['Morning', 'Evening']) await page.getByRole('checkbox', { name }).click();
  await button(page, 'Add to Calendar').click();
  await expect(page.getByText('Squat and Row added to 2 calendars. Athletes see it once')).toBeVisible();
  const teams: CalendarTeam[] = await server.call('coach', 'GET', '1.0/coach/teams');
  const today = dayjs().format('YYYY-MM-DD');
  for (const { id } of teams.filter(({ title }) => ['Morning', 'Evening'].includes(title))) {
    // No date is chosen in the dialog, so the session is expected today. With the same day as
    // start and end, the reply covers just that day for each of the two teams.
    const path = `v5/calendars/teams/${id}?startDate=${today}&endDate=${today}`;
    const { programWorkouts } = await server.call('coach', 'GET', path);
    expect(programWorkouts.map(({ workout }: { workout: WorkoutReply }) => workout.title)).toContain(
      'Squat and Row',
    );
  }

  await page.getByRole('tab', { name: 'Circuits' }).click();
  await button(page, 'Create New Circuit').click();
  const form = page.getByRole('dialog', { name: 'New Circuit' });
  await form.getByLabel('Title').fill('Double Trouble');
  await button(form, 'Add Videos').click();
  await form.getByLabel('Search exercises and circuits').fill('burp');
  await form.getByRole('checkbox', { name: 'Burpee' }).click();
  await expectAccessible(page);
  await button(form, 'Add').click();
  await button(form, 'Create').click();
  await expect(form).toHaveCount(0);
  await page.getByRole('radio', { name: 'My Circuits' }).click();
  await button(page, 'Double Trouble').first().click();
  // The circuit shows the video of the one exercise chosen for it. Here the titled frame itself
  // has the address, unlike the nested Vimeo player in the test above.
  await expect(page.locator('iframe[title="Video"]')).toHaveAttribute(
    'src',
    /youtube\.com\/embed\/aqz-KE-bpKQ/,
  );
});

test('names of exercises have room with text twice as large', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 320, height: 740 });
  // Has to be registered before signing in, because it takes effect with the next page load, ahead
  // of the app's own scripts. A constructed style sheet needs no `head` element, which may not
  // exist that early.
  await page.addInitScript(() => {
    const large = new CSSStyleSheet();
    large.replaceSync('html { font-size: 200% }');
    document.adoptedStyleSheets.push(large);
  });
  await signIn('coach');
  await page.getByRole('tab', { name: 'Library' }).click();
  await page.getByRole('tab', { name: 'Exercises' }).click();
  await page.getByPlaceholder('Search exercises').fill('Squat');
  await expect(button(page, 'Bulgarian Split Squat')).toBeVisible();
  const heights = await Promise.all(
    ['Box Squat', 'Bulgarian Split Squat'].map((name) =>
      button(page, name).evaluate((row) => [row.clientHeight, row.scrollHeight]),
    ),
  );
  // Two rows give four numbers, and a set of size 1 means they are all equal: no name overflows
  // its row, and both rows are equally high. Heights of 60, 60, 60 and 60 pass, while a long name
  // that needs 80 in a row of 60 gives two different values and fails.
  expect(new Set(heights.flat()).size).toBe(1);
});
