import { waitFor } from '@testing-library/react';
import { getToday } from '@/common/weeks';
import type { TrainingSession } from '@/training/trainingTransform';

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
  jest.resetModules();
  const app = {
    store: require('./store'),
    storage: require('@/platform/storage/storage'),
    sessionStorage: require('@/platform/storage/secureStorage'),
    auth: require('@/core/user/authStore'),
    requests: require('@/core/server/requestStore'),
  };
  await require('@/core/device/AppReady').AppReady.getInstance().ready();
  return app as App;
}

const leavePage = () => window.dispatchEvent(new Event('pagehide'));

/** Waits for the write that a change has set off. */
const untilStored = (app: App, prefix: string, count: number) =>
  waitFor(async () => expect(await app.storage.readRows(prefix)).toHaveLength(count), { timeout: 5000 });

const session = (id: number, changes: Partial<TrainingSession> = {}) =>
  ({ id, title: `Session ${id}`, blocks: [], saved: true, ...changes }) as unknown as TrainingSession;

const loadSessions = (app: App, ...sessions: TrainingSession[]) =>
  app.store.getStore().dispatch({
    type: 'replace-existing-sessions',
    sessions: Object.fromEntries(sessions.map((loaded) => [loaded.id, loaded])),
    blocks: {},
    exercises: {},
  });

const titleOf = (app: App, id: number) => {
  const { find } = require('@/training/lookup');
  return find(app.store.getState().training.sessionLookup, id)?.title;
};

const signIn = (app: App, id: number) => {
  app.auth.getAuthStore().dispatch({ type: 'login', session: { id, session_id: 'secret' } });
  app.store.getStore().dispatch({ type: 'user-init', value: { id, username: `user${id}` } });
};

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
  dispatch({ type: 'expand-all' });
  dispatch({ type: 'go-to-calendar-date', date: '2030-01-01' });
  dispatch({ type: 'has-seen-reschedule-alert', sessionId: 7 });
  leavePage();

  const next = await startApp();
  expect(next.store.getState().user).toEqual({ id: 12, username: 'user12' });
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual(['Session 7', 'Session 70000']);
  expect(next.store.getState().activity).toEqual({ expanded: true });
  // A start begins on today, and asks again what it asks once a start.
  const today = getToday();
  expect(next.store.getState().calendarDates).toMatchObject({ selectedDate: today, visibleDate: today });
  expect(next.store.getState().hasSeenRescheduleAlert).toEqual([]);
});

test('what a person logged is on the device within a second, and only its own rows are written', async () => {
  const app = await startApp();
  loadSessions(app, session(7), session(70_000));
  await untilStored(app, 'main/training/sessionLookup/', 2);

  const put = jest.spyOn(IDBObjectStore.prototype, 'put');
  loadSessions(app, session(7, { title: 'Logged', saved: false }));
  await waitFor(() => expect(put).toHaveBeenCalled());
  expect(put.mock.calls.map(([, row]) => row)).toEqual(['main/training/sessionLookup/0']);
  put.mockRestore();

  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual(['Logged', 'Session 70000']);
});

test('what a coach writes in two tabs of a browser is all there at the next start', async () => {
  const heard: ((message: { data: unknown }) => void)[] = [];
  const post = jest.spyOn(BroadcastChannel.prototype, 'postMessage');
  const listen = jest.spyOn(BroadcastChannel.prototype, 'addEventListener');
  listen.mockImplementation((_type: string, hear: unknown) => void heard.push(hear as (typeof heard)[0]));
  const tabs = [await startApp(), await startApp()];
  const write = (tab: number, workoutId: number, updatedValues: object) => {
    post.mockImplementation((data) => heard[1 - tab]({ data: structuredClone(data) }));
    tabs[tab].store.getStore().dispatch({ type: 'update-workout', workoutId, updatedValues });
  };
  for (const tab of tabs) signIn(tab, 12);
  write(0, 5, { title: 'Lower' });
  write(1, 5, { instruction: 'Slow' });
  write(1, 6, { title: 'Upper' });
  leavePage();
  post.mockRestore();
  listen.mockRestore();

  const next = await startApp();
  expect(next.store.getState().unsavedPlans).toEqual({
    'workouts/5': { title: 'Lower', instruction: 'Slow' },
    'workouts/6': { title: 'Upper' },
  });
});

test('a damaged row is set aside and told of, once; the rest is there', async () => {
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(70_000));
  leavePage();
  await app.storage.setItem('main/training/sessionLookup/0', '{"7":{"id":7,"ti');
  await app.storage.setItem('main/features', 'null');
  await app.storage.setItem('unsent/12/1', '{"exercises":{');

  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 70_000)]).toEqual([undefined, 'Session 70000']);
  expect(next.store.getState().userFeedback).toMatchObject({
    title: 'Some Data Could Not Be Read',
    status: 'error',
  });
  expect(next.store.getState().features).toEqual({});
  await next.store.bringBackUnsent(12);
  await untilStored(next, 'unreadable/', 2);

  const last = await startApp();
  await last.store.bringBackUnsent(12);
  expect(last.store.getState().userFeedback).toBeNull();
});

test('after a sign-out that the phone cut short, the next user still finds nothing', async () => {
  const app = await startApp();
  signIn(app, 12);
  app.store.getStore().dispatch({ type: 'expand-all' });
  loadSessions(app, session(8, { saved: false }));
  leavePage();
  await app.sessionStorage.removeItem('session');

  const next = await startApp();
  await next.store.resetStore();
  signIn(next, 13);
  expect(next.store.getState().activity).toEqual({ expanded: false });
  expect(await next.storage.readRows('unsent/12/')).toHaveLength(1);
});

test('what was loading for one user does not reach the next', async () => {
  const app = await startApp();
  signIn(app, 12);
  const reply = Promise.withResolvers<void>();
  const load = app.store.getStore().dispatch(async (dispatch) => {
    dispatch({ type: 'loading-training-range-start', dates: ['2026-03-05'] });
    await reply.promise;
    dispatch({ type: 'loading-training-range-complete', dates: ['2026-03-05'] });
    dispatch({ type: 'expand-all' });
  });
  app.auth.getAuthStore().dispatch({ type: 'logout' });
  signIn(app, 13);
  reply.resolve();
  await load;
  expect(app.store.getState().activity).toEqual({ expanded: false });
  expect(app.store.getState().trainingLoading.days).toEqual({});
});

test('what is stored of somebody else than the one signed in is not shown, and waits for its user', async () => {
  const app = await startApp();
  signIn(app, 12);
  loadSessions(app, session(7), session(8, { title: 'Logged', saved: false }));
  await untilStored(app, 'main/training/sessionLookup/', 1);
  await app.sessionStorage.setItem('session', '{"id":13,"session_id":"secret"}');

  const next = await startApp();
  const { user, training } = next.store.getState();
  expect([user, training.sessionLookup]).toEqual([{}, {}]);
  await untilStored(next, 'main/training/', 0);

  const last = await startApp();
  signIn(last, 12);
  await last.store.bringBackUnsent(12);
  expect([titleOf(last, 7), titleOf(last, 8)]).toEqual([undefined, 'Logged']);
  leavePage();
});

test('the app starts without its storage, and says when it cannot keep what is logged', async () => {
  const open = jest.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('The database is gone', 'UnknownError');
  });
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const app = await startApp();
  expect(app.store.getState().user).toEqual({});

  app.store.getStore().dispatch({ type: 'clear-user-feedback' });
  loadSessions(app, session(7));
  await waitFor(() => expect(app.store.getState().userFeedback?.title).toBe('Not Stored on This Device'));
  open.mockRestore();

  // Room again: what could not be written goes out with the next change.
  loadSessions(app, session(8));
  await untilStored(app, 'main/training/sessionLookup/', 1);
  log.mockRestore();
  const next = await startApp();
  expect([titleOf(next, 7), titleOf(next, 8)]).toEqual(['Session 7', 'Session 8']);
});

test('a sign-out leaves nothing of the user on the device but what the server still lacks', async () => {
  const app = await startApp();
  const { dispatch } = app.store.getStore();
  const alpha = { symbol: 'α', api: 'https://alpha.example/', liveApi: '' };
  app.requests.getRequestStore().dispatch({ type: 'set-configuration', config: alpha });
  signIn(app, 12);
  dispatch({ type: 'features-set', features: { mobile_streaks_v1: true } });
  dispatch({ type: 'expand-all' });
  dispatch({ type: 'privacy-preferences-loaded', preferences: { share_results: 1 } });
  dispatch({ type: 'has-dismissed-new-program', teamId: 4 });
  loadSessions(app, session(7), session(8, { title: 'Logged', saved: false }));
  await untilStored(app, 'main/training/sessionLookup/', 1);

  app.auth.getAuthStore().dispatch({ type: 'logout' });
  await app.store.resetStore();
  const { user, features, training, activity, privacyPreferences, hasDismissedNewProgram } =
    app.store.getState();
  expect([user, features, training.sessionLookup]).toEqual([{}, {}, {}]);
  expect(activity).toEqual({ expanded: true });
  expect(privacyPreferences).toEqual({});
  expect(hasDismissedNewProgram).toEqual([4]);
  const rows = (await app.storage.readRows('')).map(([row]) => row);
  expect(rows).toEqual(['environment', expect.stringMatching(/^unsent\/12 at https:/)]);

  signIn(app, 12);
  expect(app.store.getState().activity).toEqual({ expanded: true });
  signIn(app, 13);
  expect(app.store.getState()).toMatchObject({
    activity: { expanded: false },
    privacyPreferences: {},
    hasDismissedNewProgram: [],
  });
  app.auth.getAuthStore().dispatch({ type: 'logout' });
  // A page that is reloaded at once must not find the session again.
  await new Promise((done) => setTimeout(done));
  expect(await app.sessionStorage.getItem('session')).toBeNull();
  await app.store.resetStore();

  const next = await startApp();
  expect(next.auth.getAuthState().session).toBeNull();
  expect(next.requests.getRequestState().configuration).toEqual(alpha);
  signIn(next, 13);
  await next.store.bringBackUnsent(13);
  expect(next.store.getState().training.sessionLookup).toEqual({});
  await next.store.resetStore();

  // On another server the same id is somebody else.
  const setServer = (config: object) =>
    next.requests.getRequestStore().dispatch({ type: 'set-configuration', config } as never);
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
  expect(await last.storage.readRows('unsent/')).toEqual([]);
});
