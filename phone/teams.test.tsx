/*
 * Follows one team through two accounts in a single running app: the coach filters the training,
 * creates the team and sends an invitation, then logs out, and the invited person signs in, joins
 * and leaves again. The accounts meet only through the server, so the address invited has to be
 * that of the account that signs in next.
 */
import { endApp, openApp, startServer } from './openApp';

// The first run translates the whole app.
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterEach(endApp);
afterAll(() => server.stop());

test('a coach reads of the training and invites somebody, who joins the new team and leaves it', async () => {
  const errors = jest.spyOn(console, 'error');
  const app = await openApp();
  await server.signIn(app, 'coach');
  await app.press(/^See More of/);
  await app.press('Choose whose sessions');
  await app.press('New Members');
  await app.press('Choose a day');
  await app.press('Select');
  await app.press('Latest');
  await app.press(/^See More of Lena Tanaka/);

  await app.press('Training');
  await app.press(/^Switch calendar/);
  await app.press('Teams');
  await app.press('Create team');
  await app.type('Team Name', 'Barn Crew');
  await app.press('Create Team');
  await app.see('Barn Crew');
  await app.press('Athletes');
  await app.press('Invite athletes');
  await app.press('Team/Group');
  await app.press('Next');
  await app.see('Barn Crew');
  await app.type('To', 'jo@example.com');
  await app.press('Send Invite');
  await app.type('Search athletes and teams', 'jo@');
  // Address and team have to stand in the same label, which ties the invitation to the new team.
  await app.press(/^jo@example.com.*Barn Crew/);
  await app.press('Me');
  await app.press('Settings');
  await app.press('Logout');
  await app.press('Yep');

  await server.signIn(app, 'jo');
  await app.press('Filter teams');
  await app.press('Manage');
  await app.press('Enter Access Code');
  await app.see('Hey Jo!');
  await app.press('Connect');
  await app.press('Filter teams');
  await app.press('Manage');
  await app.press('Delete Barn Crew');
  await app.press('Yes, I’m sure');
  // The button goes some time after the answer. Looking again every 100 ms until the query gives
  // null keeps the check for errors from running before the team has left the list.
  while (app.screen.queryByRole('button', { name: 'Delete Barn Crew' })) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  expect(errors.mock.calls).toEqual([]);
});
