import { IS_IOS } from '@/platform/device/flags';
import type { PushDevice } from './PushDevice';

type OneSignal = {
  initialize: (appId: string) => void;
  setConsentRequired: (isRequired: boolean) => void;
  Location: { setShared: (isShared: boolean) => void };
  Notifications: {
    requestPermission: (opensSettings: boolean) => Promise<boolean>;
    addEventListener: (event: 'click', listener: (opened: { notification: object }) => void) => void;
  };
  User: {
    pushSubscription: {
      optIn: () => void;
      optOut: () => void;
      getTokenAsync: () => Promise<string | null>;
      getIdAsync: () => Promise<string | null>;
    };
  };
};

const appId = process.env.EXPO_PUBLIC_PUSH_APP_ID;

let service: OneSignal | undefined;
try {
  // Only builds for the stores have this package, and the settings that it needs.
  if (appId) service = require('react-native-onesignal').OneSignal;
} catch {}

/** Starts the service, which calls back with every notification that the person opens. */
export function startPush(onOpen: (notification: object) => void) {
  if (!service || !appId) return;
  service.initialize(appId);
  service.setConsentRequired(false);
  service.Location.setShared(false);
  service.Notifications.addEventListener('click', ({ notification }) => onOpen(notification));
}

/** Turns notifications to this device on. Nothing comes back when the person or the build has none. */
export async function registerForPush(): Promise<PushDevice | undefined> {
  if (!service) return undefined;
  if (IS_IOS && !(await service.Notifications.requestPermission(false))) return undefined;
  const { pushSubscription } = service.User;
  pushSubscription.optIn();
  const [token, playerId] = await Promise.all([
    pushSubscription.getTokenAsync(),
    pushSubscription.getIdAsync(),
  ]);
  return { token: token ?? undefined, playerId: playerId ?? undefined };
}

/** No more notifications to this device. */
export function stopPush() {
  service?.User.pushSubscription.optOut();
}
