type OneSignal = { User: { pushSubscription: { optOut: () => void } } };

let service: OneSignal | undefined;
try {
  // Only builds for the stores have this package, and the settings that it needs.
  service = require('react-native-onesignal').OneSignal;
} catch {}

/** No more notifications to this device. */
export function stopPush() {
  service?.User.pushSubscription.optOut();
}
