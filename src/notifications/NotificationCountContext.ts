import { createContext } from 'react';

export const DEFAULT_COUNT_CONTEXT = {
  notificationUnviewedCount: 0,
  messagingNotificationsUnviewedCount: 0,
};

/** What the signed-in user has not seen yet. */
export const NotificationCountContext = createContext(DEFAULT_COUNT_CONTEXT);
