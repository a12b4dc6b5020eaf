type Analytics = {
  getAnalytics: () => object;
  logEvent: (analytics: object, name: string, properties: object) => Promise<void>;
};

let firebase: Analytics | undefined;
try {
  // Only builds for the stores have this package, and the settings that it needs.
  firebase = require('@react-native-firebase/analytics');
} catch {}

export async function logEvent(name: string, properties: object) {
  await firebase?.logEvent(firebase.getAnalytics(), name, properties);
}
