import { device } from './device/device';
import { endApp, openApp, startServer } from './openApp';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterEach(endApp);
afterAll(() => server.stop());

test('a session and a year are shared as pictures, by whatever way the phone has', async () => {
  const errors = jest.spyOn(console, 'error').mockImplementation();
  const { sharing } = device;
  const app = await openApp();
  await server.signIn(app);

  await app.openYesterday();
  await app.press(/^View Summary & Insights/);
  await app.press('Share');
  await app.see('3 Personal Records!');
  await app.press('Share');
  await app.until(() => {
    expect(errors.mock.calls).toEqual([]);
    expect(sharing.shared).toEqual(['sheet: file:///pictures/1080x1920/Vantorix-session.jpg']);
  });

  // Whoever closes the list has changed their mind: nothing is said, and it opens again.
  sharing.sheetEnd = 'closed';
  // The first picture is still in the list, hence `slice(1)`; the second round proves that a
  // closed sheet doesn't block the next press.
  for (const closed of [1, 2]) {
    await app.press('Share');
    await app.until(() => expect(sharing.shared.slice(1)).toHaveLength(closed));
  }
  expect(app.screen.queryByText('Not Shared')).toBeNull();
  await app.press('Close');
  await app.press('Close');

  await app.press('Me');
  await app.press('Your Year in Review');
  await app.press('Next page');
  sharing.shared.length = 0;
  sharing.hasStories = true;
  await app.press('Share this story');
  await app.until(() =>
    expect(sharing.shared).toEqual(['sticker in stories: file:///pictures/1080x1920/Vantorixvolume.png']),
  );
  sharing.sheetEnd = 'chosen';
  // `hasStories` stays true, so this is the phone that offers stories but doesn't take the
  // picture: it goes to the sheet instead.
  sharing.takesStories = false;
  await app.press('Share this story');
  await app.until(() =>
    expect(sharing.shared.slice(1)).toEqual(['sheet: file:///pictures/1080x1920/Vantorixvolume.png']),
  );
  expect(errors.mock.calls).toEqual([]);

  sharing.sheetEnd = 'failed';
  await app.press('Share this story');
  await app.see('Not Shared');
  sharing.canMakePictures = false;
  await app.press('Share this story');
  // One error for the failed sheet, one for the picture that couldn't be made; neither adds to the
  // two shares before.
  await app.until(() => expect(errors).toHaveBeenCalledTimes(2));
  expect(sharing.shared).toHaveLength(2);
});
