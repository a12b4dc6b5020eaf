import type { ExpoConfig } from 'expo/config';
import { withAppDelegate } from 'expo/config-plugins';
import { dependencies } from './package.json';

// The reason that people read when the app asks for the microphone, whichever of two packages asks.
const microphonePermission = 'Vantorix records sound with the videos that you take, and at no other time.';

// Links to the app in a browser open the installed one, once this site serves the two files under "/.well-known" that
// name it.
const webHost = process.env.EXPO_PUBLIC_WEB_HOST ?? 'vantorix.example';

type Plugins = NonNullable<ExpoConfig['plugins']>;

/** The plugins of a package, if it is installed: some come with certain builds only, see "docs/builds.md". */
const forPackage = (name: string, ...plugins: Plugins) => (name in dependencies ? plugins : []);

const hasFirebase = '@react-native-firebase/app' in dependencies;

/** Starts Firebase on iPhones: its own plugin does not find the place for that line in the generated code. */
const startFirebase = (config: ExpoConfig) =>
  withAppDelegate(config, (delegate) => {
    const { modResults: code } = delegate;
    if (!code.contents.includes('FirebaseApp.configure()')) {
      code.contents = code.contents.replace('return super.application(', 'FirebaseApp.configure()\n    $&');
    }
    return delegate;
  });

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
    googleServicesFile: hasFirebase ? './GoogleService-Info.plist' : undefined,
    associatedDomains: [`applinks:${webHost}`, `webcredentials:${webHost}`],
    infoPlist: {
      UIBackgroundModes: ['audio'],
      // Without it iOS doesn't tell whether the app is installed that makes a picture a story.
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
    googleServicesFile: hasFirebase ? './google-services.json' : undefined,
    blockedPermissions: [
      // A package needs the microphone on iPhones, and asks for it on Android, too, where the camera app records by itself.
      'android.permission.RECORD_AUDIO',
      // The generated project asks for it, though only the tools of a development build draw over other apps.
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        // What follows the "#" in a link plays no part here. The site's other pages stay in the browser.
        data: ['/', '/app/'].map((path) => ({ scheme: 'https', host: webHost, path })),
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
    // It has to stand first. Apple's tools turn "development" into "production" for the store.
    ...forPackage('react-native-onesignal', ['onesignal-expo-plugin', { mode: 'development' }]),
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
    ...forPackage(
      '@react-native-firebase/app',
      '@react-native-firebase/app',
      '@react-native-firebase/crashlytics',
      ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
    ),
    // Without it Android doesn't tell whether the app is installed that makes a picture a story.
    ...forPackage('react-native-share', ['react-native-share', { android: ['com.instagram.android'] }]),
    ...forPackage('@kingstinct/react-native-healthkit', [
      '@kingstinct/react-native-healthkit',
      {
        // Without this text the system ends the app when it asks for health data.
        NSHealthShareUsageDescription: 'Vantorix shows what you eat beside your training.',
        NSHealthUpdateUsageDescription: 'Vantorix changes nothing in your health data.',
        background: false,
      },
    ]),
  ],
  experiments: { reactCompiler: true, baseUrl: '/app', chunking: { mode: 'granular' } },
};

export default hasFirebase ? startFirebase(config) : config;
