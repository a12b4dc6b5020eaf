type Crashlytics = {
  getCrashlytics: () => object;
  setUserId: (crashlytics: object, userId: string) => Promise<null>;
  setAttributes: (crashlytics: object, attributes: Record<string, string>) => Promise<null>;
};

let firebase: Crashlytics | undefined;
try {
  // Only builds for the stores have this package, and the settings that it needs.
  firebase = require('@react-native-firebase/crashlytics');
} catch {}

/** Later reports are about this person, or about nobody. */
export function setUser(user?: { id: number; email?: string }) {
  firebase?.setUserId(firebase.getCrashlytics(), String(user?.id ?? '')).catch(() => {});
  firebase?.setAttributes(firebase.getCrashlytics(), { email: user?.email ?? '' }).catch(() => {});
}
