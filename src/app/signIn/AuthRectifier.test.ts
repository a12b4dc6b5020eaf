/*
 * Drives the real `authRectifier` against a fake server and checks what ends up in the user,
 * training and session state. `signIn` and `signOut` only dispatch to the auth store; the
 * rectifier is subscribed to it and reacts on its own, so the tests wait for results instead of
 * awaiting the login. The stores are shared by all tests, which is why each one ends signed out
 * with an empty user. A test scripts just the server answers that matter to it.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { authRectifier } from '@/app/rectifiers/rectifiers';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { post } from '@/core/outbox/post';
import { ask } from '@/core/server/ask';
import { AUTH_ACTIONS, getAuthState, getAuthStore } from '@/core/user/authStore';
import { openNotes, typeNotes } from '@/logging/editedNotes';
import { enterValue, openCell } from '@/logging/saveValue';
import { restart } from '@/platform/device/restart';
import { alerts } from '@/platform/windows/dialog';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { type TrainingSession, TrainingTransform } from '@/training/trainingTransform';

jest.mock('@/platform/device/restart', () => ({ restart: jest.fn() }));

const server = fakeServer();
const signIn = (id: number) => {
  // The rectifier reacts to a login only while the main store has no user id, so the previous user
  // has to be gone before the session changes.
  getStore().dispatch({ type: 'RESET_ALL' });
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: { id, session_id: `token of ${id}` } });
};
const signOut = () => getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGOUT });
const rest = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

beforeAll(async () => {
  await AppReady.getInstance().ready();
  // The rectifier calls `init` 150 ms after the app is ready. Waiting 200 ms lets that pass with
  // nobody signed in; otherwise it could load the first test's user a second time.
  await rest(200);
});

afterEach(async () => {
  signOut();
  // The rectifier does not await the reset it starts at sign-out, so the empty user has to be
  // waited for. The server is reset last, so that late calls still meet this test's answers.
  await waitFor(() => expect(getState().user).toEqual({}));
  await rest(20);
  server.reset();
});

test('a login loads the user, with rights, own calendar and flags, and asks once for what belongs to them', async () => {
  server.answer('GET user/mobile', {
    body: { teams: [{ id: 3 }], programs: [], roles: ['COACH'], onesignal_push: true, orgIds: [4] },
  });
  signIn(12);
  // Features are requested after the user has been put into the store, so once they are there the
  // user can be checked without another wait.
  await waitFor(() => expect(getState().features).toEqual({ mobile_streaks_v1: true }));
  expect(getState().user).toMatchObject({
    id: 12,
    username: 'user12',
    isCoach: true,
    isAdmin: false,
    oneSignalPush: true,
    oneToOne: [],
    personalTeam: { id: 900 },
  });
  expect(server.callsOf('GET 1.0/athlete/prefs')).toHaveLength(1);
  expect(server.calls.every(({ token }) => token === 'token of 12')).toBe(true);
});

test('what the server fails to answer never becomes part of the user', async () => {
  server.answer('GET 1.0/user/userInfo', { status: 404 });
  // Without a personal team `install` throws, but only after it has dispatched the user. The name
  // therefore arrives although the load counts as failed.
  server.answer('GET v5/calendars/athletes/12/coachAthleteTeam', { status: 404 });
  signIn(12);
  await waitFor(() => expect(getState().user.username).toBe('user12'));
  expect(getState().user).not.toHaveProperty('status');
  expect(getState().user.personalTeam).toBeUndefined();
});

test('what is changed while the user loads is not undone by the answer from before', async () => {
  signIn(12);
  await waitFor(() => expect(getState().features).not.toEqual({}));
  const answered = Promise.withResolvers<void>();
  server.answer('GET v5/users/12', { after: answered.promise, body: { username: 'sam', use_metric: false } });
  const loading = authRectifier.init();
  // The second call shows that `loadUserRecord` has already taken its snapshot of the stored user.
  // A change made before that would be part of the snapshot, and the server's `false` would win.
  await waitFor(() => expect(server.callsOf('GET v5/users/12')).toHaveLength(2));
  getStore().dispatch({ type: 'user-updated', key: 'use_metric', value: true });
  answered.resolve();
  await loading;
  expect(getState().user).toMatchObject({ username: 'sam', use_metric: true });
});

test('what was chosen and waits to be sent is not undone by the next start', async () => {
  signIn(12);
  await waitFor(() => expect(getState().features).not.toEqual({}));
  server.answer('GET v5/users/12', { body: { username: 'sam', use_metric: false } });
  server.answer('PUT v5/users/12', { isLost: true }, {});
  const call = { path: 'v5/users/12', method: 'PUT', body: { use_metric: true } } as const;
  // The lost PUT stays in the outbox. Its path is that of the user's record, so its body is laid
  // over the server's answer: `false` comes in, `true` stays.
  getStore().dispatch(post('onboarding', 'Unit', call));
  await authRectifier.init();
  expect(getState().user).toMatchObject({ username: 'sam', use_metric: true });
});

test.each([
  ['a passing 401', [{ status: 401 }, {}], true],
  ['401 twice', [{ status: 401 }], false],
  ['a 500', [{ status: 500 }], false],
  ['the 500 of a gateway', [{ status: 500, body: {} }], true],
  ['a 403', [{ status: 403 }], false],
  ['another error', [{ status: 502 }], true],
])('after %s of the membership record', async (_, answers, staysSignedIn) => {
  // An empty entry becomes a good answer with `roles`, which `loadUserRecord` needs to tell
  // coaches and admins.
  server.answer(
    'GET user/mobile',
    ...answers.map((answer) => ('status' in answer ? answer : { body: { roles: [] } })),
  );
  signIn(12);
  // A 401 is asked again after 500 ms, so 700 ms leaves time for the second answer to decide.
  await rest(700);
  expect(getAuthState().session !== null).toBe(staysSignedIn);
});

test('without a connection the session stays, and another attempt loads the user', async () => {
  server.cut();
  signIn(12);
  await rest(50);
  expect(getAuthState().session?.id).toBe(12);
  expect(getState().user).toEqual({});

  server.reset();
  // The automatic retry would come only after 5 seconds, so the test starts the next attempt
  // itself.
  await authRectifier.init();
  expect(getState().user.username).toBe('user12');
});

test.each([
  ['GET v5/parentGuardianConsent/shouldPromptForConsent', { isLost: true }],
  ['GET v5/calendars/athletes/12/coachAthleteTeam', { status: 500 }],
  ['GET v5/users/12/features', { status: 500 }],
])('%s is asked again after a failure', async (call, failure) => {
  server.answer(call, failure, failure, {});
  // Not needed where the account record is there.
  server.answer('GET 1.0/user/userInfo', { isLost: true });
  signIn(12);
  await waitFor(() => expect(server.callsOf(call)).toHaveLength(1));
  // If this attempt fails, the next follows after 10 ms and passes on a delay of 20, instead of 5
  // and then 10 seconds, which would outlast `waitFor`.
  await authRectifier.init(10);
  await waitFor(() => {
    expect(getState().user.personalTeam).toEqual({ id: 900, title: 'Own', logo: null });
    expect(getState().features).toEqual({ mobile_streaks_v1: true });
  });
});

test('an app that is too old asks for the update, and nothing but the update closes it', async () => {
  server.answer('GET v5/users/12', { body: { status: 426, username: 'sam' } });
  signIn(12);
  await waitFor(() => expect(getState().user.username).toBe('sam'));
  await waitFor(() => expect(alerts.current()).toBeDefined());
  const dialog = alerts.current();
  expect(dialog).toMatchObject({
    title: 'Update Required',
    cancelable: false,
    buttons: [{ text: 'Update' }],
  });
  expect(getState().user).not.toHaveProperty('status');
  // `afterEach` closes no dialogs, so this one would still be open in the next tests.
  if (dialog) alerts.remove(dialog.key);
});

test('an account that waits for consent loads no user', async () => {
  server.answer('GET v5/parentGuardianConsent/shouldPromptForConsent', {
    body: { shouldPromptForConsent: true, isNewUser: true },
  });
  signIn(12);
  await rest(50);
  expect(getState().user).toEqual({});
  // The consent check comes before the record is requested, so not even the call goes out.
  expect(server.callsOf('GET v5/users/12')).toEqual([]);
  expect(getAuthState().session?.id).toBe(12);
});

test('whoever signs in while another user still loads gets the own record, at once and for good', async () => {
  const answered = Promise.withResolvers<void>();
  server.answer('GET user/mobile', { after: answered.promise }, {});
  signIn(12);
  await waitFor(() => expect(server.callsOf('GET user/mobile')).toHaveLength(1));
  signIn(13);
  await waitFor(() => expect(getState().user.username).toBe('user13'));
  // The late answer belongs to the session of user 12. The rectifier compares sessions after
  // loading and drops the record.
  answered.resolve();
  await rest(50);
  expect(getState().user).toMatchObject({ id: 13, username: 'user13' });
});

test('a page follows whoever signs in on another one, unless nobody is signed in on it', () => {
  const signInElsewhere = () =>
    dispatchEvent(new StorageEvent('storage', { key: 'session', newValue: '{"id":13}' }));
  // Browsers send storage events only to the other tabs, so the test dispatches one itself. With
  // no session here the rectifier ignores it.
  signInElsewhere();
  expect(restart).not.toHaveBeenCalled();
  signIn(12);
  signInElsewhere();
  expect(restart).toHaveBeenCalledTimes(1);
});

test('what a user had not sent waits for that user, whoever signs in between', async () => {
  const userIs = (username: string) => waitFor(() => expect(getState().user.username).toBe(username));
  const reschedules = () => server.callsOf('PUT v5/savedWorkouts/7/reschedule');

  signIn(12);
  await userIs('user12');
  const moved = { id: 7, dateString: '2026-03-05', rescheduledAndSaved: false, saved: true, blocks: [] };
  getStore().dispatch({
    type: ACTIONS.REPLACE_EXISTING_SESSIONS,
    sessions: { 7: moved as unknown as TrainingSession },
    blocks: {},
    exercises: {},
  });
  // Signing out in the same turn leaves the move of workout 7 unsent.
  signOut();

  signIn(13);
  await userIs('user13');
  // Gives a wrongly sent reschedule time to show up under user 13.
  await rest(100);
  expect(reschedules()).toEqual([]);
  signOut();

  signIn(12);
  await userIs('user12');
  await waitFor(() => expect(reschedules()).toHaveLength(1));
  expect(reschedules()[0].token).toBe('token of 12');
});

test('what is being typed when the server ends the session waits for its user, too', async () => {
  const { dispatch } = getStore();
  signIn(12);
  await waitFor(() => expect(getState().user.username).toBe('user12'));
  const payload = sessionPayload({ id: 100, blocks: [{ id: 10, exercises: [{ id: 11 }] }] });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
  dispatch(openCell({ exerciseId: 11, set: 1, param: 2 }));
  // The keys 9 and 5 make "95" in a cell that is still open, and the notes stay open as well:
  // neither is saved by hand before the session ends.
  for (const key of [9, 5] as const) dispatch(enterValue(key));
  dispatch(openNotes({ blockId: 10 }));
  dispatch(typeNotes('Slow'));

  server.answer('GET v5/somewhere', { status: 403 });
  await ask('v5/somewhere');
  expect(getAuthState().session).toBeNull();
  // `signIn` resets the main store first, so the value and the notes can only come from what was
  // kept for user 12.
  signIn(12);
  await waitFor(() =>
    expect(find(getState().training.exerciseLookup, 11)).toMatchObject({ param_2_data_1: '95' }),
  );
  expect(find(getState().training.blockLookup, 10)?.notes).toBe('Slow');
});
