/*
 * Keeps the signed-in account in the store: the record itself, the address of its picture and its
 * statistics, each in its own reducer. The reducers share one `Action` type and return their state
 * unchanged for actions they do not handle. Thunks talk to the server first and dispatch what came
 * of it. Some changes are also announced through `Megaphone`, for listeners that do not watch the
 * store.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { KEYS } from './accountTexts';
import { fetchUserStats, type UserStats, updateUserSettings } from './api';
import { assert } from './assert';
import { isGood } from './client';
import { FEEDBACK_TYPES, setFeedback } from './feedback';
import { Locale } from './locale';
import { Megaphone } from './Megaphone';

export const ACTIONS = {
  INITIALIZED: 'user-init',
  UPDATED: 'user-updated',
  BULK_UPDATE_PROFILE: 'user-profile-bulk-update',
  PICTURE_INITIALIZED: 'profile-picture-initialized',
  PICTURE_UPDATED: 'profile-picture-updated',
  LOAD_USER_STATS: 'load-user-stats',
  LOAD_ATHLETE_SUMMARY_STATS: 'load-athlete-summary-stats',
  UPDATE_ALTIVO_SETTINGS: 'update-altivo-settings',
  UPDATE_ATHLETE_ONBOARDING: 'update-athlete-onboarding',
  UPDATE_HAS_SEEN_TERMS_PROMPT: 'update-has-seen-terms-prompt',
  UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT: 'update-has-seen-apple-health-permissions-prompt',
} as const;

/**
 * Names for `Megaphone`, not action types: no reducer here reacts to them.
 */
export const EVENTS = {
  USER_USE_METRIC_CHANGED: 'user-use-metric-changed',
  SET_USER_INFO: 'set-user-info',
  REFRESH_EXERCISES_AND_CIRCUITS_LISTS: 'refresh-exercises-and-circuits-lists',
} as const;

/** A team or program that the user belongs to, as the account record lists it. */
export type MembershipRecord = {
  id: number;
  /** 0 team, 2 program, 5 a coach's calendar for one athlete. */
  type: number;
  title: string;
  orgTitle?: string | null;
  logo?: string | null;
  owner?: boolean;
  isSubscribed?: boolean;
  cycle?: number;
  status?: number;
  expiresDate?: string | null;
  teamId?: number;
  programId?: number;
  lengthWeeks?: number;
};

export type AltivoSettings = {
  isStreaksEnabled?: boolean;
  isNutritionEnabled?: boolean;
  shareNutritionWithCoach?: boolean;
};

/** The signed-in account. Lengths are inches, weights pounds. */
export type UserRecord = {
  id: number;
  username: string;
  email: string;
  name_first: string;
  name_last: string;
  city: string;
  country: string;
  commitment_description: string;
  date_of_birth: string;
  height: { value: number | null };
  weight: { value: number | null };
  gender_enum: number;
  use_metric: boolean;
  training_week_starts_on_monday: boolean;
  exclude_from_leaderboards: boolean;
  profile_validated: number | null;
  image_avatar: { thumb_full_path: string };
  profileThumb: string;
  dateCreated: string;
  isCoach: boolean;
  isAdmin: boolean;
  oneSignalPush: boolean;
  personalTeam: { id: number; title?: string; logo?: string | null };
  teams: MembershipRecord[];
  programs: MembershipRecord[];
  oneToOne: { id: number; title: string; logo?: string | null }[];
  orgIds: number[];
  /** When each step of the onboarding was done, "YYYY-MM-DD". */
  track_athlete_onboarding: Record<string, string | null>;
  altivoAccess: { settings?: AltivoSettings };
  hasSeenTermsPrompt: boolean;
  hasSeenAppleHealthPermissionsPrompt: boolean;
};

/** Empty while nobody is signed in. */
export type UserState = Partial<UserRecord>;

/**
 * One action type per field, joined into a union by the index at the end. This ties the value to
 * its key: with the key `use_metric` only a boolean compiles, whereas two independent unions would
 * also accept a string there.
 */
type FieldUpdate = {
  [Key in keyof UserRecord]: { type: typeof ACTIONS.UPDATED; key: Key; value: UserRecord[Key] };
}[keyof UserRecord];

type Action =
  | { type: typeof ACTIONS.INITIALIZED; value: UserState }
  | FieldUpdate
  | { type: typeof ACTIONS.BULK_UPDATE_PROFILE; user: UserState }
  | { type: typeof ACTIONS.PICTURE_INITIALIZED | typeof ACTIONS.PICTURE_UPDATED; uri: string }
  | { type: typeof ACTIONS.LOAD_USER_STATS; stats: UserStats }
  | { type: typeof ACTIONS.UPDATE_ALTIVO_SETTINGS; settings: AltivoSettings }
  | { type: typeof ACTIONS.UPDATE_ATHLETE_ONBOARDING; key: string; value: string }
  | { type: typeof ACTIONS.UPDATE_HAS_SEEN_TERMS_PROMPT; hasSeenTermsPrompt: boolean }
  | {
      type: typeof ACTIONS.UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT;
      hasSeenAppleHealthPermissionsPrompt: boolean;
    };

const nobody: UserState = {};

/**
 * Holds the account record. The nested objects need care, because a spread copies one level only:
 * `altivoAccess` and the onboarding steps have actions of their own that merge them, while the
 * general updates replace a nested object whole.
 */
export function user(state: UserState = nobody, action: Action): UserState {
  switch (action.type) {
    case ACTIONS.INITIALIZED:
      // Replaces the record instead of merging, so no field of an earlier account survives.
      return { ...action.value };
    case ACTIONS.UPDATED:
      return { ...state, [action.key]: action.value };
    case ACTIONS.BULK_UPDATE_PROFILE:
      // Fields missing from the action keep their value, but a given `height` or `weight` replaces
      // the old object.
      return { ...state, ...action.user };
    case ACTIONS.UPDATE_ALTIVO_SETTINGS: {
      // Merges the settings one by one: with `isStreaksEnabled: true` in the state, an action with
      // `isNutritionEnabled: false` leaves both set. Spreading undefined adds nothing, so this
      // also works before any settings are there.
      const settings = { ...state.altivoAccess?.settings, ...action.settings };
      return { ...state, altivoAccess: { ...state.altivoAccess, settings } };
    }
    case ACTIONS.UPDATE_ATHLETE_ONBOARDING: {
      // Adds or overwrites one step and keeps the others, starting from an empty record if there
      // is none yet.
      const steps = { ...state.track_athlete_onboarding, [action.key]: action.value };
      return { ...state, track_athlete_onboarding: steps };
    }
    case ACTIONS.UPDATE_HAS_SEEN_TERMS_PROMPT:
      return { ...state, hasSeenTermsPrompt: action.hasSeenTermsPrompt };
    case ACTIONS.UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT:
      return { ...state, hasSeenAppleHealthPermissionsPrompt: action.hasSeenAppleHealthPermissionsPrompt };
    default:
      return state;
  }
}

/** Address of the signed-in user's picture. */
export function profileImage(state = '', action: Action): string {
  switch (action.type) {
    case ACTIONS.PICTURE_INITIALIZED:
    case ACTIONS.PICTURE_UPDATED:
      return action.uri;
    default:
      return state;
  }
}

const noStats: UserStats = {};

export function userStats(state: UserStats = noStats, action: Action): UserStats {
  switch (action.type) {
    case ACTIONS.LOAD_USER_STATS:
      // Statistics are replaced whole, so figures absent from the new ones disappear.
      return { ...action.stats };
    default:
      return state;
  }
}

/** Whether the user's training weeks start on Monday, not on Sunday. */
export const selectStartsOnMonday = ({ user }: Pick<RootState, 'user'>) =>
  user.training_week_starts_on_monday === true;

export const profilePictureInitialized = (uri: string) => ({ type: ACTIONS.PICTURE_INITIALIZED, uri });

export const profilePictureUpdated = (uri: string) => ({ type: ACTIONS.PICTURE_UPDATED, uri });

/**
 * Creating this action has a side effect: the event is emitted before the caller can dispatch the
 * action. Listeners should use the value they are handed, since the store may still hold the
 * previous user.
 */
export function userInitialized(value: UserState) {
  Megaphone.getInstance().emit(EVENTS.SET_USER_INFO, value);
  return { type: ACTIONS.INITIALIZED, value };
}

/** Saves one field on the server, tells the user how it went, and keeps the new value in the app. */
export const updateUserSetting =
  <Key extends keyof UserRecord>(key: Key, value: UserRecord[Key]) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    // Sends the user as the store has it now, along with a patch of just the one field, such as `{
    // use_metric: true }`.
    const reply = await updateUserSettings(getState().user, { [key]: value });
    // Without a reply nothing is dispatched: no message appears and the store keeps the old value.
    if (!reply) return;
    const outcome = isGood(reply)
      ? setFeedback(
          Locale.translate(KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE),
          Locale.translate(KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT),
          FEEDBACK_TYPES.SUCCESS,
        )
      : setFeedback(
          Locale.translate(KEYS.USER_SETTINGS_SAVE_ERROR_TITLE),
          Locale.translate(KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT),
          FEEDBACK_TYPES.ERROR,
        );
    dispatch(outcome);
    // The cast is needed because TypeScript cannot match a generic `Key` to one member of the
    // union. The signature above already pairs key and value.
    dispatch({ type: ACTIONS.UPDATED, key, value } as FieldUpdate);
    // Comes after the dispatch, so a listener that reads the store finds the new unit there.
    if (key === 'use_metric') Megaphone.getInstance().emit(EVENTS.USER_USE_METRIC_CHANGED, value);
  };

/**
 * Fetches the statistics of one user and stores them if the reply holds any. Nothing in the action
 * says whose they are, and a later load replaces them.
 */
export const loadUserStats = (userId: number) => async (dispatch: AppDispatch) => {
  const stats = await fetchUserStats(userId);
  // A `status` property marks a reply that carries no statistics. Such a reply, or an empty one,
  // leaves the stored figures alone.
  if (stats && !('status' in stats)) dispatch({ type: ACTIONS.LOAD_USER_STATS, stats });
  // An empty reply passes both assertions, as its status is undefined. So does a status such as
  // 403, which is neither stored nor reported here.
  assert(stats?.status !== 500, `Stats call for user ${userId} failed.`);
  assert(stats?.status !== 404, `Stats call for user ${userId} failed due to an unknown user.`);
};

export const loadLoggedInUserStats = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { id } = getState().user;
  assert(id, 'No logged in user found for stats fetch.');
  // Repeats the check so that no request goes out without an id, even if `assert` returns.
  if (id) await dispatch(loadUserStats(id));
};
