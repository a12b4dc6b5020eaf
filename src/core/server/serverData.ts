import { configureStore, type Middleware } from '@reduxjs/toolkit';
import { buildCreateApi, coreModule, reactHooksModule, setupListeners } from '@reduxjs/toolkit/query/react';
import { createContext } from 'react';
import {
  createDispatchHook,
  createSelectorHook,
  createStoreHook,
  type ReactReduxContextValue,
} from 'react-redux';
import { onUserChange } from '@/core/user/authStore';
import { onAppStateChange } from '@/platform/device/appState';
import { ask, type Call } from './ask';
import { onServerState } from './requestStore';

/** For the provider at the root of the app. */
export const ServerDataContext = createContext<ReactReduxContextValue | null>(null);

const createApi = buildCreateApi(
  coreModule(),
  reactHooksModule({
    hooks: {
      useDispatch: createDispatchHook(ServerDataContext),
      useSelector: createSelectorHook(ServerDataContext),
      useStore: createStoreHook(ServerDataContext),
    },
  }),
);

/**
 * What screens read from the server and the app itself does not change: a feature adds an endpoint for each call
 * in its `api.ts`. What was loaded before shows at once and is loaded again behind it, also when its tag is
 * outdated and when the server is back. Of a query whose argument changes take `currentData`: `data` may still be
 * that of the last argument.
 */
export const serverData = createApi({
  reducerPath: 'serverData',
  baseQuery: ({ path, ...call }: Call) => ask<unknown>(path, call),
  refetchOnMountOrArgChange: true,
  refetchOnReconnect: true,
  keepUnusedDataFor: 600,
  // By default outdated answers are loaded again only when no other query is under way: on a weak network one can take long.
  invalidationBehavior: 'immediately',
  tagTypes: [
    /** What the server works out of all that was logged: streaks, trends, totals, records, boards. */
    'Figures',
    /** Exercises and circuits. */
    'Library',
    /** What was logged of an exercise or a circuit of the library, by its id there. */
    'Logged',
    'WorkingMaxes',
    /** The boards of a session's blocks. */
    'BlockBoards',
    /** The teams and programs of the user. */
    'Memberships',
    /** The list and its counts. */
    'Notifications',
    'NotificationSettings',
    /** Teams, athletes and invitations of a coach. */
    'Coached',
    /** The conversations, with what happened last in each. */
    'Streams',
    /** What was said last about a session, by its id. */
    'SessionComments',
  ],
  endpoints: () => ({}),
});

/**
 * Keeps answers that are outdated while no screen shows them. They are loaded again when a screen opens, and if there is no
 * signal then, the old answer is better than none. The store would remove them as a part of the action that outdates them;
 * when it removes an answer that nobody has used for long, that is an action by itself, and goes through.
 */
const keepUnshown: Middleware = () => {
  let depth = 0;
  return (next) => (action) => {
    if (depth > 0 && serverData.internalActions.removeQueryResult.match(action)) return action;
    depth += 1;
    try {
      return next(action);
    } finally {
      depth -= 1;
    }
  };
};

/** A store of its own: these answers are not kept on the device, and need not be gone through with each logged set. */
export const serverDataStore = configureStore({
  reducer: { serverData: serverData.reducer },
  middleware: (standard) =>
    standard({ serializableCheck: false, immutableCheck: false }).concat(keepUnshown, serverData.middleware),
});

type Tag = Parameters<typeof serverData.util.invalidateTags>[0][number];

/** Something changed on the server: screens that show these load them again. */
export const outdate = (...tags: Tag[]) => serverDataStore.dispatch(serverData.util.invalidateTags(tags));

// Tells queries whether the server and the app are there. Those that poll rest while the app is away, if they have
// `skipPollingIfUnfocused`.
setupListeners(serverDataStore.dispatch, (dispatch, { onOnline, onOffline, onFocus, onFocusLost }) => {
  const stopServer = onServerState((isThere) => dispatch(isThere ? onOnline() : onOffline()));
  const stopApp = onAppStateChange((state) => dispatch(state === 'active' ? onFocus() : onFocusLost()));
  return () => {
    stopServer();
    stopApp();
  };
});

onUserChange(() => void serverDataStore.dispatch(serverData.util.resetApiState()));
