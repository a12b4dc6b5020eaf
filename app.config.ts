import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Vantorix',
  slug: 'vantorix',
  version: '1.0.0',
  scheme: 'vantorix',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  ios: {
    bundleIdentifier: process.env.IOS_BUNDLE_ID ?? 'app.vantorix',
    infoPlist: { UIBackgroundModes: ['audio'] },
  },
  android: {
    package: process.env.ANDROID_PACKAGE ?? 'app.vantorix',
    permissions: ['android.permission.WAKE_LOCK'],
  },
  // A newer version of the code is looked for and started at every start, if it comes soon enough: never later,
  // when somebody may be logging.
  updates: {
    url: process.env.UPDATES_URL,
    checkAutomatically: 'ON_LOAD',
    fallbackToCacheTimeout: 3000,
  },
  runtimeVersion: { policy: 'appVersion' },
  web: { bundler: 'metro', output: 'single' },
  plugins: ['expo-sqlite', 'expo-secure-store', 'expo-font', 'expo-splash-screen'],
  experiments: { reactCompiler: true, baseUrl: '/app' },
};

export default config;
