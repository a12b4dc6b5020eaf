import { configureStore as createStore } from '@reduxjs/toolkit';
import { keepOnDevice } from '@/core/device/keepOnDevice';
import { isConnected, onConnectivityChange } from '@/platform/device/connectivity';
import * as storage from '@/platform/storage/storage';
import { type ApiEnvironment, PROD_API } from './builtInEnvironments';

export const ACTIONS = {
  CONNECTED: 'connected',
  DISCONNECTED: 'disconnected',
  SET_CONFIGURATION: 'set-configuration',
  MAINTENANCE_MODE_ON: 'maintenance-mode-on',
  MAINTENANCE_MODE_OFF: 'maintenance-mode-off',
  CLOCKS_COMPARED: 'clocks-compared',
} as const;

type Action =
  | { type: typeof ACTIONS.CONNECTED }
  | { type: typeof ACTIONS.DISCONNECTED }
  | { type: typeof ACTIONS.SET_CONFIGURATION; config: ApiEnvironment }
  | { type: typeof ACTIONS.MAINTENANCE_MODE_ON }
  | { type: typeof ACTIONS.MAINTENANCE_MODE_OFF }
  | { type: typeof ACTIONS.CLOCKS_COMPARED; serverAheadMs: number };

export type RequestState = {
  /** Null until the device has answered for the first time. */
  connectivity: boolean | null;
  /** Counts how often the device has said that it has no connection. */
  outages: number;
  configuration: ApiEnvironment;
  maintenanceMode: boolean;
  /** How far the server's clock is ahead of the device's. */
  serverAheadMs: number;
};

const initial: RequestState = {
  connectivity: null,
  outages: 0,
  configuration: PROD_API,
  maintenanceMode: false,
  serverAheadMs: 0,
};

function requests(state: RequestState = initial, action: Action): RequestState {
  switch (action.type) {
    case ACTIONS.CONNECTED:
      return { ...state, connectivity: true };
    case ACTIONS.DISCONNECTED:
      return { ...state, connectivity: false, outages: state.outages + 1 };
    case ACTIONS.SET_CONFIGURATION:
      return { ...state, configuration: { ...action.config } };
    case ACTIONS.MAINTENANCE_MODE_ON:
      return { ...state, maintenanceMode: true };
    case ACTIONS.MAINTENANCE_MODE_OFF:
      return { ...state, maintenanceMode: false };
    case ACTIONS.CLOCKS_COMPARED:
      return { ...state, serverAheadMs: action.serverAheadMs };
    default:
      return state;
  }
}

const store = createStore({ reducer: requests });

export const getRequestStore = () => store;
export const getRequestState = () => store.getState();

/** As far as the device knows, and while no maintenance is under way. */
function isServerThere() {
  const { connectivity, maintenanceMode } = getRequestState();
  return connectivity !== false && !maintenanceMode;
}

/** Calls back whenever the server comes or goes. */
export function onServerState(listener: (isThere: boolean) => void) {
  let wasThere = isServerThere();
  return store.subscribe(() => {
    const isThere = isServerThere();
    if (isThere === wasThere) return;
    wasThere = isThere;
    listener(isThere);
  });
}

const setConnectivity = (isOnline: boolean) =>
  store.dispatch({ type: isOnline ? ACTIONS.CONNECTED : ACTIONS.DISCONNECTED });

/** Asks the device once whether it is connected. */
export async function manuallyCheckConnection() {
  setConnectivity(await isConnected());
}

onConnectivityChange(setConnectivity);
manuallyCheckConnection();

// The chosen server outlives a log-out: the next login goes to the same one.
keepOnDevice(
  storage,
  'environment',
  store,
  (state) => state.configuration,
  (config) => store.dispatch({ type: ACTIONS.SET_CONFIGURATION, config }),
);
// The clocks' difference is kept, too: an app that starts without a connection has no answer to read the server's clock off.
keepOnDevice(
  storage,
  'clock',
  store,
  (state) => state.serverAheadMs,
  (serverAheadMs) => store.dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs }),
);
