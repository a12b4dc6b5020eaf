export const ACTIONS = { RESET_ALL: 'RESET_ALL' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL };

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

export function notifications(state = initial, action: Action): NotificationsState {
  return action.type === ACTIONS.RESET_ALL ? initial : state;
}
