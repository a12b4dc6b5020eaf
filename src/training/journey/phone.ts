/*
 * Runs the real app inside a Jest test, with a Map in place of the device's storage. `openApp`
 * makes a connection and a `Running` record for one start of the app, and `start` then mocks the
 * platform modules, requires the app's modules anew, logs the person in and returns their
 * functions together with controls for the test. The mocks have to be set before the requires, as
 * a module keeps what it got when it was loaded. What outlives an app is the Map: opening on the
 * same one is a restart or a second tab, opening on a new one is another phone.
 */
import type { AppAction } from '@/app/store';
import { createConnection } from './connection';
import type { Random } from './random';
import type { Person } from './server';
import { type Running, running, seconds } from './time';

/** Loaded once for all apps of a test, as they hold nothing of an app's state. The app's own modules are loaded anew. */
const loaded = [
  'react',
  'react-native',
  'react-native-svg',
  'react-native-safe-area-context',
  '@react-native-picker/picker',
  'react-redux',
  '@reduxjs/toolkit',
  '@react-navigation/native',
  '@react-navigation/bottom-tabs',
  'dayjs',
  '@/platform/device/device',
].map((name) => [name, require(name)] as const);

export type Device = Map<string, string>;

/**
 * `app` tells for whom `hear` has to run, as a message comes from the code of another tab.
 */
type Tab = { app: Running; hear: (message: unknown) => void };
/** Of a browser that has the app open more than once. */
const tabs = new WeakMap<Device, Tab[]>();

/** Starts the app on what the device holds. */
export function openApp(device: Device, random: Random, person: Person, useMetric: boolean) {
  const connection = createConnection(random);
  // The same object goes to `running.run` and to `start`, so what `setClock` and `kill` change in
  // it later counts for work that is already under way.
  const app: Running = {
    clockAheadMs: 0,
    isOver: false,
    // Looks up `connection.fetch` at each call, so a test can still replace it after the start.
    fetch: (address, options) => connection.fetch(String(address), options) as Promise<Response>,
  };
  return running.run(app, () => start(app, connection, device, person, useMetric));
}

async function start(
  own: Running,
  connection: ReturnType<typeof createConnection>,
  device: Device,
  person: Person,
  useMetric: boolean,
) {
  // Without the reset a second app would get the modules of the first, and with them its store.
  // `doMock` is not hoisted as `jest.mock` is: it can use local values, and counts for later
  // requires only.
  jest.resetModules();
  for (const [name, exported] of loaded) jest.doMock(name, () => exported);

  const rows = (prefix: string) => [...device].filter(([key]) => key.startsWith(prefix));
  // Null deletes a key. Nothing is awaited inside, so all changes of one call are in the Map
  // before other code goes on.
  const write = async (changes: ReadonlyMap<string, string | null>) => {
    for (const [key, text] of changes) {
      if (text === null) device.delete(key);
      else device.set(key, text);
    }
  };
  const storage = {
    getItem: async (key: string) => device.get(key) ?? null,
    setItem: (key: string, text: string) => write(new Map([[key, text]])),
    removeItem: (key: string) => write(new Map([[key, null]])),
    readRows: async (prefix: string) => rows(prefix),
    writeRows: write,
    writeRowsAndLeave: write,
    // The rows are listed before the first one is deleted. An empty prefix fits every key.
    removeRows: (prefix: string) => write(new Map(rows(prefix).map(([key]) => [key, null]))),
  };
  jest.doMock('@/platform/storage/storage', () => storage);
  // Both storages are the same Map, so a key used in both would be one entry.
  jest.doMock('@/platform/storage/secureStorage', () => storage);
  const leaveListeners: (() => void)[] = [];
  jest.doMock('@/platform/storage/onLeave', () => ({
    onLeave: (listener: () => void) => void leaveListeners.push(listener),
  }));
  // Apps on one device share this very array, so a tab also reaches those opened after it.
  const open = tabs.get(device) ?? [];
  tabs.set(device, open);
  jest.doMock('@/platform/storage/otherTabs', () => ({
    // The only tab would forget at its start the athletes that a coach has looked at.
    isOnlyTab: Promise.resolve(false),
    onOtherTab: (hear: Tab['hear']) => void open.push({ app: own, hear }),
    // The copy keeps later changes by the sender from the listeners. The timer lets them hear it
    // in a later turn, as messages between real tabs do, and the sender itself is left out.
    tellOtherTabs(message: unknown) {
      const copy = structuredClone(message);
      for (const { app, hear } of open) if (app !== own) running.run(app, () => setTimeout(() => hear(copy)));
    },
  }));
  // The device claims to be connected at all times, so an app learns of bad weather only from its
  // requests.
  jest.doMock('@/platform/device/connectivity', () => ({
    isConnected: async () => true,
    onConnectivityChange: () => {},
  }));
  jest.doMock('@/core/logger', () => ({ console: { log() {}, warn() {}, error() {}, trace() {} } }));

  // All exports land in one object: of two with the same name, the later module's would win.
  const app = {
    ...(require('@/app/store') as typeof import('@/app/store')),
    ...(require('@/training/editing') as typeof import('../editing')),
    ...(require('@/training/loading') as typeof import('../loading')),
    ...(require('@/training/unsavedItems') as typeof import('../unsavedItems')),
    ...(require('@/training/coachContext') as typeof import('../coachContext')),
    ...(require('@/logging/cell') as typeof import('@/logging/cell')),
    ...(require('@/logging/saveValue') as typeof import('@/logging/saveValue')),
    ...(require('@/logging/editedNotes') as typeof import('@/logging/editedNotes')),
    ...(require('@/logging/sets/logSets') as typeof import('@/logging/sets/logSets')),
    ...(require('@/logging/adding/changeExercises') as typeof import('@/logging/adding/changeExercises')),
    ...(require('@/calendar/synchronizeTraining') as typeof import('@/calendar/synchronizeTraining')),
    ...(require('@/calendar/sessionMenu/rescheduling') as typeof import('@/calendar/sessionMenu/rescheduling')),
    ...(require('@/calendar/planned/programWorkoutChanges') as typeof import('@/calendar/planned/programWorkoutChanges')),
    ...(require('@/calendar/session/reloadSession') as typeof import('@/calendar/session/reloadSession')),
  };
  // Nothing is taken from these two modules: they are required for what they do when loaded.
  require('@/app/resendUnsent');
  require('@/app/followUnit');
  const { TrainingRectifier } =
    require('@/app/rectifiers/TrainingRectifier') as typeof import('@/app/rectifiers/TrainingRectifier');
  const { resendNow } = require('@/core/outbox/resending') as typeof import('@/core/outbox/resending');
  const { AppReady } = require('@/core/device/AppReady') as typeof import('@/core/device/AppReady');
  const { getAuthStore, AUTH_ACTIONS } =
    require('@/core/user/authStore') as typeof import('@/core/user/authStore');
  const { userInitialized } = require('@/core/user/user') as typeof import('@/core/user/user');
  await seconds(0.01);
  await AppReady.getInstance().ready();
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: person.session });

  const store = app.getStore();
  // A test calls from outside of any app, so each action is run as this one's. The requests and
  // timers it starts then belong to the right app when several are open.
  const dispatch = ((action: AppAction) =>
    running.run(own, () => store.dispatch(action))) as typeof store.dispatch;
  dispatch(
    userInitialized({
      id: person.session.id,
      use_metric: useMetric,
      personalTeam: { id: person.personalTeamId },
    }),
  );
  new TrainingRectifier();
  resendNow();
  return {
    ...app,
    connection,
    dispatch,
    // Has to stand after `...app`, to replace the `getStore` whose `dispatch` is not bound to this
    // app.
    getStore: () => ({ ...store, dispatch }),
    /** For what the app does outside of its store. */
    run: <Result>(work: () => Result) => running.run(own, work),
    setClock(aheadMs: number) {
      own.clockAheadMs = aheadMs;
    },
    /** Another app comes to the front. */
    leave: () =>
      running.run(own, () => {
        for (const listener of leaveListeners) listener();
      }),
    /** The device ends it without a word: nothing of it runs on. */
    kill() {
      // The Map stays as it is at this moment, and the next `openApp` on it starts from there.
      own.isOver = true;
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;
