import { createConnection } from './connection';
import type { Random } from './random';
import type { Person } from './server';
import { never, seconds } from './time';

/** Loaded once: they keep nothing of the app's. */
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

/** Several phones may be in use: each call goes by that of its login. */
const connections = new Map<string, ReturnType<typeof createConnection>>();

/** Starts the app on what the device holds. */
export async function openApp(device: Device, random: Random, person: Person, useMetric: boolean) {
  jest.resetModules();
  for (const [name, exported] of loaded) jest.doMock(name, () => exported);
  const connection = createConnection(random);
  connections.set(person.session.session_id, connection);
  global.fetch = ((address: string, options: RequestInit = {}) => {
    const token = new Headers(options.headers).get('Session-Token') ?? '';
    return (connections.get(token) ?? connection).fetch(address, options);
  }) as unknown as typeof fetch;

  const rows = (prefix: string) => [...device].filter(([key]) => key.startsWith(prefix));
  const write = async (changes: ReadonlyMap<string, string | null>) => {
    if (connection.isCut) return never();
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
    removeRows: (prefix: string) => write(new Map(rows(prefix).map(([key]) => [key, null]))),
  };
  jest.doMock('@/platform/storage/storage', () => storage);
  jest.doMock('@/platform/storage/secureStorage', () => storage);
  const leaveListeners: (() => void)[] = [];
  jest.doMock('@/platform/storage/onLeave', () => ({
    onLeave: (listener: () => void) => void leaveListeners.push(listener),
  }));
  jest.doMock('@/platform/device/connectivity', () => ({
    isConnected: async () => true,
    onConnectivityChange: () => {},
  }));
  jest.doMock('@/core/logger', () => ({ console: { log() {}, warn() {}, error() {}, trace() {} } }));

  const app = {
    ...(require('@/app/store') as typeof import('@/app/store')),
    ...(require('@/training/editing') as typeof import('../editing')),
    ...(require('@/training/loading') as typeof import('../loading')),
    ...(require('@/training/unsavedItems') as typeof import('../unsavedItems')),
    ...(require('@/training/coachContext') as typeof import('../coachContext')),
    ...(require('@/calendar/synchronizeTraining') as typeof import('@/calendar/synchronizeTraining')),
    ...(require('@/calendar/sessionMenu/rescheduling') as typeof import('@/calendar/sessionMenu/rescheduling')),
    ...(require('@/calendar/planned/programWorkoutChanges') as typeof import('@/calendar/planned/programWorkoutChanges')),
    ...(require('@/calendar/session/reloadSession') as typeof import('@/calendar/session/reloadSession')),
  };
  require('@/app/resendUnsent');
  const { resendNow } = require('@/core/outbox/resending') as typeof import('@/core/outbox/resending');
  const { AppReady } = require('@/core/device/AppReady') as typeof import('@/core/device/AppReady');
  const { getAuthStore, AUTH_ACTIONS } =
    require('@/core/user/authStore') as typeof import('@/core/user/authStore');
  const { userInitialized } = require('@/core/user/user') as typeof import('@/core/user/user');
  await seconds(0.01);
  await AppReady.getInstance().ready();
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: person.session });

  const { dispatch } = app.getStore();
  dispatch(
    userInitialized({
      id: person.session.id,
      use_metric: useMetric,
      personalTeam: { id: person.personalTeamId },
    }),
  );
  resendNow();
  return {
    ...app,
    connection,
    dispatch,
    /** Another app comes to the front. */
    leave() {
      for (const listener of leaveListeners) listener();
    },
    /** The phone ends it without a word: nothing of it runs on. */
    kill() {
      connection.isCut = true;
      // It sets the clock back to the real time.
      const now = Date.now();
      jest.clearAllTimers();
      jest.setSystemTime(now);
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;
