import type { AppDispatch } from '@/app/store';
import { getNotificationSettings, type NotificationSettingEntry } from './api';

export const ACTIONS = {
  NOTIFICATION_SETTINGS_LOADED: 'notification-settings-loaded',
  RESET_ALL: 'RESET_ALL',
} as const;

type Action =
  | { type: typeof ACTIONS.NOTIFICATION_SETTINGS_LOADED; settings: NotificationSettingEntry[] }
  | { type: typeof ACTIONS.RESET_ALL };

export type NotificationSettingsState = { notificationSettingsList: NotificationSettingEntry[] };

const initial: NotificationSettingsState = { notificationSettingsList: [] };

export function notificationSettings(state = initial, action: Action): NotificationSettingsState {
  switch (action.type) {
    case ACTIONS.NOTIFICATION_SETTINGS_LOADED:
      return { notificationSettingsList: action.settings };
    case ACTIONS.RESET_ALL:
      return initial;
    default:
      return state;
  }
}

export const loadNotificationSettings = () => async (dispatch: AppDispatch) => {
  const { data: settings } = await getNotificationSettings();
  if (settings) dispatch({ type: ACTIONS.NOTIFICATION_SETTINGS_LOADED, settings });
};
