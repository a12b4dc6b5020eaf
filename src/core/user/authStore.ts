import { configureStore as createStore } from '@reduxjs/toolkit';
import { AppReady } from '@/core/device/AppReady';
import { keepOnDevice } from '@/core/device/keepOnDevice';
import * as secureStorage from '@/platform/storage/secureStorage';
import type { UserRecord } from './user';

/** What a login answers: the token that every call carries, and whose it is. */
export type SessionRecord = { session_id: string; id: number };

export const AUTH_ACTIONS = { LOGIN: 'login', LOGOUT: 'logout', USER_INFO_RECEIVED: 'userInfo' } as const;

type Action =
  | { type: typeof AUTH_ACTIONS.LOGIN; session: SessionRecord }
  /** Forced by the server, not by the user. */
  | { type: typeof AUTH_ACTIONS.LOGOUT; isForced?: boolean }
  | { type: typeof AUTH_ACTIONS.USER_INFO_RECEIVED; user: UserRecord };

type AuthState = {
  session: SessionRecord | null;
  user: UserRecord | null;
  /** How the last session ended. */
  wasForcedOut: boolean;
};

const signedOut: AuthState = { session: null, user: null, wasForcedOut: false };

function auth(state: AuthState = signedOut, action: Action): AuthState {
  switch (action.type) {
    case AUTH_ACTIONS.LOGIN:
      return { ...state, session: action.session };
    case AUTH_ACTIONS.LOGOUT:
      return { ...signedOut, wasForcedOut: action.isForced ?? false };
    case AUTH_ACTIONS.USER_INFO_RECEIVED:
      return { ...state, user: action.user };
    default:
      return state;
  }
}

const store = createStore({ reducer: auth });

export const getAuthStore = () => store;
export const getAuthState = () => store.getState();

export const signIn = (session: SessionRecord) => void store.dispatch({ type: AUTH_ACTIONS.LOGIN, session });

/**
 * Ends the session on this device. What belongs to the user goes with it, and what was not sent yet waits for their
 * next login. Where to go next is the caller's to say.
 */
export function signOut({ isForced = false } = {}) {
  if (getAuthState().session) for (const farewell of farewells) farewell();
  store.dispatch({ type: AUTH_ACTIONS.LOGOUT, isForced });
}

const farewells = new Set<() => void>();

/** For last calls that need the session. */
export const beforeSignOut = (farewell: () => void) => void farewells.add(farewell);

/** Calls back when another user is signed in than before, or nobody is any more. */
export function onUserChange(listener: (userId: number | undefined) => void) {
  let known = getAuthState().session?.id;
  return store.subscribe(() => {
    const userId = getAuthState().session?.id;
    if (userId === known) return;
    known = userId;
    listener(userId);
  });
}

const SESSION = 'session';

/** Calls back when somebody signs in or out in another open page of the app. */
export const onSessionElsewhere = (listener: (isSignedIn: boolean) => void) =>
  secureStorage.onChangeElsewhere(SESSION, (session) => listener(session !== null));

keepOnDevice(
  secureStorage,
  SESSION,
  store,
  (state) => state.session,
  (session) => store.dispatch({ type: AUTH_ACTIONS.LOGIN, session }),
).then(() => AppReady.getInstance().authLoaded());
