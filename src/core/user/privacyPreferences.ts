/*
 * Keeps the privacy flags and the `leave_me_alone` switch in step with each other. The reducer
 * does this purely in memory: turning a flag on clears the switch, and flipping the switch sets
 * all flags at once. `savePreferences` and `togglePushNotifications` also call the server, and
 * they do so beside the reducer, without waiting for an answer.
 */
import type { AppDispatch } from '@/app/store';
import { clearOneSignalId, savePrivacyPreferences, setOneSignalId } from '@/core/server/api';
import { updateUserSetting } from './user';

/** Bookkeeping of the server's record; every other field is a preference flag. */
export const PROTECTED_PARAMS = ['id', 'user_id', 'auto_update_wm', 'leave_me_alone', 'push_enabled'];

export const ACTIONS = {
  SAVE_USER_PRIVACY_PREFS: 'save-user-privacy-prefs',
  TOGGLE_PRIVACY_PREFERENCE: 'toggle-privacy-pref',
  PRIVACY_PREFERENCES_LOADED: 'privacy-preferences-loaded',
  TOGGLE_LEAVE_ME_ALONE: 'toggle-leave-me-alone',
  TOGGLE_PUSH_NOTIFICATIONS: 'toggle-push-notifications',
} as const;

/** Flags are 1 or 0; `leave_me_alone` turns all of them off. */
export type PrivacyPreferences = Record<string, number | boolean>;

type Action =
  | { type: typeof ACTIONS.SAVE_USER_PRIVACY_PREFS | typeof ACTIONS.TOGGLE_LEAVE_ME_ALONE }
  | { type: typeof ACTIONS.TOGGLE_PRIVACY_PREFERENCE; preferenceKey: string }
  | { type: typeof ACTIONS.PRIVACY_PREFERENCES_LOADED; preferences: PrivacyPreferences }
  | { type: typeof ACTIONS.TOGGLE_PUSH_NOTIFICATIONS; enabled: boolean };

/**
 * Takes 1 and true as on. A missing flag becomes NaN and so counts as off, which means that
 * toggling an unknown key adds it as 1.
 */
const isOn = (value: number | boolean) => Number(value) === 1;

const flagsOf = (preferences: PrivacyPreferences) =>
  Object.keys(preferences).filter((key) => !PROTECTED_PARAMS.includes(key));

/**
 * Goes through `flagsOf`, so that `push_enabled: true` or an `id` of 1 is not mistaken for a
 * preference that is on.
 */
const hasFlagOn = (preferences: PrivacyPreferences) =>
  flagsOf(preferences).some((key) => isOn(preferences[key]));

const initial: PrivacyPreferences = {};

export function privacyPreferences(state = initial, action: Action): PrivacyPreferences {
  switch (action.type) {
    case ACTIONS.TOGGLE_PRIVACY_PREFERENCE: {
      const { preferenceKey } = action;
      const toggled = { ...state, [preferenceKey]: isOn(state[preferenceKey]) ? 0 : 1 };
      // Turning off the last flag leaves the switch as it was: `{ a: 1, leave_me_alone: false }`
      // becomes `{ a: 0, leave_me_alone: false }`. Only loading derives the switch from the
      // absence of flags.
      return hasFlagOn(toggled) ? { ...toggled, leave_me_alone: false } : toggled;
    }
    case ACTIONS.PRIVACY_PREFERENCES_LOADED: {
      const { preferences } = action;
      // Replaces the earlier state instead of merging into it. The switch is always a boolean
      // afterwards: `{ a: 0, b: 0 }` gives true, since no flag is on.
      return {
        ...preferences,
        leave_me_alone: preferences.leave_me_alone === true || !hasFlagOn(preferences),
      };
    }
    case ACTIONS.TOGGLE_LEAVE_ME_ALONE: {
      const toggled = { ...state };
      // A record without the switch does not gain one here. It then reads as undefined below, so
      // all of its flags go to 1.
      if ('leave_me_alone' in state) toggled.leave_me_alone = !state.leave_me_alone;
      for (const key of flagsOf(state)) toggled[key] = toggled.leave_me_alone ? 0 : 1;
      return toggled;
    }
    case ACTIONS.TOGGLE_PUSH_NOTIFICATIONS:
      return { ...state, push_enabled: action.enabled };
    default:
      return state;
  }
}

export const privacyPreferencesLoaded = (preferences: PrivacyPreferences) => ({
  type: ACTIONS.PRIVACY_PREFERENCES_LOADED,
  preferences,
});

/**
 * The request starts when this is called, not when the returned action is dispatched. The reducer
 * has no case for that action, so the state stays the same.
 */
export function savePreferences(preferences: PrivacyPreferences) {
  savePrivacyPreferences(preferences);
  return { type: ACTIONS.SAVE_USER_PRIVACY_PREFS };
}

// No screen has switches for these yet. The preferences are loaded and saved already.
export const toggleLeaveMeAlone = () => ({ type: ACTIONS.TOGGLE_LEAVE_ME_ALONE });

export const togglePrivacyPreference = (preferenceKey: string) => ({
  type: ACTIONS.TOGGLE_PRIVACY_PREFERENCE,
  preferenceKey,
});

/** Turns notifications to this device on or off, here and on the server. */
export const togglePushNotifications =
  (enabled: boolean, { oneSignal }: { oneSignal: { playerId?: string } }) =>
  (dispatch: AppDispatch) => {
    const { playerId = '' } = oneSignal;
    if (enabled) setOneSignalId(playerId);
    else clearOneSignalId(playerId);
    // Not awaited: `push_enabled` changes right away in the next dispatch, while `oneSignalPush`
    // in the user's record changes only once the server has accepted it.
    dispatch(updateUserSetting('oneSignalPush', enabled));
    return dispatch({ type: ACTIONS.TOGGLE_PUSH_NOTIFICATIONS, enabled });
  };
