/*
 * Follows an athlete without a coach through one long path: make an exercise, log it, rename it,
 * delete it from the calendar, and start a program. Each step builds on what the earlier ones left
 * behind, so their order matters.
 */
import { button, expect, openDay, openPage, test } from './fixtures.ts';

test('an athlete without a coach finds what was logged, also under a new name, and is asked how ready they are', async ({
  page,
  signIn,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await signIn('jo');
  // The history is empty at first, so what it shows later comes from this test.
  await tab('History').click();
  await expect(page.getByText('No Exercises Found')).toBeVisible();

  await tab('Library').click();
  await tab('Exercises').click();
  await button(page, 'Create New Exercise').click();
  // A locator is looked up anew at each use, so this one also serves the second dialog further
  // down.
  const form = page.getByRole('dialog', { name: 'New Exercise' });
  await form.getByLabel('Title').fill('Garden Swing');
  await button(form, 'Create').click();
  await expect(form).toHaveCount(0);

  await tab('Training').click();
  await button(page, 'Add to this day').click();
  await button(page, 'Create Session').click();
  await button(openDay(page), /^Add Exercise/).click();
  // One that was made by mistake is chosen no more once it is deleted.
  await button(page, 'Create New Exercise').click();
  await form.getByLabel('Title').fill('Gardn Swing');
  await button(form, 'Create').click();
  // A newly made exercise is chosen at once, without a tap on its checkbox.
  await expect(button(page, 'Add (1)')).toBeVisible();
  await button(page, 'About Gardn Swing').first().click();
  await button(page, 'Edit').click();
  await button(page, 'Delete the exercise').click();
  await button(page, "Yes, I'm sure").click();
  await expect(button(page, 'Add')).toBeDisabled();
  await page.getByRole('textbox', { name: 'Search exercises and circuits' }).fill('Garden');
  await page.getByRole('checkbox', { name: 'Garden Swing' }).click();
  // The count of 1 also shows that the deleted exercise is not added along with this one.
  await button(page, 'Add (1)').click();
  await button(page, 'Log block A, Garden Swing').click();
  await button(openPage(page), 'Set 1, Reps: empty').click();
  // Logs 8 reps, the one set on which the history and the streak below rest.
  for (const key of ['8', 'Log']) await button(page, key).click();
  await button(page, 'Back to the calendar').click();
  await expect(page.getByText('Current Streak')).toBeVisible();

  await tab('History').click();
  await expect(button(page, 'Garden Swing').first()).toBeVisible();

  await tab('Library').click();
  await button(page, 'Garden Swing').first().click();
  await button(page, 'Edit').click();
  // Nothing is logged again after this, so the new name in the calendar and the history must reach
  // what was logged before.
  await page.getByLabel('Title').last().fill('Yard Swing');
  await button(page, 'Save').click();
  await tab('Training').click();
  await expect(button(page, 'Log block A, Yard Swing')).toBeVisible();
  await tab('History').click();
  await expect(button(page, 'Yard Swing').first()).toBeVisible();

  // A deleted exercise no longer counts for the streak.
  await tab('Training').click();
  await button(page, 'Delete Yard Swing').click();
  await button(page, 'Yes!').click();
  await expect(page.getByText('Your weekly streak starts with today.')).toBeVisible();

  await tab('Library').click();
  await tab('Programs').click();
  await button(page, /Free Programs/).click();
  await button(page, 'Move Well').click();
  await expect(page.getByText('Week 1 of 4-week Program')).toBeVisible();
  await button(page, 'Add to Calendar').click();
  // Takes the start day as it is offered.
  await button(page, 'Select').click();
  await tab('Training').click();
  // More than one session may offer this button, and the last one is taken.
  await button(page, /^Start Session/)
    .last()
    .click();
  await expect(openPage(page).getByRole('radiogroup').first()).toBeVisible();
});
