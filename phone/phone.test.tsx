import dayjs from 'dayjs';
import { device } from './device/device';
import { type App, endApp, openApp, startServer } from './openApp';

// The app from its entry file on, as Android and as iOS run it, against the development server. It finds what no
// browser shows: crashes in the phone variants, text outside of a `Text`, wrong calls of native modules.
//
// Your feature belongs in the first test: a few lines with its main path, from where the line before has led to.
//   await app.press('Start Session');           a button, tab or switch by the name that a screen reader says
//   await app.type('Notes', 'Felt strong');     into a field, by its label
//   await app.tap('Felt strong');               puts a finger on words, whatever takes the touch there
//   await app.see('12 reps');                   waits for a text, or for a field that holds it
// What lies behind another window or the keyboard can't be reached, as on a phone.

// The first run translates the whole app.
const today = dayjs();

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterEach(endApp);
afterAll(() => server.stop());

test('an athlete trains with it', async () => {
  const errors = jest.spyOn(console, 'error');
  const app = await openApp();
  await server.signIn(app);

  await app.see('Garage Circuit');
  await app.press('Menu of Garage Circuit');
  await app.press('Rename Session');
  await app.write('Barn Day');
  // The field goes with its day, and never says that it has lost the keyboard.
  const far = today.add(today.day() < 3 ? 3 : -3, 'day');
  await app.press(new RegExp(far.format('dddd, MMMM D,')));
  await app.press(new RegExp(today.format('dddd, MMMM D,')));
  await app.see('Barn Day');

  const other = today.day() === 6 ? today.subtract(1, 'day') : today.add(1, 'day');
  await app.swipe('Days', other.isAfter(today) ? 1 : -1);
  await app.screen.findByRole('tab', { name: new RegExp(other.format('dddd, MMMM D,')), selected: true });

  await app.press(/, select a date$/);
  await app.press(new RegExp(today.format('dddd, MMMM D, YYYY')));
  await app.press('Menu of Barn Day');
  await app.press('Move Session');
  await app.screen.findByLabelText('Date');
  await app.press('Cancel');

  async function feel(kind: 'impact' | 'notification', touch: () => Promise<void>) {
    device.vibrations.length = 0;
    await touch();
    await app.until(() => expect(device.vibrations).toEqual([kind]));
  }
  await feel('impact', () => app.press('Start Session, Barn Day'));
  await app.press('Back to the calendar');
  await app.tap('Engine Ladder');
  await app.press('Next');
  await app.hear(/^Arms, page \d of \d$/);
  expect(app.read('heading', 'Biceps Curl')).toHaveLength(1);
  await app.press('Add exercise note');
  await app.write('Slow');
  await app.press('Menu of Biceps Curl');
  await app.press('Cancel');
  await app.press(/Slow$/);
  await app.write('Slow down');
  await app.press(/^Set 1, Lb/);
  await app.back('Done');
  await app.press(/^Set 1, Lb/);
  for (const key of ['3', '5']) await app.press(key);
  await app.hear(/^35$/);
  await app.press('Log');
  await app.press(/^Set 1, Lb: 35\b/);
  await app.press('Done');

  await app.press('Select Timer');
  await app.press('Stopwatch');
  await app.typeKeys('Count in, seconds', '9');
  await app.press('Start');
  expect(device.keyboard.field).toBeUndefined();
  await feel('impact', () => app.press('Start'));
  await app.press('Switch');
  await app.press('Rest Timer');
  await app.typeKeys('Rest, seconds', '7');
  await app.typeKeys('Rest, minutes', '0');
  // As a number pad in Arabic writes it.
  await app.typeKeys('Rest, seconds', '٣٠');
  await app.see('30');
  await app.type('Rest, seconds', '1');
  await app.press('Start');
  await app.press(/^Stop the timer/);
  await app.press('Cancel');
  await app.screen.findByRole('button', { name: 'Start' });
  await app.back('Close the timer');
  await app.press(/^History of Biceps Curl/);
  await app.see('Estimated 1-Rep Max');
  await app.press('Working max: Enter');
  await app.type('Working max', '٦٠');
  await app.press('Save');
  await app.see('60 lb');
  await app.press('Go back');
  await app.press('Back to the calendar');

  await app.press('Log block J, Heavy Carry');
  await app.press('Enter your score, For Weight');
  for (const key of ['1', '2', '1', 'Log']) await app.press(key);
  await app.press('Leaderboard, 4 results, best 121 lb');
  await feel('impact', () => app.press('Like Carlos Zhou, 0 so far'));
  await app.press('Take back the like for Carlos Zhou, 1 so far');
  await feel('notification', () => app.pull('Carlos Zhou'));
  await app.press(/^(Go|.*,) back$/);
  while (!app.screen.queryByRole('button', { name: 'Done Training' })) await app.press('Next');
  await app.press('Done Training');
  for (const step of ['increment', 'increment', 'decrement'] as const) await app.adjust('Intensity', step);
  await app.see('1 - Very, very easy');
  await app.press('Finish Session');
  await app.press('Close');

  await app.openYesterday();
  await app.press(/^View Summary & Insights/);
  await app.see('3 Personal Records');
  await app.press('See Readiness Insights');
  await app.see('Long-Term Average');
  await app.press('Close');

  await app.press('Library');
  await app.press('Ten Hard Minutes');
  await app.press('Add to Calendar');
  await app.press('Select');
  await app.see('Ten Hard Minutes added to calendar');
  await app.press('Exercises');
  await app.see('Recent');
  await app.type('Search exercises', 'Back Sq');
  await app.press('About Back Squat');
  await app.see('Reps x Weight (lb)');
  await app.press('Close');

  await app.press('History');
  await app.press('Back Squat');
  await app.press('RevevOv');
  await app.see('Sam Reed');
  await app.press('Go back');
  await app.press('Circuits');
  await app.press('Row and Burpee');
  await app.press('Stats');
  await app.see(/^History \(/);
  await app.press('Go back');

  await app.press(/^Chat/);
  await app.press(/^Dana Brooks/);
  await app.type('Message Dana Brooks', 'Carry was heavy.');
  await app.press('Send');
  await app.press(/^React to your message/);
  await app.press('React with 🔥');
  await app.press('1 Reaction');
  await app.press('Close');
  await app.press('Go back');
  await app.see('Sam Reed reacted 🔥');
  await app.press(/^Varsity/);
  await app.press('Open the GIF');
  await app.press('Close');
  await app.press('Play the video');
  await app.press('Add a GIF');
  await app.press('Coffee first');
  await app.press('Send');
  await app.press('Go back');

  await app.press('Me');
  await app.see('Your Year in Review');
  await app.until(() => expect(app.read('img', /^sleep, /)).toHaveLength(1));
  expect(app.read('img', /^mood, /)).toEqual([]);
  await app.press('Next card, Short-Term Trend');
  await app.hear('Mood, page 2 of 5');
  expect(app.read('img', /^mood, /)).toHaveLength(1);
  await app.press('Training Stats');
  await app.press(/^Select Date Range/);
  await app.press('All Time');
  await app.see('Volume (lb)');
  await app.press('Settings');
  await app.press('Logout');
  await app.press('Yep');
  await app.press('Log In');
  expect(errors.mock.calls).toEqual([]);
  // The one sound was the rest timer's. All players are released, also that of the silence that keeps the app awake on iOS.
  await app.until(() => expect(device.audio).toMatchObject({ heard: 1, players: new Set() }));
});

test('a coach plans with it', async () => {
  const errors = jest.spyOn(console, 'error');
  const app = await openApp();
  await server.signIn(app, 'coach');
  await app.press('Training');
  await app.press('Add to this day');
  await app.press('Create Session');
  await app.pressAgain('Publish');
  await app.type('Session title', 'Heavy Friday');
  await app.press('Add Exercise');
  await app.press('Back Squat');
  await app.press('Add (1)');
  await app.press('Delete Back Squat');
  await app.pressAgain('Yes!');
  await app.press('No thanks');
  await app.press('Edit Back Squat');
  await app.press('Add a set');
  await app.press('Set 1, Reps: empty');
  await app.press('5');
  await app.press('Done');
  await app.press('Done Back Squat');
  await app.see('2 x 5');
  // Each call says that it had no answer.
  jest.spyOn(console, 'warn').mockImplementation();
  device.isOnline = false;
  await app.press('Publish');
  await app.see('Session Not Published');
  await app.hear(/^Session Not Published/);
  device.isOnline = true;
  await app.press('Publish');
  await app.hear('The session is published');
  await app.see('Heavy Friday');

  await app.press('Me');
  await app.press('Settings');
  await app.press('Logout');
  await app.press('Yep');
  await app.press('Log In');
  expect(errors.mock.calls).toEqual([]);
});

test('links and notifications lead to what they are about, and past no login', async () => {
  const { id, date } = server.logged;
  const link = `https://vantorix.example/#/training?pwId=${id}`;
  const seeDay = (app: App, day: string | dayjs.Dayjs) =>
    app.screen.findByRole('tab', { name: new RegExp(dayjs(day).format('dddd, MMMM D,')), selected: true });

  device.openLink(link);
  let app = await openApp();
  await server.signIn(app);
  await seeDay(app, today);
  device.openLink(link);
  await seeDay(app, date);
  expect(device.push.isShownOverApp()).toBe(false);
  const FEED_COMMENT_ONE_TO_ONE = 4;
  device.push.open(FEED_COMMENT_ONE_TO_ONE);
  await app.see('Direct');
  await app.leave();

  device.openLink(link);
  app = await openApp();
  await seeDay(app, date);
  await app.leave();

  const SESSION_PUBLISHED_TEAM = 1;
  device.push.open(SESSION_PUBLISHED_TEAM);
  app = await openApp();
  await app.press(/^Dana Brooks commented on/);
  await app.see('View Session On Calendar');
  await app.back('Go back');
  await app.press(/Dana liked your result/);
  await app.press('Like Sam Reed, 1 so far');
  await app.press(/^(Go|.*,) back$/);
  await app.press('Back to the calendar');
  await app.press(/^New session in Varsity/);
  await app.press(/, select a date$/);
  await app.see('Select Date');
  device.push.open(FEED_COMMENT_ONE_TO_ONE);
  await app.press(/^Dana Brooks/);
});

test('the calendar is there without a network after the app was ended', async () => {
  // Sam is still signed in.
  const app = await openApp();
  await app.see('Barn Day');
  await app.leave();

  // Each call says that it had no answer.
  jest.spyOn(console, 'warn').mockImplementation();
  device.isOnline = false;
  const next = await openApp();
  await next.see('Barn Day');
  await next.see('Offline Mode: Logging data saved locally.');
});
