import { createContext, use, useEffect } from 'react';

/** Turns push notifications to this device on and off. Without a provider above, both do nothing. */
export const PushNotificationContext = createContext({
  registerDevice: () => {},
});

/** Being on the screen registers the device for push notifications. */
export function PushNotificationRegistration() {
  const { registerDevice } = use(PushNotificationContext);
  useEffect(() => registerDevice(), [registerDevice]);
  return null;
}
