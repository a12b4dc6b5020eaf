import { createContext } from 'react';

/** Turns push notifications to this device on and off. Without a provider above, both do nothing. */
export const PushNotificationContext = createContext({
  registerDevice: () => {},
});
