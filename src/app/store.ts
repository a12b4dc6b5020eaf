import { type Action, configureStore, type Middleware, type ThunkDispatch, Tuple } from '@reduxjs/toolkit';
import { AppReady } from '@/core/device/AppReady';
import { createPersistence, REHYDRATE } from '@/core/device/persistence';
import { clearFeedback, FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { resendLater } from '@/core/outbox/resending';
import { PROD_API } from '@/core/server/builtInEnvironments';
import { getRequestState } from '@/core/server/requestStore';
import { beforeSignOut, getAuthState, onUserChange } from '@/core/user/authStore';
import { keepNotes } from '@/logging/editedNotes';
import { keepValue } from '@/logging/saveValue';
import { typedTexts } from '@/planning/writing/typedTexts';
import { onLeave } from '@/platform/storage/onLeave';
import { isOnlyTab } from '@/platform/storage/otherTabs';
import { tidyUp } from '@/training/tidying';
import { outlastsUser, RESET_ALL, rootReducer } from './rootReducer';
import { shareEntries } from './shareEntries';
import { getUnsent, takeInUnsent, type Unsent } from './unsent';

export type RootState = ReturnType<typeof rootReducer>;

/** Any action of any slice. */
export type AppAction = Parameters<typeof rootReducer>[1];

/** What a thunk can do with the device, as its third argument. */
export type Device = {
  /** Resolves once the device has all that the store holds, for what must not be forgotten when the app ends now. */
  writeNow: () => Promise<void>;
};

/** Takes actions, thunks and promises of actions. */
export type AppDispatch = ThunkDispatch<RootState, Device, AppAction> &
  (<Sent extends AppAction>(action: Promise<Sent>) => Promise<Sent>);

/** Runs thunks. What one brings when the next user has signed in is dropped: it was for the one before. */
const thunks: Middleware<object, RootState> =
  ({ dispatch, getState }) =>
  (next) =>
  (action) => {
    if (typeof action !== 'function') return next(action);
    const userId = getAuthState().session?.id;
    const isForAnother = () => {
      const { session } = getAuthState();
      return session !== null && userId !== undefined && userId !== session.id;
    };
    return action(
      (step: unknown) => (typeof step === 'object' && isForAnother() ? step : dispatch(step as Action)),
      getState,
      { writeNow: persistence.writeNow } satisfies Device,
    );
  };

/** Some action creators ask the server first: the store waits for the action that comes of it. */
const promises: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) =>
    action instanceof Promise ? action.then((resolved: Action) => dispatch(resolved)) : next(action);

/**
 * The name under which a user's unsent records are kept. It has the server in it: on another one the same id is somebody
 * else.
 */
function ownerOf(userId: number) {
  const { api } = getRequestState().configuration;
  return api === PROD_API.api ? String(userId) : `${userId} at ${api}`;
}

function unsentIn(state: RootState) {
  const userId = state.user.id ?? lastUserId;
  const records = getUnsent(state);
  return userId && records ? { owner: ownerOf(userId), records } : undefined;
}

/** Sets aside what the server still lacks, before the store forgets its user. */
const unsentFirst: Middleware<object, RootState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if ((action as Action).type === RESET_ALL) {
      const unsent = unsentIn(getState());
      if (unsent) persistence.setAsideUnsent(unsent);
    }
    return next(action);
  };

const store = configureStore({
  reducer: rootReducer,
  // Without the usual development checks: they walk the whole state at every action, and here it holds years.
  middleware: () => new Tuple(thunks, promises, unsentFirst, shareEntries),
});

const first = store.getState();

/** Throws when a stored value is of another kind than the app expects there, such as a record in place of a list. */
function checkKinds(stored: object, known: object) {
  const values = stored as Record<string, unknown>;
  for (const [key, first] of Object.entries(known)) {
    const value = values[key] ?? first;
    const isSameKind = typeof value === typeof first && Array.isArray(value) === Array.isArray(first);
    if (first !== null && !isSameKind) throw new TypeError(`"${key}" has another shape`);
  }
}

/** What a start makes of what was stored. Throws when that has another shape than here. */
function open(stored: Partial<RootState>) {
  checkKinds(stored, first);
  checkKinds(stored.training ?? {}, first.training);
  const restored = rootReducer(first, { type: REHYDRATE, payload: stored });
  return rootReducer(restored, tidyUp(restored, true));
}

/** Takes what stands on an open keypad or in a field into the store, before that is written or set aside. */
function keepTyped() {
  const { dispatch } = getStore();
  dispatch(keepValue());
  dispatch(keepNotes());
  for (const keepText of typedTexts) keepText();
}
onLeave(keepTyped);
// The server may end a session at any moment.
beforeSignOut(keepTyped);

const persistence = createPersistence<RootState>(store, {
  slices: [
    'user',
    'privacyPreferences',
    'leaderboard',
    'device',
    'training',
    'athleteSummaryStats',
    'features',
    'coachContext',
    'hasDismissedNewProgram',
    'activity',
    'unsavedPlans',
    'outbox',
    'halfWritten',
  ],
  maps: [
    // Written entry by entry, so that two tabs of a browser don't overwrite each other's.
    'outbox',
    'halfWritten',
    'training',
    'training/sessionLookup',
    'training/blockLookup',
    'training/exerciseLookup',
    'training/surveyLookup',
  ],
  soon: ['training', 'unsavedPlans', 'outbox', 'halfWritten'],
  tryOn: (stored) => getUnsent(open(stored)),
  getUnsent: () => unsentIn(store.getState()),
  onReadLate(stored) {
    const late = open(stored);
    const state = store.getState();
    // The user has not been loaded yet, as without a signal: they get all that the start would have brought.
    if (!state.user.id && getAuthState().session?.id === late.user.id) {
      store.dispatch({ type: REHYDRATE, payload: stored });
      store.dispatch(tidyUp(store.getState(), false));
      store.dispatch(clearFeedback());
      return;
    }
    // The user is in the app, and everything else was loaded from the server. What was not sent comes back, as after a
    // sign-out, and so does what belongs to the device.
    const unsent = unsentIn(late);
    if (unsent) persistence.setAsideUnsent(unsent);
    const untouched = Object.entries(outlastsUser(late)).filter(
      ([slice]) => state[slice as keyof RootState] === first[slice as keyof RootState],
    );
    store.dispatch({ type: REHYDRATE, payload: Object.fromEntries(untouched) });
    if (state.user.id) bringBackUnsent(state.user.id).then(resendLater);
  },
  onUnreadable: () =>
    store.dispatch(
      setFeedback(
        'Some Data Could Not Be Read',
        'Part of what this device had stored cannot be used. Vantorix works on without it and loads your training again.',
        FEEDBACK_TYPES.ERROR,
      ),
    ),
  onWriteFailed: () =>
    store.dispatch(
      setFeedback(
        'Not Stored on This Device',
        'What you log now is kept only while Vantorix is open. Stay online until it is saved, and free some space.',
        FEEDBACK_TYPES.ERROR,
      ),
    ),
});

/** Whose data the store holds, or held last. */
let lastUserId: number | undefined;

async function start() {
  const payload = await persistence.restore();
  store.dispatch({ type: REHYDRATE, payload });
  persistence.start();
  lastUserId = payload.user?.id || lastUserId;
  makeRoomForAnother();
  store.dispatch(tidyUp(store.getState(), await isOnlyTab));
}
start().finally(() => AppReady.getInstance().dataLoaded());

/** Another user starts with nothing of the one before. */
function makeRoomForAnother(userId = getAuthState().session?.id) {
  if (userId === undefined || userId === lastUserId) return;
  if (lastUserId !== undefined) store.dispatch({ type: RESET_ALL });
  lastUserId = userId;
}
onUserChange(makeRoomForAnother);

/** Forgets the user who signed out, in the app and on the device. */
export async function resetStore() {
  store.dispatch({ type: RESET_ALL });
  await persistence.purge();
}

/** Brings back what the user had not sent at an earlier sign-out, for the next synchronization. */
export const bringBackUnsent = (userId: number) =>
  persistence.takeUnsent<Unsent>(ownerOf(userId), (unsent) => {
    const actions = takeInUnsent(unsent);
    // Tried out first: records of another shape throw here, so that either all of them are taken in or none.
    getUnsent(actions.reduce(rootReducer, store.getState()));
    for (const action of actions) store.dispatch(action);
  });

export const getStore = () => store as Omit<typeof store, 'dispatch'> & { dispatch: AppDispatch };
export const getState = (): RootState => store.getState();
