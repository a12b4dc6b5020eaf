import { createContext } from 'react';

/** Registers the device for push notifications, once the app is asked to. */
export const PushNotificationContext = createContext({ registerDevice: () => {} });
