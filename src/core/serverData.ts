import { configureStore } from '@reduxjs/toolkit';
import { buildCreateApi, coreModule, reactHooksModule, setupListeners } from '@reduxjs/toolkit/query/react';
import { createContext } from 'react';
import {
  createDispatchHook,
  createSelectorHook,
  createStoreHook,
  type ReactReduxContextValue,
} from 'react-redux';
import { ask, type Call } from './ask';
import { onUserChange } from './authStore';
import { getRequestState, getRequestStore } from './requestStore';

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
  ],
  endpoints: () => ({}),
});

/** A store of its own: it is neither kept on the device nor part of what each logged set is compared with. */
export const serverDataStore = configureStore({
  reducer: { serverData: serverData.reducer },
  middleware: (standard) =>
    standard({ serializableCheck: false, immutableCheck: false }).concat(serverData.middleware),
});

type Tag = Parameters<typeof serverData.util.invalidateTags>[0][number];

/** Something changed on the server: screens that show these load them again. */
export const outdate = (...tags: Tag[]) => serverDataStore.dispatch(serverData.util.invalidateTags(tags));

const isServerThere = () => {
  const { connectivity, maintenanceMode } = getRequestState();
  return connectivity !== false && !maintenanceMode;
};

setupListeners(serverDataStore.dispatch, (dispatch, { onOnline, onOffline }) => {
  let wasThere = isServerThere();
  return getRequestStore().subscribe(() => {
    const isThere = isServerThere();
    if (isThere !== wasThere) dispatch(isThere ? onOnline() : onOffline());
    wasThere = isThere;
  });
});

onUserChange(() => void serverDataStore.dispatch(serverData.util.resetApiState()));
