import { endApp, openApp, startServer } from './openApp';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterEach(endApp);
afterAll(() => server.stop());

test('an athlete talks to a coach and in the team’s channel', async () => {
  const errors = jest.spyOn(console, 'error');
  const app = await openApp();
  await app.press('Log In');
  await app.type('Email', 'sam@example.com');
  await app.type('Password', server.password);
  await app.press('Log in');

  await app.press(/^Chat/);
  await app.press(/^Dana Brooks/);
  await app.type('Message Dana Brooks', 'The carry was heavy.');
  await app.press('Send');
  await app.press('React to your message');
  await app.press('React with 🔥');
  await app.press('1 Reaction');
  await app.press('Close');
  await app.press('Go back');
  await app.see('Sam Reed reacted 🔥');

  await app.press(/^Varsity/);
  await app.press('Reply to the message of Lena Tanaka');
  await app.type('Replying to Lena Tanaka', 'Count me in.');
  await app.press('Send');
  await app.press('Back to all messages');
  await app.press('Delete your message');
  await app.press('Delete');
  await app.press('Go back');
  expect(errors.mock.calls).toEqual([]);
});
