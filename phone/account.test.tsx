/*
 * Takes one new person through the whole life of an account, against a running server: signing up,
 * the first questions, the settings and the deletion. Each step needs the screen that the step
 * before has left, so the order is fixed.
 */
import { device } from './device/device';
import { endApp, openApp, startServer } from './openApp';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterEach(endApp);
afterAll(() => server.stop());

test('somebody signs up with it, and tells more of themselves later', async () => {
  // The spy still lets errors be printed, but keeps them too: the last line fails if a single one
  // was logged on the way.
  const errors = jest.spyOn(console, 'error');
  const app = await openApp();
  await app.press('Create Account');
  for (const field of ['First and Last Name', 'Email', 'Password']) await app.fillIn(field);
  await app.type('Month of birth', '03');
  await app.type('Day of birth', '15');
  await app.type('Year of birth', '1999');
  await app.press(/^I agree to the Terms of Use/);
  await app.press('Create Account');

  await app.press(/^Log your own/i);
  await app.press('Next');
  await app.press('kg');
  await app.press('Next');
  await app.press('Turn on notifications as email');
  await app.press('Next');
  await app.see('Upload a Photo');
  await app.press('Skip');
  await app.see(/Welcome to your/);

  await app.press('Me');
  await app.press('Settings');
  await app.press('FAQ');
  await app.until(() => expect(device.opened).toEqual([expect.stringMatching(/^https:/)]));
  await app.press('Terms of Service');
  await app.back('Go back');
  await app.press('Profile');
  await app.type('Height (cm)', '179');
  await app.press('Save');
  await app.see('Your settings have been saved.');
  await app.press('Imperial');
  // 179 cm / 2.54 are 70.47 inches, rounded to 70: 5 feet and 10 inches.
  await app.press(`Height: 5'10"`);
  await app.press('Cancel');
  await app.press('Delete my account');
  await app.press('Yes, delete my account');
  await app.see('Sorry To See You Go!');
  expect(errors.mock.calls).toEqual([]);
});
