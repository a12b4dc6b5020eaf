/*
 * Plays chat from the athlete's side against a running development server: messages, reactions,
 * replies, and photos from camera and gallery. Both tests share one server and what the device
 * keeps, so their order matters. The second never signs in, and on Android it looks for the
 * message that the first has sent.
 */
import { device } from './device/device';
import { endApp, openApp, startServer } from './openApp';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
// Runs after a failed test too, so the next one does not start with the old app still mounted.
afterEach(endApp);
afterAll(() => server.stop());

test('an athlete talks to a coach and in the team’s channel', async () => {
  const errors = jest.spyOn(console, 'error');
  // Reassigned after each `leave`, because the helpers belong to the app that was started with
  // them.
  let app = await openApp();
  await server.signIn(app);

  await app.press(/^Chat/);
  await app.press(/^Dana Brooks/);
  await app.type('Message Dana Brooks', 'The carry was heavy.');
  // The phone ends the app while something else is looked up.
  await app.leave();
  // Nothing has been sent yet, so the words seen below can only come from a draft that outlived
  // the app.
  app = await openApp();
  await app.press(/^Chat/);
  await app.press(/^Dana Brooks/);
  await app.see('The carry was heavy.');
  await app.press('Send');
  await app.press(/^React to your message/);
  await app.press('React with 🔥');
  await app.press('1 Reaction');
  await app.press('Close');
  await app.press('Go back');
  await app.see('Sam Reed reacted 🔥');

  await app.press(/^Varsity/);
  await app.press(/^Reply to the message of Lena Tanaka/);
  await app.type('Replying to Lena Tanaka', 'Count me in.');
  await app.press('Send');
  await app.press('Back to all messages');
  await app.press(/^Delete your message/);
  await app.press('Delete');
  await app.press('Go back');
  // Comparing the calls themselves, not their number, prints the errors when this fails.
  expect(errors.mock.calls).toEqual([]);
});

test('a photo is in the conversation for which it was taken, also when Android ends the app behind its camera', async () => {
  const errors = jest.spyOn(console, 'error');
  let app = await openApp();
  await app.press(/^Chat/);
  await app.press(/^Varsity/);
  if (!device.isIos) {
    device.camera.hasStorage = false;
    await app.press('Add a photo or video');
    await app.press('Take Photo');
    await app.see('Vantorix does not have permission to use your storage.');
    await app.press('Okay');
    device.camera.hasStorage = true;
  }
  // Set before the camera opens. On iOS the app stays alive and the block below is skipped.
  device.camera.endsApp = !device.isIos;
  await app.press('Add a photo or video');
  await app.press('Take Photo');
  if (device.camera.endsApp) {
    // Leaving earlier could end the app before the camera has anything pending to bring back.
    await app.until(() => expect(device.camera.pending).not.toBeNull());
    await app.leave();
    app = await openApp();
    // Opens another conversation first, since the photo must not turn up where it was not taken.
    // Waiting for the message shows that this conversation has loaded; on an empty screen the
    // check for no attachment would prove nothing.
    await app.press(/^Chat/);
    await app.press(/^Dana Brooks/);
    await app.see('The carry was heavy.');
    expect(app.screen.queryByRole('button', { name: 'Remove the attachment' })).toBeNull();
    await app.press('Go back');
    await app.press(/^Varsity/);
  }
  const countPhotos = () => app.screen.queryAllByRole('button', { name: 'Open the Photo' }).length;
  await app.until(() => app.screen.getByRole('button', { name: 'Remove the attachment' }));
  // Photos already in the channel don't matter, as the counts are relative: with 2 before, the
  // camera's makes 3 and the gallery's 4.
  const before = countPhotos();
  // `press` finds the button by its name even while it is disabled, so the test waits for it to be
  // enabled first.
  await app.until(() => app.screen.getByRole('button', { name: 'Send', disabled: false }));
  await app.press('Send');
  await app.until(() => expect(countPhotos()).toBe(before + 1));

  if (device.isIos) {
    device.camera.hasGallery = false;
    await app.press('Add a photo or video');
    await app.press('Choose From Gallery');
    await app.see('Vantorix does not have permission to use your photos.');
    await app.press('Go to Permissions');
    // Compares the whole list, so anything else opened during this test would fail here as well.
    await app.until(() => expect(device.opened).toEqual(['settings']));
    device.camera.hasGallery = true;
  }
  await app.press('Add a photo or video');
  await app.press('Choose From Gallery');
  await app.until(() => app.screen.getByRole('button', { name: 'Remove the attachment' }));
  await app.until(() => app.screen.getByRole('button', { name: 'Send', disabled: false }));
  await app.press('Send');
  await app.until(() => expect(countPhotos()).toBe(before + 2));
  expect(errors.mock.calls).toEqual([]);
});
