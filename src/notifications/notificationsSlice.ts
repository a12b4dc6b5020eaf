/**
 * The reducer hands back the state it gets, so undefined state becomes the empty `initial` and no
 * action changes it.
 */
export type NotificationsState = {
  notificationsList: number[];
  messagingNotificationsList: number[];
  notificationsLookup: Record<number, unknown>;
};

const initial: NotificationsState = {
  notificationsList: [],
  messagingNotificationsList: [],
  notificationsLookup: {},
};

export const notifications = (state = initial): NotificationsState => state;
