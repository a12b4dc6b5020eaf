import { IS_IOS } from '@/platform/device/flags';
import type { PushDevice, PushState } from './PushDevice';

type OneSignal = {
  initialize: (appId: string) => void;
  setConsentRequired: (isRequired: boolean) => void;
  Location: { setShared: (isShared: boolean) => void };
  Notifications: {
    requestPermission: (opensSettings: boolean) => Promise<boolean>;
    getPermissionAsync: () => Promise<boolean>;
    addEventListener: ((event: 'click', listener: (opened: { notification: object }) => void) => void) &
      ((
        event: 'foregroundWillDisplay',
        listener: (arriving: { preventDefault: () => void }) => void,
      ) => void) &
      ((event: 'permissionChange', listener: () => void) => void);
    removeEventListener: (event: 'permissionChange', listener: () => void) => void;
  };
  User: {
    addTag: (name: string, value: string) => void;
    pushSubscription: {
      addEventListener: (event: 'change', listener: () => void) => void;
      removeEventListener: (event: 'change', listener: () => void) => void;
      getOptedInAsync: () => Promise<boolean>;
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
  // Whoever has the app open sees the news in it.
  service.Notifications.addEventListener('foregroundWillDisplay', (arriving) => arriving.preventDefault());
  service.Notifications.addEventListener('click', ({ notification }) => onOpen(notification));
}

/** Turns notifications to this device on. Answers nothing if the person does not allow them or the build has no service. */
export async function registerForPush(): Promise<PushDevice | undefined> {
  if (!service) return undefined;
  if (IS_IOS && !(await service.Notifications.requestPermission(false))) return undefined;
  const { pushSubscription } = service.User;
  pushSubscription.optIn();
  const playerId = await findId();
  const token = await pushSubscription.getTokenAsync();
  return { token: token ?? undefined, playerId };
}

/** A new device gets its id from the service some time later. */
async function findId() {
  const { pushSubscription } = (service as OneSignal).User;
  for (;;) {
    const id = await pushSubscription.getIdAsync();
    if (id) return id;
    await new Promise<void>((resolve) => {
      const change = () => {
        pushSubscription.removeEventListener('change', change);
        resolve();
      };
      pushSubscription.addEventListener('change', change);
    });
  }
}

/** Nothing where the build has no push service. */
export async function readPushState(): Promise<PushState | undefined> {
  if (!service) return undefined;
  const [permissionsGranted, isSubscribed] = await Promise.all([
    service.Notifications.getPermissionAsync(),
    service.User.pushSubscription.getOptedInAsync(),
  ]);
  return { permissionsGranted, isSubscribed };
}

/** Calls back when the person, or the service, has changed it; returns how to stop. */
export function onPushStateChange(listener: () => void) {
  service?.Notifications.addEventListener('permissionChange', listener);
  service?.User.pushSubscription.addEventListener('change', listener);
  return () => {
    service?.Notifications.removeEventListener('permissionChange', listener);
    service?.User.pushSubscription.removeEventListener('change', listener);
  };
}

/** Asks for permission, too, where it is needed and can still be given. */
export const subscribeToPush = () => service?.User.pushSubscription.optIn();

/** So that the service can tell coaches from athletes. */
export const tagPushUser = (name: string, value: string) => service?.User.addTag(name, value);

/** No more notifications to this device. */
export function stopPush() {
  service?.User.pushSubscription.optOut();
}
