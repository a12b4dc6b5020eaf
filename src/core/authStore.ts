import { configureStore as createStore } from '@reduxjs/toolkit';
import * as secureStorage from '@/platform/secureStorage';
import { AppReady } from './AppReady';
import { keepOnDevice } from './keepOnDevice';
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
