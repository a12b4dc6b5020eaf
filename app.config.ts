import type { ExpoConfig } from 'expo/config';

// The same question, whichever package asks it.
const microphonePermission = 'Vantorix records sound with the videos that you take, and at no other time.';

// Links to the app in a browser open the installed one, once this site serves the two files under "/.well-known" that
// name it.
const webHost = process.env.EXPO_PUBLIC_WEB_HOST ?? 'vantorix.example';

const config: ExpoConfig = {
  name: 'Vantorix',
  slug: 'vantorix',
  version: '1.0.0',
  scheme: 'vantorix',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  // Drawn by "scripts/makeIcons.ts".
  icon: './assets/icon/icon.png',
  ios: {
    icon: {
      light: './assets/icon/icon.png',
      dark: './assets/icon/icon-dark.png',
      tinted: './assets/icon/icon-tinted.png',
    },
    bundleIdentifier: process.env.IOS_BUNDLE_ID ?? 'app.vantorix',
    associatedDomains: [`applinks:${webHost}`, `webcredentials:${webHost}`],
    infoPlist: {
      UIBackgroundModes: ['audio'],
      // Or the system doesn't say whether a picture can become a story there.
      LSApplicationQueriesSchemes: ['instagram-stories'],
      // Without it the system ends the app when somebody saves a shared picture.
      NSPhotoLibraryAddUsageDescription: 'Vantorix saves the pictures that you choose to keep.',
    },
  },
  android: {
    adaptiveIcon: {
      foregroundImage: './assets/icon/adaptive-foreground.png',
      monochromeImage: './assets/icon/adaptive-monochrome.png',
      backgroundColor: '#ffffff',
    },
    package: process.env.ANDROID_PACKAGE ?? 'app.vantorix',
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        // What follows the "#" in a link plays no part here. The site's other pages stay in the browser.
        data: [{ scheme: 'https', host: webHost, path: '/' }],
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  // A newer version of the code is looked for and started at every start, if it comes soon enough: never later,
  // when somebody may be logging.
  updates: {
    url: process.env.UPDATES_URL,
    checkAutomatically: 'ON_LOAD',
    fallbackToCacheTimeout: 3000,
  },
  runtimeVersion: { policy: 'appVersion' },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon/favicon.png' },
  plugins: [
    'expo-sqlite',
    'expo-secure-store',
    'expo-font',
    [
      'expo-audio',
      {
        recordAudioAndroid: false,
        // Clips are too short for a player's controls: "modules/timer-service" keeps the timers going.
        enableBackgroundPlayback: false,
        microphonePermission,
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'Vantorix sends the photos and videos that you choose.',
        cameraPermission: 'Vantorix takes photos and videos for your messages and your profile.',
        microphonePermission,
      },
    ],
    // All texts are English: without this, phones in Arabic or Hebrew mirror the first start.
    ['expo-localization', { supportsRTL: false }],
    [
      'expo-splash-screen',
      {
        image: './assets/icon/splash.png',
        imageWidth: 130,
        backgroundColor: '#f7f7f7',
        dark: { image: './assets/icon/splash-dark.png', backgroundColor: '#111111' },
      },
    ],
  ],
  experiments: { reactCompiler: true, baseUrl: '/app', chunking: { mode: 'granular' } },
};

export default config;
