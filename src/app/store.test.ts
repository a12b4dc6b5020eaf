/*
 * Takes the store through whole starts of the app: startApp loads the modules anew while the
 * device's storage stays, so two calls in one test stand for closing the app and opening it again.
 * A test fills one app, has it write by leaving the page or by waiting for its rows, sometimes
 * tampers with those rows, and reads the state of the next app. Rows under 'main/' hold the state,
 * those under 'unsent/' what the server still lacks of a user, and those under 'unreadable/' the
 * text of damaged rows. State has to be read through the App object of the start in question.
 */
import { waitFor } from '@testing-library/react';
import { getToday } from '@/common/weeks';
import { entries } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { deserializeSurvey } from '@/training/survey';
import { sessionPayload } from '@/training/testing';
import { surveyDataLoaded } from '@/training/training';
import { type TrainingSession, TrainingTransform } from '@/training/trainingTransform';
import { getUnsavedItems } from '@/training/unsavedItems';
import { SURVEYS } from '../../server/content/surveys';
import type { AppAction, RootState } from './store';

/**
 * The stores are reached through this object because a static import would keep pointing at the
 * modules from before a reset.
 */
type App = {
  store: typeof import('./store');
  storage: typeof import('@/platform/storage/storage');
  sessionStorage: typeof import('@/platform/storage/secureStorage');
  auth: typeof import('@/core/user/authStore');
  requests: typeof import('@/core/server/requestStore');
  ready: Promise<void>;
};

/** The app's modules as a new start loads them; what is on the device stays. */
async function startApp(): Promise<App> {
  // Empties the module registry, so the requires below build new stores. The earlier app is not
  // taken down, and a test may go on using it beside the new one.
  jest.resetModules();
  const app = {
    store: require('./store'),
    storage: require('@/platform/storage/storage'),
    sessionStorage: require('@/platform/storage/secureStorage'),
    auth: require('@/core/user/authStore'),
    requests: require('@/core/server/requestStore'),
  };
  // Required after the reset as well, or the wait would be for the AppReady of another start.
  await require('@/core/device/AppReady').AppReady.getInstance().ready();
  return app as App;
}

/**
 * Sends the event on which the app writes at once. Nothing is awaited here: the next start has to
 * find the rows all the same.
 */
const leavePage = () => window.dispatchEvent(new Event('pagehide'));

/** Waits for the write that a change has set off. */
const untilStored = (app: App, prefix: string, count: number) =>
  waitFor(async () => expect(await app.storage.readRows(prefix)).toHaveLength(count));

/**
 * Saved unless told otherwise; `saved: false` makes it something the server still lacks, which
 * outlives a sign-out.
 */
const session = (id: number, changes: Partial<TrainingSession> = {}) =>
  ({ id, title: `Session ${id}`, blocks: [], saved: true, ...changes }) as unknown as TrainingSession;

/**
 * Despite the action's name, sessions with other ids stay: loading 7 and then 8 leaves both in the
 * store.
 */
const loadSessions = (app: App, ...sessions: TrainingSession[]) =>
  app.store.getStore().dispatch({
    type: 'replace-existing-sessions',
    sessions: Object.fromEntries(sessions.map((loaded) => [loaded.id, loaded])),
    blocks: {},
    exercises: {},
  });

const titleOf = (app: App, id: number) => {
  // Taken from the current registry at the time of the call, not from the import at the top.
  const { find } = require('@/training/lookup');
  return find(app.store.getState().training.sessionLookup, id)?.title;
};

/**
 * Both stores have to learn of the user: the auth store keeps the session, against which a start
 * checks whose rows are stored, and the root store keeps the user's record.
 */
const signIn = (app: App, id: number) => {
  app.auth.getAuthStore().dispatch({ type: 'login', session: { id, session_id: 'secret' } });
  app.store.getStore().dispatch({ type: 'user-init', value: { id, username: `user${id}` } });
};

// Rows and localStorage outlive a module reset, so without this a test would start on what the one
// before it has left.
beforeEach(async () => {
  const { removeRows } = require('@/platform/storage/storage');
  await removeRows('');
  localStorage.clear();
});

test('what changed right before the page was left is there at the next start', async () => {
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(70_000));
  const { dispatch } = app.store.getStore();
  dispatch({ type: 'expand-all', userId: 12 });
  dispatch({ type: 'go-to-calendar-date', date: '2030-01-01' });
  dispatch({ type: 'has-seen-reschedule-alert', sessionId: 7 });
  // The cursor is still in its field.
  const updatedValues = { title: 'Lower' };
  // The callback stands for a field that has not handed its text over. Leaving the page has to run
  // it before the write, or 'workouts/5' would be missing at the next start.
  require('@/planning/writing/typedTexts').typedTexts.add(() =>
    dispatch({ type: 'update-workout', workoutId: 5, updatedValues }),
  );
  leavePage();

  const next = await startApp();
  expect(next.store.getState().user).toEqual({ id: 12, username: 'user12' });
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual(['Session 7', 'Session 70000']);
  expect(next.store.getState().activity).toEqual({ expandedFor: [12] });
  expect(next.store.getState().unsavedPlans).toMatchObject({ 'workouts/5': updatedValues });
  // A start begins on today, and asks again what it asks once a start.
  const today = getToday();
  // The date chosen above, 2030-01-01, must not come back.
  expect(next.store.getState().calendarDates).toMatchObject({ selectedDate: today, visibleDate: today });
  expect(next.store.getState().hasSeenRescheduleAlert).toEqual([]);
});

test('what a person logged is on the device within a second, and only its own rows are written', async () => {
  const app = await startApp();
  loadSessions(app, session(7), session(70_000));
  // Ids 7 and 70,000 lie far enough apart for two rows, while 7 and 8 share one. The wait lets the
  // first write finish, so that the spy below sees only the second.
  await untilStored(app, 'main/training/sessionLookup/', 2);

  const put = jest.spyOn(IDBObjectStore.prototype, 'put');
  loadSessions(app, session(7, { title: 'Logged', saved: false }));
  await waitFor(() => expect(put).toHaveBeenCalled());
  // The second argument of IndexedDB's put is the key. Only session 7 changed, so row 0 is written
  // and the row of session 70,000 is left alone.
  expect(put.mock.calls.map(([, row]) => row)).toEqual(['main/training/sessionLookup/0']);
  put.mockRestore();

  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual(['Logged', 'Session 70000']);
});

test('what a coach writes in two tabs of a browser is all there at the next start', async () => {
  const heard: ((message: { data: unknown }) => void)[] = [];
  const post = jest.spyOn(BroadcastChannel.prototype, 'postMessage');
  const listen = jest.spyOn(BroadcastChannel.prototype, 'addEventListener');
  // Collects the listeners instead of attaching them: heard[0] belongs to the first tab and
  // heard[1] to the second, in the order of the starts.
  listen.mockImplementation((_type: string, hear: unknown) => void heard.push(hear as (typeof heard)[0]));
  const tabs = [await startApp(), await startApp()];
  const write = (tab: number, workoutId: number, updatedValues: object) => {
    // Delivers a message at once to the other tab, as `1 - tab` turns 0 into 1 and 1 into 0. The
    // clone keeps the two tabs from sharing objects, as a real channel does.
    post.mockImplementation((data) => heard[1 - tab]({ data: structuredClone(data) }));
    tabs[tab].store.getStore().dispatch({ type: 'update-workout', workoutId, updatedValues });
  };
  for (const tab of tabs) signIn(tab, 12);
  write(0, 5, { title: 'Lower' });
  write(1, 5, { instruction: 'Slow' });
  write(1, 6, { title: 'Upper' });
  // Both apps listen in the same window, so both write. Whichever comes last must hold the other's
  // texts too, or it would overwrite them.
  leavePage();
  post.mockRestore();
  listen.mockRestore();

  const next = await startApp();
  expect(next.store.getState().unsavedPlans).toMatchObject({
    'workouts/5': { title: 'Lower', instruction: 'Slow' },
    'workouts/6': { title: 'Upper' },
  });
});

const DAY = '2026-03-05';

/** Loads a session of each of these people, as their coach sees them; of the coach's own with 0. */
function loadCalendars(app: App, people: number[]) {
  for (const person of people) {
    // The ids tell whose a record is: person 3 gets session 3500, block 3501 and exercise 3502,
    // and the coach's own are 500, 501 and 502.
    const id = 1000 * person + 500;
    const blocks = [{ id: id + 1, exercises: [{ id: id + 2 }] }];
    const trees = TrainingTransform.deserializeSessions([sessionPayload({ id, date: DAY, blocks })], person);
    const { sessions: sessionsById, ...records } = flattenSessions(trees);
    const loaded = { sessionsById, sessionsByDate: { [DAY]: [id] }, ...records };
    const { dispatch } = app.store.getStore();
    dispatch(
      person
        ? { type: 'context-sessions-loaded', id: person, ...loaded }
        : { type: 'sessions-loaded', ...loaded },
    );
    dispatch(surveyDataLoaded(deserializeSurvey({ [id]: { survey: SURVEYS[0] } })));
  }
}

/**
 * A session without an athleteId is the coach's own and counts as 0, as in loadCalendars.
 */
const peopleOf = ({ training }: RootState) =>
  entries(training.sessionLookup).map(([, { athleteId = 0 }]) => athleteId);

test('of the athletes that a coach has looked at, a start keeps the open one and whoever has something unsaved', async () => {
  // Answers like the browser's lock manager: a request with ifAvailable is granted and its work
  // gets a lock object, any other runs its work without one.
  const requestLock = jest.fn(async (_name, { ifAvailable }, work) => work(ifAvailable ? {} : undefined));
  Object.defineProperty(navigator, 'locks', { value: { request: requestLock }, configurable: true });
  const app = await startApp();
  signIn(app, 12);
  // Only 9 is to go. Persons 1 to 7 get an entry below and 8 is opened; 0 and 12, the coach's own
  // sessions and own id, stay without either.
  const all = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 12];
  loadCalendars(app, all);
  const ofSession = (person: number) => ({ id: 1000 * person + 500 });
  const move = { newDate: '2026-03-06' };
  // The ids lead back to the person: exercise 1502 belongs to 1 and block 2501 to 2. The entries
  // differ in kind, so that each kind is shown to keep its athlete.
  const entered: AppAction[] = [
    { type: 'save-exercise-data', exercise: { id: 1502, param_1_made: 1 } },
    { type: 'save-leaderboard-value', block: { id: 2501, notes: 'Slower' } },
    { type: 'save-session-data', session: { ...ofSession(3), rpe: 7 } },
    { type: 'save-session-data', session: { ...ofSession(4), title: 'Lower B' } },
    { type: 'context-reschedule-session', session: { ...ofSession(5), athleteId: 5 }, ...move },
    { type: 'set-pre-workout-survey-data', sessionId: ofSession(6).id, questionId: 11, answerId: 114 },
    { type: 'later-sessions-follow', ...ofSession(7), to: move.newDate },
    { type: 'coach-athlete-context-set', id: 8 },
  ];
  for (const action of entered) app.store.getStore().dispatch(action);
  // Taken before the restart, to compare the unsaved items with those that come back.
  const { training } = app.store.getState();
  leavePage();

  // Another tab may be at work in any of them.
  requestLock.mockResolvedValueOnce(false);
  const beside = await startApp();
  expect(peopleOf(beside.store.getState())).toEqual(all);

  const next = await startApp();
  const kept = all.filter((person) => person !== 9);
  expect(peopleOf(next.store.getState())).toEqual(kept);
  expect(getUnsavedItems(next.store.getState().training)).toEqual(getUnsavedItems(training));
  // The coach's own sessions belong to no athlete's context, so the leading 0 is cut off.
  expect(Object.keys(next.store.getState().training.contextDateLookup)).toEqual(kept.slice(1).map(String));
  leavePage();
  // Person 9 has to leave the device too, not just the state: neither the athleteId nor a lookup
  // row of session 9500 may remain.
  await waitFor(async () =>
    expect((await next.storage.readRows('main/training/')).join()).not.toMatch(
      /"athleteId":9\b|Lookup\/9500/,
    ),
  );

  const last = await startApp();
  // A further start finds nothing more to drop and gives the same state.
  expect(last.store.getState().training).toEqual(next.store.getState().training);
  // Removes the property set on navigator above, so that later tests do not run with this mock.
  Reflect.deleteProperty(navigator, 'locks');
});

test('surveys that were stored with their questions are read, with what was not sent of them', async () => {
  const answers = [{ id: 114, value: 4, type: 0, order: 4, label: 'Good' }];
  const question = { id: 11, title: 'Sleep Quality', questionType: 'sleep', answers, previouslySelected: [] };
  // The older form, in which a survey carries its questions in full. An unsaved question also has
  // enteredAt, which must survive the conversion.
  const stored = (id: number, selected: number[], saved: boolean) => ({
    ...{ id, surveyId: 1, type: 1, surveyItemsCompleted: 1, totalSurveyItems: 1, averageReadinessScore: 4 },
    questions: [{ ...question, selected, saved, ...(!saved && { enteredAt: 99 }) }],
  });
  const app = await startApp();
  loadSessions(app, session(7), session(8));
  await untilStored(app, 'main/training/sessionLookup/', 1);
  // Written past the store, straight into the rows that the next start reads.
  await app.storage.setItem('main/training/surveyLookup/7', JSON.stringify(stored(7, [114], true)));
  await app.storage.setItem('main/training/surveyLookup/8', JSON.stringify(stored(8, [114], false)));

  await startApp();
  // Splitting at a title that occurs once gives two pieces. Before the conversion it stands in
  // both survey rows, which would give three.
  await waitFor(async () =>
    expect(JSON.stringify(await app.storage.readRows('main/')).split('Sleep Quality')).toHaveLength(2),
  );
  const { training } = (await startApp()).store.getState();
  expect(getUnsavedItems(training).questions).toEqual([{ sessionId: 8, questionId: 11 }]);
  expect(training.surveyLookup[8]).toMatchObject({
    averageReadinessScore: 4,
    questions: [{ id: 11, selected: [114], saved: false, enteredAt: 99 }],
  });
  // The wording is now kept once under the surveyId 1, and the surveys keep only what was
  // selected.
  expect(training.questionLookup).toEqual({
    1: [{ id: 11, title: 'Sleep Quality', questionType: 'sleep', answers }],
  });
});

test('a damaged row is set aside and told of, once; the rest is there', async () => {
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(70_000));
  leavePage();
  await app.storage.setItem('main/training/sessionLookup/0', '{"7":{"id":7,"ti');
  // Valid JSON, unlike the rows around it, but no set of flags; the state falls back to an empty
  // one.
  await app.storage.setItem('main/features', 'null');
  await app.storage.setItem('unsent/12/1', '{"exercises":{');

  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual([undefined, 'Session 70000']);
  expect(next.store.getState().userFeedback).toMatchObject({
    title: 'Some Data Could Not Be Read',
    status: 'error',
  });
  expect(next.store.getState().features).toEqual({});
  // Unsent rows are read only when they are asked for, so the damage in 'unsent/12/1' comes to
  // light here and not at the start.
  await next.store.bringBackUnsent(12);
  await untilStored(next, 'unreadable/', 2);

  const last = await startApp();
  // Both reads are repeated, since either could bring the message up again.
  await last.store.bringBackUnsent(12);
  expect(last.store.getState().userFeedback).toBeNull();
});

test('rows whose text the browser has lost are told of, once, and the device goes on keeping what is logged', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(70_000, { saved: false }));
  leavePage();
  await app.storage.setItem('main/training/sessionLookup/0', 'lost');
  await app.storage.setItem('unsent/12/1', 'lost');
  const records = { exercises: {}, blocks: {}, sessions: { 8: session(8, { saved: false }) }, surveys: {} };
  await app.storage.setItem('unsent/12/2', JSON.stringify(records));
  // The spy replaces the global function, so calling structuredClone inside it would never end;
  // the original is kept for that.
  const clone = structuredClone;
  // Set up after the rows are written, as it throws for the marker 'lost' wherever that is cloned.
  // The error is the one a browser gives when the file behind a value is gone.
  const reading = jest.spyOn(globalThis, 'structuredClone').mockImplementation((value) => {
    if (value === 'lost') throw new DOMException('Data lost due to missing file', 'NotReadableError');
    return clone(value);
  });

  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual([undefined, 'Session 70000']);
  expect(next.store.getState().userFeedback?.title).toBe('Some Data Could Not Be Read');
  // Row 1 cannot be read, yet session 8 from row 2 has to come back.
  await next.store.bringBackUnsent(12);
  loadSessions(next, session(7));
  leavePage();

  const last = await startApp();
  // Session 7 was loaded again, 8 came from the readable unsent row, and 70,000 from a row of its
  // own that was never lost.
  expect([7, 8, 70_000].map((id) => titleOf(last, id))).toEqual(['Session 7', 'Session 8', 'Session 70000']);
  expect(last.store.getState().userFeedback).toBeNull();
  // The prefix 'un' covers both 'unsent/' and 'unreadable/': nothing is set aside here, as there
  // is no text to keep.
  expect(await last.storage.readRows('un')).toEqual([]);
  reading.mockRestore();
  log.mockRestore();
});

test('after a sign-out that the phone cut short, the next user still finds nothing', async () => {
  const app = await startApp();
  signIn(app, 12);
  app.store.getStore().dispatch({ type: 'features-set', features: { mobile_streaks_v1: true } });
  loadSessions(app, session(8, { saved: false }));
  leavePage();
  // Only the session goes while the rows under 'main/' stay, which is the state a sign-out leaves
  // when it is cut off halfway.
  await app.sessionStorage.removeItem('session');

  const next = await startApp();
  await next.store.resetStore();
  signIn(next, 13);
  expect(next.store.getState().features).toEqual({});
  // Session 8 was not saved, so the reset moves it to a row of its owner instead of deleting it.
  expect(await next.storage.readRows('unsent/12/')).toHaveLength(1);
});

test('what was loading for one user does not reach the next', async () => {
  const app = await startApp();
  signIn(app, 12);
  const reply = Promise.withResolvers<void>();
  const load = app.store.getStore().dispatch(async (dispatch) => {
    dispatch({ type: 'loading-training-range-start', dates: ['2026-03-05'] });
    // Keeps the load open across the change of user; its last two dispatches then come while 13 is
    // signed in and must have no effect.
    await reply.promise;
    dispatch({ type: 'loading-training-range-complete', dates: ['2026-03-05'] });
    dispatch({ type: 'features-set', features: { mobile_streaks_v1: true } });
  });
  app.auth.getAuthStore().dispatch({ type: 'logout' });
  signIn(app, 13);
  reply.resolve();
  await load;
  expect(app.store.getState().features).toEqual({});
  expect(app.store.getState().trainingLoading).toEqual({});
});

test('what is stored of somebody else than the one signed in is not shown, and waits for its user', async () => {
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(8, { title: 'Logged', saved: false }));
  await untilStored(app, 'main/training/sessionLookup/', 1);
  // Changes the session alone, so that user 13 meets the rows of user 12.
  await app.sessionStorage.setItem('session', '{"id":13,"session_id":"secret"}');

  const next = await startApp();
  const { user, training } = next.store.getState();
  expect([user, training.sessionLookup]).toEqual([{}, {}]);
  // The rows do not merely stay hidden: they leave 'main/', where the next write for user 13 would
  // mix with them.
  await untilStored(next, 'main/training/', 0);

  const last = await startApp();
  signIn(last, 12);
  await last.store.bringBackUnsent(12);
  // Session 7 is gone, since the server has it. Session 8 was unsaved and has waited for user 12.
  expect([titleOf(last, 7), titleOf(last, 8)]).toEqual([undefined, 'Logged']);
  leavePage();
});

test('the app starts without its storage, and says when it cannot keep what is logged', async () => {
  // Throws from open itself, whereas fillDisk lets the request fail later; the app has to bear
  // both.
  const open = jest.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('The database is gone', 'UnknownError');
  });
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await startApp();
  expect(app.store.getState().user).toEqual({});

  // Clears what the start may have said, so that the message awaited below comes from the failed
  // write.
  app.store.getStore().dispatch({ type: 'clear-user-feedback' });
  loadSessions(app, session(7));
  await waitFor(() => expect(app.store.getState().userFeedback?.title).toBe('Not Stored on This Device'));
  open.mockRestore();

  // Room again: what could not be written goes out with the next change.
  loadSessions(app, session(8));
  // Sessions 7 and 8 share one row, so the count of 1 does not show that both are in it; the next
  // start does.
  await untilStored(app, 'main/training/sessionLookup/', 1);
  log.mockRestore();
  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 8)]).toEqual(['Session 7', 'Session 8']);
});

// These texts parse as JSON but have the wrong shape, so a check for syntax alone would let them
// through.
test.each([
  ['a session that is none', 'training/sessionLookup/0', '{"7":null}'],
  ['a survey without its questions', 'training/surveyLookup/7', '{"id":7,"surveyId":1}'],
  ['a list that was none before', 'hasDismissedNewProgram', '{"4":true}'],
])('the app starts without %s, says so, and keeps the text', async (_case, row, text) => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await startApp();
  signIn(app, 12);
  // The unsaved session lies in another row than the damaged one and must come through.
  loadSessions(app, session(7), session(70_000, { saved: false }));
  await untilStored(app, 'main/training/sessionLookup/', 2);
  await app.storage.setItem(`main/${row}`, text);

  const next = await startApp();
  expect(next.store.getState().userFeedback?.title).toBe('Some Data Could Not Be Read');
  expect(getUnsavedItems(next.store.getState().training).sessions).toEqual([70_000]);
  // The text is kept unchanged under its old row name with 'unreadable/' in front. As it no longer
  // stands in its old place, the start after this one says nothing.
  await waitFor(async () =>
    expect(await next.storage.readRows('unreadable/')).toEqual([[`unreadable/main/${row}`, text]]),
  );
  expect((await startApp()).store.getState().userFeedback).toBeNull();
  log.mockRestore();
});

test('a sign-out leaves nothing of the user on the device but what the server still lacks', async () => {
  const app = await startApp();
  const { dispatch } = app.store.getStore();
  const alpha = { symbol: 'α', api: 'https://alpha.example/', liveApi: '' };
  app.requests.getRequestStore().dispatch({ type: 'set-configuration', config: alpha });
  signIn(app, 12);
  dispatch({ type: 'features-set', features: { mobile_streaks_v1: true } });
  dispatch({ type: 'expand-all', userId: 12 });
  dispatch({ type: 'privacy-preferences-loaded', preferences: { share_results: 1 } });
  dispatch({ type: 'has-dismissed-new-program', userId: 12, teamId: 4 });
  loadSessions(app, session(7), session(8, { title: 'Logged', saved: false }));
  await untilStored(app, 'main/training/sessionLookup/', 1);

  app.auth.getAuthStore().dispatch({ type: 'logout' });
  await app.store.resetStore();
  const { user, features, training, privacyPreferences } = app.store.getState();
  expect([user, features, training.sessionLookup]).toEqual([{}, {}, {}]);
  expect(privacyPreferences).toEqual({});
  const rows = (await app.storage.readRows('')).map(([row]) => row);
  // Two rows are left: the chosen server, and the unsaved session under its user's id together
  // with the server's address.
  expect(rows).toEqual(['environment', expect.stringMatching(/^unsent\/12 at https:/)]);

  signIn(app, 12);
  dispatch({ type: 'privacy-preferences-loaded', preferences: { share_results: 1 } });
  signIn(app, 13);
  // User 13 signs in without a sign-out of 12 in between, and even so must not see the preferences
  // of 12.
  expect(app.store.getState().privacyPreferences).toEqual({});
  app.auth.getAuthStore().dispatch({ type: 'logout' });
  // A page that is reloaded at once must not find the session again.
  await new Promise((done) => setTimeout(done));
  expect(await app.sessionStorage.getItem('session')).toBeNull();
  await app.store.resetStore();

  // Only what was decided on this device stays, for the user who has decided it.
  await untilStored(app, 'main/', 2);
  const next = await startApp();
  expect(next.store.getState()).toMatchObject({
    activity: { expandedFor: [12] },
    hasDismissedNewProgram: [{ userId: 12, teamId: 4 }],
  });
  expect(next.auth.getAuthState().session).toBeNull();
  expect(next.requests.getRequestState().configuration).toEqual(alpha);
  signIn(next, 13);
  await next.store.bringBackUnsent(13);
  expect(next.store.getState().training.sessionLookup).toEqual({});
  await next.store.resetStore();

  // On another server the same id is somebody else.
  const setServer = (config: object) =>
    next.requests.getRequestStore().dispatch({ type: 'set-configuration', config } as never);
  // The address is part of the unsent row's name, so with another one user 12 finds nothing, until
  // alpha is set again below.
  setServer({ ...alpha, api: 'https://elsewhere.example/' });
  signIn(next, 12);
  await next.store.bringBackUnsent(12);
  expect(titleOf(next, 8)).toBeUndefined();
  await next.store.resetStore();
  setServer(alpha);

  signIn(next, 12);
  await next.store.bringBackUnsent(12);
  expect([titleOf(next, 7), titleOf(next, 8)]).toEqual([undefined, 'Logged']);
  leavePage();
  const last = await startApp();
  expect(titleOf(last, 8)).toBe('Logged');
  // Once session 8 is stored with the state again, its unsent row has to go, or it would be
  // brought back a second time.
  expect(await last.storage.readRows('unsent/')).toEqual([]);
});

/** What a browser answers as long as the disk is full. */
function fillDisk() {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const open = jest.spyOn(indexedDB, 'open').mockImplementation(() => {
    const request = { error: new DOMException('No room', 'QuotaExceededError') } as IDBOpenDBRequest;
    // The handler is assigned only after open has returned the request, so the error has to come
    // later than that.
    setTimeout(() => request.onerror?.(new Event('error')));
    return request;
  });
  // Gives back only the database. The silenced console stays so until the mocks are restored after
  // the test.
  return () => open.mockRestore();
}

/**
 * Set 2 with 4 repetitions becomes `param_1_data_2: 4` and `param_2_made: 1`. Exercise 502 is the
 * one that loadCalendars creates for person 0.
 */
const logSet = (app: App, set: number, reps = 5) =>
  app.store.getStore().dispatch({
    type: 'save-exercise-data',
    exercise: { id: 502, [`param_1_data_${set}`]: reps, [`param_${set}_made`]: 1 },
  });

/** The sets of the own session that are logged, by their repetitions, and whether the server has yet to hear of them. */
function loggedIn(app: App) {
  const exercise = require('@/training/lookup').find(app.store.getState().training.exerciseLookup, 502);
  // Sets that are not made are left out, so the pairs come in the order of the sets but do not
  // carry their numbers.
  const made = [1, 2, 3].filter((set) => exercise?.[`param_${set}_made`]);
  return made.map((set) => [
    exercise[`param_1_data_${set}`],
    exercise.unsavedFields?.includes(`param_${set}_made`),
  ]);
}

describe('after a start on a full disk', () => {
  afterEach(() => jest.restoreAllMocks());

  // Leaves one logged set on the device and then starts an app that cannot read it. The caller
  // decides when there is room again.
  async function startUnread() {
    const before = await startApp();
    signIn(before, 12);
    loadCalendars(before, [0]);
    logSet(before, 1);
    before.store.getStore().dispatch({ type: 'expand-all', userId: 12 });
    // The write is awaited, because once the disk is full these rows could no longer get there.
    await before.store.getStore().dispatch((_dispatch, _getState, { writeNow }) => writeNow());
    const makeRoom = fillDisk();
    const app = await startApp();
    expect(app.store.getState().userFeedback?.title).toBe('Some Data Could Not Be Read');
    return { app, makeRoom };
  }

  test('whoever has not come in yet finds all that was stored', async () => {
    const { app, makeRoom } = await startUnread();
    // Nothing is dispatched after this, so the app has to repeat the read by itself and withdraw
    // its message.
    makeRoom();
    await waitFor(() => expect(app.store.getState().user.id).toBe(12));
    expect([titleOf(app, 500), loggedIn(app)]).toEqual(['Lower A', [[5, true]]]);
    expect(app.store.getState()).toMatchObject({ activity: { expandedFor: [12] }, userFeedback: null });
  });

  test('a damaged row among them is still told of', async () => {
    const { app, makeRoom } = await startUnread();
    makeRoom();
    // Needs the database, so it follows makeRoom, and it has to be in place before the app reads
    // again.
    await app.storage.setItem('main/features', '{"mobile_str');
    await waitFor(() => expect(app.store.getState().user.id).toBe(12));
    expect(app.store.getState().userFeedback?.title).toBe('Some Data Could Not Be Read');
  });

  test('sets of before come back beside those that were logged since', async () => {
    const { app, makeRoom } = await startUnread();
    signIn(app, 12);
    // The stored calendar has not been read, so the exercise has to be loaded again before a set
    // can be logged in it.
    loadCalendars(app, [0]);
    logSet(app, 2, 4);
    await waitFor(() => expect(app.store.getState().userFeedback?.title).toBe('Not Stored on This Device'));
    makeRoom();
    logSet(app, 3, 3);
    // The first set was stored before the start, the second was logged on the full disk, and the
    // third came after there was room. All are still unsaved.
    const all = [
      [5, true],
      [4, true],
      [3, true],
    ];
    await waitFor(() => expect(loggedIn(app)).toEqual(all));
    // After the merge no unsent row may be left that would bring the same sets back again.
    await untilStored(app, 'unsent/', 0);

    const next = await startApp();
    expect(loggedIn(next)).toEqual(all);
    expect(next.store.getState().activity).toEqual({ expandedFor: [12] });
  });

  test('those that were logged until the page was closed are there at the next start, with those of before', async () => {
    const { app, makeRoom } = await startUnread();
    signIn(app, 12);
    loadCalendars(app, [0]);
    logSet(app, 2);
    // The disk is still full when the page is left, so a single attempt to write at this moment
    // would lose the second set.
    leavePage();
    makeRoom();

    const next = await startApp();
    await next.store.bringBackUnsent(12);
    // Both sets have the default 5 repetitions: the first pair is from before the full disk, the
    // second from after it.
    expect(loggedIn(next)).toEqual([
      [5, true],
      [5, true],
    ]);
  });

  test('another user finds nothing of them, and their owner does', async () => {
    const { app, makeRoom } = await startUnread();
    app.auth.getAuthStore().dispatch({ type: 'logout' });
    // Not awaited until user 13 has signed in, so the sign-out of 12 is still under way when the
    // next user arrives.
    const signedOut = app.store.resetStore();
    signIn(app, 13);
    await signedOut;
    loadSessions(app, session(7));
    makeRoom();
    loadSessions(app, session(8));
    // With room again, the unread rows of user 12 must go to that user's unsent row and not into
    // the state of 13.
    await untilStored(app, 'unsent/12/', 1);
    expect(loggedIn(app)).toEqual([]);

    const next = await startApp();
    expect([titleOf(next, 7), titleOf(next, 500)]).toEqual(['Session 7', undefined]);
    signIn(next, 12);
    await next.store.bringBackUnsent(12);
    // The owner gets the set back still marked as unsaved, so the server can yet hear of it.
    expect(loggedIn(next)).toEqual([[5, true]]);
  });
});
