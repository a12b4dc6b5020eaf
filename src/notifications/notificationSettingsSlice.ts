/*
 * Keeps the user's notification settings in the store. The thunk fetches them and dispatches one
 * action, with which the reducer replaces the whole list.
 */
import type { AppDispatch } from '@/app/store';
import { getNotificationSettings, type NotificationSettingEntry } from './api';

export const ACTIONS = {
  NOTIFICATION_SETTINGS_LOADED: 'notification-settings-loaded',
} as const;

type Action = { type: typeof ACTIONS.NOTIFICATION_SETTINGS_LOADED; settings: NotificationSettingEntry[] };

export type NotificationSettingsState = { notificationSettingsList: NotificationSettingEntry[] };

/**
 * An empty list stands both for settings not loaded yet and for a server that returned none.
 */
const initial: NotificationSettingsState = { notificationSettingsList: [] };

export function notificationSettings(state = initial, action: Action): NotificationSettingsState {
  switch (action.type) {
    case ACTIONS.NOTIFICATION_SETTINGS_LOADED:
      return { notificationSettingsList: action.settings };
    default:
      return state;
  }
}

export const loadNotificationSettings = () => async (dispatch: AppDispatch) => {
  const { data: settings } = await getNotificationSettings();
  // After a failed request nothing is dispatched, so the settings loaded earlier remain. An empty
  // array is truthy and does replace them.
  if (settings) dispatch({ type: ACTIONS.NOTIFICATION_SETTINGS_LOADED, settings });
};
