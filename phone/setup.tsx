import { join } from 'node:path';
import { device } from './device/device';
import { createHttp } from './device/http';
import { createSQLite } from './device/sqlite';
import { localFile, XMLHttpRequest } from './device/upload';

// React Native's own preset has put its stand-ins down; here are those that have to do something. They stand for the
// native side only: all JavaScript above it is the one that runs on a phone.

// Node has what the phones' engine may lack.
for (const name of ['toSorted', 'toReversed']) Reflect.deleteProperty(Array.prototype, name);
Reflect.deleteProperty(Map, 'groupBy');

// The app's clocks go on until the phone ends it, and none of them may keep the tests from ending.
for (const name of ['setTimeout', 'setInterval'] as const) {
  const start = globalThis[name] as (...values: unknown[]) => NodeJS.Timeout;
  Object.assign(globalThis, {
    [name](...values: unknown[]) {
      const clock = start(...values).unref();
      if (device.isPutAway) clearTimeout(clock);
      else device.clocks.add(clock);
      return clock;
    },
  });
}

// A busy machine takes its time.
jest.doMock('@testing-library/react-native/pure', () => {
  const library = jest.requireActual('@testing-library/react-native/pure');
  library.configure({ asyncUtilTimeout: 120_000 });
  return library;
});

// The phone outlives the app, which is loaded anew at each start.
jest.doMock('./device/device', () => ({ device }));

Object.assign(globalThis, { XMLHttpRequest });
jest.doMock('@/platform/media/localFile', () => ({ localFile }));

// The tests start the app again by themselves.
Object.assign(globalThis.expo, { reloadAppAsync: async () => {} });
Object.assign(globalThis.expo.modules, {
  ExpoSQLite: createSQLite(device.folder),
  ExpoFetchModule: createHttp(() => device.isOnline),
  ExpoNetwork: {
    getNetworkStateAsync: async () => ({ isConnected: device.isOnline }),
    addListener: () => ({ remove() {} }),
  },
  ExpoAudio: device.audio.ExpoAudio,
  ExpoHaptics: {
    impactAsync: async () => void device.vibrations.push('impact'),
    notificationAsync: async () => void device.vibrations.push('notification'),
  },
  ExpoSharing: device.sharing.sheet,
  ExponentImagePicker: device.camera.ImagePicker,
  ExpoImageManipulator: device.camera.ImageManipulator,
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

jest.doMock(fromPackage('react-native/Libraries/Linking/Linking'), () => ({
  __esModule: true,
  default: {
    ...jest.requireActual('@react-native/jest-preset/jest/mocks/Linking').default,
    getInitialURL: async () => device.firstLink,
    openURL: async (url: string) => void device.opened.push(url),
    openSettings: async () => void device.opened.push('settings'),
    canOpenURL: async (url: string) => !url.startsWith('instagram-stories:') || device.sharing.hasStories,
    addEventListener(_event: string, listener: (event: { url: string }) => void) {
      device.linkListeners.add(listener);
      return { remove: () => device.linkListeners.delete(listener) };
    },
  },
}));

// Only builds for the stores have the package.
process.env.EXPO_PUBLIC_PUSH_APP_ID = 'app';
jest.doMock('react-native-onesignal', () => ({ OneSignal: device.push.OneSignal }), { virtual: true });
process.env.EXPO_PUBLIC_STORIES_APP_ID = 'app';
jest.doMock('react-native-share', () => ({ default: device.sharing.Share }), { virtual: true });
// The tests' own renderer has no numbers for its views.
jest.doMock(fromPackage('react-native/Libraries/ReactNative/RendererProxy'), () => ({
  ...jest.requireActual(fromPackage('react-native/Libraries/ReactNative/RendererProxy')),
  findNodeHandle: (view: object | null) => view && 1,
}));
jest.doMock(fromPackage('react-native-view-shot/src/specs/NativeRNViewShot'), () => ({
  __esModule: true,
  default: device.sharing.viewShot,
}));

// The preset draws a window where it stands and forgets who has the focus.
jest.doMock(fromPackage('react-native/Libraries/Modal/Modal'), () =>
  jest.requireActual(fromPackage('react-native/Libraries/Modal/Modal')),
);
const hosts = {
  'react-native/src/private/components/modal/specs/RCTModalHostViewNativeComponent': 'createModal',
  'react-native-screens/lib/commonjs/fabric/ScreenStackNativeComponent': 'createScreenStack',
  'react-native-screens/lib/commonjs/fabric/ModalScreenNativeComponent': 'createModalScreen',
  'react-native-screens/lib/commonjs/fabric/FullWindowOverlayNativeComponent': 'createLayer',
} as const;
for (const [path, create] of Object.entries(hosts)) {
  jest.doMock(fromPackage(path), () => {
    const native = jest.requireActual(fromPackage(path));
    return { __esModule: true, ...native, default: require('./device/windowHosts')[create](native.default) };
  });
}
jest.doMock(fromPackage('react-native/Libraries/Components/TextInput/TextInput'), () => ({
  __esModule: true,
  default: require('./device/TextField').TextField,
}));
jest.doMock(fromPackage('react-native/Libraries/Utilities/dismissKeyboard'), () => ({
  __esModule: true,
  default: () => device.keyboard.field?.blur(),
}));

jest.doMock(fromPackage('react-native-safe-area-context/lib/commonjs/NativeSafeAreaProvider'), () => ({
  NativeSafeAreaProvider: require('./device/SafeArea').SafeArea,
}));

// These modules look for a developer's computer.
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
