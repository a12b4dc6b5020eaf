import { join } from 'node:path';
import { createAudio } from './device/audio';
import { device } from './device/device';
import { createHttp } from './device/http';
import { createSQLite } from './device/sqlite';

// React Native's own preset has put its stand-ins down; here are those that have to do something. They stand for the
// native side only: all JavaScript above it is the one that runs on a phone.

// The app's clocks go on until the phone ends it, and none of them may keep the tests from ending.
for (const name of ['setTimeout', 'setInterval'] as const) {
  const start = globalThis[name] as (...values: unknown[]) => NodeJS.Timeout;
  Object.assign(globalThis, {
    [name](...values: unknown[]) {
      const clock = start(...values).unref();
      device.clocks.add(clock);
      return clock;
    },
  });
}

Object.assign(globalThis.expo.modules, {
  ExpoSQLite: createSQLite(device.folder),
  ExpoFetchModule: createHttp(() => device.isOnline),
  ExpoNetwork: {
    getNetworkStateAsync: async () => ({ isConnected: device.isOnline }),
    addListener: () => ({ remove() {} }),
  },
  ExpoAudio: createAudio(({ heard = 0, looping = 0 }) => {
    device.sounds.heard += heard;
    device.sounds.looping += looping;
  }),
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => device.readKeyChain(key),
    setValueWithKeyAsync: async (value: string, key: string) => void device.keyChain.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void device.keyChain.delete(key),
  },
});

const fromPackage = (path: string) => join(__dirname, '../node_modules', path);

jest.doMock(fromPackage('react-native/Libraries/AppState/AppState'), () => ({
  __esModule: true,
  default: device.appState,
}));

jest.doMock(fromPackage('react-native-safe-area-context/lib/commonjs/NativeSafeAreaProvider'), () => ({
  NativeSafeAreaProvider: require('./device/SafeArea').SafeArea,
}));

// They look for a developer's computer.
jest.doMock(fromPackage('expo-sqlite/build/SQLiteDevToolsClient'), () => ({
  registerDatabaseForDevToolsAsync() {},
  unregisterDatabaseForDevToolsAsync() {},
}));
jest.doMock(fromPackage('expo/build/environment/ExpoGo'), () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));

for (const picker of ['DatePicker', 'TimePicker', 'MaterialDatePicker', 'MaterialTimePicker']) {
  jest.doMock(fromPackage(`@react-native-community/datetimepicker/src/specs/NativeModule${picker}`), () => ({
    __esModule: true,
    default: device.datePicker,
  }));
}

jest.doMock(fromPackage('react-native-webview/lib/NativeRNCWebViewModule'), () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier() {} },
}));
