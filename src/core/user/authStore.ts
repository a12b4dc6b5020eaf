import { configureStore as createStore } from '@reduxjs/toolkit';
import { AppReady } from '@/core/device/AppReady';
import { keepOnDevice } from '@/core/device/keepOnDevice';
import * as secureStorage from '@/platform/storage/secureStorage';
import type { UserRecord } from './user';

/** What a login answers: the token that every call carries, and whose it is. */
export type SessionRecord = { session_id: string; id: number };

export const AUTH_ACTIONS = {
  LOGIN: 'login',
  CONSENT_ANSWERED: 'consent-answered',
  INVITATION_ANSWERED: 'invitation-answered',
  LOGOUT: 'logout',
  USER_INFO_RECEIVED: 'userInfo',
} as const;

/** The consent of a parent or guardian, who has to agree to an account of somebody under 16. */
export type Consent =
  /** The server is asked whether it is missing: as long as that takes, nobody is let in. */
  'asked' | 'missing' | 'given';

type Action =
  | { type: typeof AUTH_ACTIONS.LOGIN; session: SessionRecord; consent?: Consent; hasSignedUp?: boolean }
  | { type: typeof AUTH_ACTIONS.CONSENT_ANSWERED; consent: Consent; isNewUser: boolean }
  | { type: typeof AUTH_ACTIONS.INVITATION_ANSWERED; invitation: string | null }
  /** Forced by the server, not by the user. */
  | { type: typeof AUTH_ACTIONS.LOGOUT; isForced?: boolean; isDeleted?: boolean }
  | { type: typeof AUTH_ACTIONS.USER_INFO_RECEIVED; user: UserRecord };

export type AuthState = {
  session: SessionRecord | null;
  user: UserRecord | null;
  consent: Consent;
  /** People whose account is new have less time to bring the consent. */
  isNewUser: boolean;
  /** The account was made just now, on this device. */
  hasSignedUp: boolean;
  /** The access code by which a coach has invited a newcomer, if one has. Undefined until the server has said so. */
  invitation?: string | null;
  /** How the last session ended. */
  wasForcedOut: boolean;
  /** The last session ended because its account was deleted, perhaps on another device. */
  wasDeleted: boolean;
};

const signedOut: AuthState = {
  session: null,
  user: null,
  consent: 'asked',
  isNewUser: false,
  hasSignedUp: false,
  wasForcedOut: false,
  wasDeleted: false,
};

function auth(state: AuthState = signedOut, action: Action): AuthState {
  switch (action.type) {
    case AUTH_ACTIONS.LOGIN:
      return {
        ...state,
        session: action.session,
        consent: action.consent ?? 'asked',
        hasSignedUp: action.hasSignedUp ?? false,
        invitation: undefined,
      };
    case AUTH_ACTIONS.CONSENT_ANSWERED:
      return { ...state, consent: action.consent, isNewUser: action.isNewUser };
    case AUTH_ACTIONS.INVITATION_ANSWERED:
      return { ...state, invitation: action.invitation };
    case AUTH_ACTIONS.LOGOUT:
      return {
        ...signedOut,
        wasForcedOut: action.isForced ?? false,
        wasDeleted: action.isDeleted ?? false,
      };
    case AUTH_ACTIONS.USER_INFO_RECEIVED:
      return { ...state, user: action.user };
    default:
      return state;
  }
}

const store = createStore({ reducer: auth });

export const getAuthStore = () => store;
export const getAuthState = () => store.getState();

export const signIn = (session: SessionRecord, { hasSignedUp = false } = {}) =>
  void store.dispatch({ type: AUTH_ACTIONS.LOGIN, session, hasSignedUp });

/**
 * Ends the session on this device. What belongs to the user goes with it, and what was not sent yet waits for their
 * next login. The root then shows the first screen.
 */
export function signOut({ isForced = false, isDeleted = false } = {}) {
  if (getAuthState().session) for (const farewell of farewells) farewell();
  store.dispatch({ type: AUTH_ACTIONS.LOGOUT, isForced, isDeleted });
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
  // Whoever was signed in has been let in before. Asking the server about the consent again would keep them waiting in a gym
  // without a signal.
  (session) => store.dispatch({ type: AUTH_ACTIONS.LOGIN, session, consent: 'given' }),
).then(() => AppReady.getInstance().authLoaded());
