/*
 * Holds the signed-in user's record and the ways to change it. The reducer replaces the record,
 * merges into it or sets single fields, each time in a new object. `updateUserSetting` puts the
 * server before the reducer: it sends one field, and only an accepted value is dispatched as an
 * `UPDATED` action. Either outcome is shown as feedback, except when the session has ended.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { Locale } from '@/core/locale';
import { updateUserSettings } from '@/core/server/api';
import { KEYS } from './accountTexts';

export const ACTIONS = {
  INITIALIZED: 'user-init',
  UPDATED: 'user-updated',
  BULK_UPDATE_PROFILE: 'user-profile-bulk-update',
  LOAD_ATHLETE_SUMMARY_STATS: 'load-athlete-summary-stats',
  UPDATE_ALTIVO_SETTINGS: 'update-altivo-settings',
  UPDATE_ATHLETE_ONBOARDING: 'update-athlete-onboarding',
  UPDATE_HAS_SEEN_TERMS_PROMPT: 'update-has-seen-terms-prompt',
  UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT: 'update-has-seen-apple-health-permissions-prompt',
} as const;

/** The server's numbers for the kinds of memberships. The last is a coach's calendar for one athlete. */
export const MEMBERSHIP_KINDS = { TEAM: 0, PROGRAM: 2, ONE_TO_ONE: 5 } as const;

/** A team or program that the user belongs to, as the account record lists it. */
export type MembershipRecord = {
  id: number;
  /** Of `MEMBERSHIP_KINDS`. */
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
 * Builds one action type per field and joins them into a union, so that the value has to fit its
 * key: `use_metric` goes with a boolean, `city` with a string.
 */
type FieldUpdate = {
  [Key in keyof UserRecord]: { type: typeof ACTIONS.UPDATED; key: Key; value: UserRecord[Key] };
}[keyof UserRecord];

type Action =
  | { type: typeof ACTIONS.INITIALIZED; value: UserState }
  | FieldUpdate
  | { type: typeof ACTIONS.BULK_UPDATE_PROFILE; user: UserState }
  | { type: typeof ACTIONS.UPDATE_ALTIVO_SETTINGS; settings: AltivoSettings }
  | { type: typeof ACTIONS.UPDATE_ATHLETE_ONBOARDING; key: string; value: string }
  | { type: typeof ACTIONS.UPDATE_HAS_SEEN_TERMS_PROMPT; hasSeenTermsPrompt: boolean }
  | {
      type: typeof ACTIONS.UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT;
      hasSeenAppleHealthPermissionsPrompt: boolean;
    };

const nobody: UserState = {};

export function user(state: UserState = nobody, action: Action): UserState {
  switch (action.type) {
    case ACTIONS.INITIALIZED:
      // The old record is dropped entirely: a field that the new value lacks is gone afterwards,
      // so nothing of an earlier user remains.
      return { ...action.value };
    case ACTIONS.UPDATED:
      return { ...state, [action.key]: action.value };
    case ACTIONS.BULK_UPDATE_PROFILE:
      // Merges only the top level. A nested object such as `altivoAccess` is replaced whole if the
      // update contains it, and fields that the update does not name stay.
      return { ...state, ...action.user };
    case ACTIONS.UPDATE_ALTIVO_SETTINGS: {
      // Merges one level deeper, so that changing one switch keeps the others. Spreading undefined
      // adds nothing, so this also works before any settings are loaded.
      const settings = { ...state.altivoAccess?.settings, ...action.settings };
      return { ...state, altivoAccess: { ...state.altivoAccess, settings } };
    }
    case ACTIONS.UPDATE_ATHLETE_ONBOARDING: {
      // Adds the step beside the earlier ones. If the step is already there, its date is
      // overwritten.
      const steps = { ...state.track_athlete_onboarding, [action.key]: action.value };
      return { ...state, track_athlete_onboarding: steps };
    }
    case ACTIONS.UPDATE_HAS_SEEN_TERMS_PROMPT:
      return { ...state, hasSeenTermsPrompt: action.hasSeenTermsPrompt };
    case ACTIONS.UPDATE_HAS_SEEN_APPLE_HEALTH_PERMISSIONS_PROMPT:
      return { ...state, hasSeenAppleHealthPermissionsPrompt: action.hasSeenAppleHealthPermissionsPrompt };
    default:
      // Returns the same object, so that selectors see no change after an action meant for another
      // part of the store.
      return state;
  }
}

/** Whether the user's training weeks start on Monday, not on Sunday. */
export const selectStartsOnMonday = ({ user }: Pick<RootState, 'user'>) =>
  user.training_week_starts_on_monday === true;

/** The picture that everybody sees of the signed-in user. */
export const profilePictureUpdated = (uri: string) => ({
  type: ACTIONS.UPDATED,
  key: 'profileThumb' as const,
  value: uri,
});

export const userInitialized = (value: UserState) => ({ type: ACTIONS.INITIALIZED, value });

/** Saves one field on the server, and tells how it went. Without the server's yes the old value stays. */
export const updateUserSetting =
  <Key extends keyof UserRecord>(key: Key, value: UserRecord[Key]) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    // The record is read at the time of the call, and only the one field is sent as a change.
    // Nothing is shown yet, unlike in `changeSetting`, which shows the new value first and takes
    // it back on failure.
    const { error } = await updateUserSettings(getState().user, { [key]: value });
    // With the session gone there is nobody to tell, so no feedback appears, but the caller still
    // gets the error.
    if (error?.reason === 'signedOut') return error;
    if (error) {
      dispatch(
        setFeedback(
          Locale.translate(KEYS.USER_SETTINGS_SAVE_ERROR_TITLE),
          Locale.translate(KEYS.USER_SETTINGS_SAVE_ERROR_PROMPT),
          FEEDBACK_TYPES.ERROR,
        ),
      );
      // Failures are returned, not thrown. A caller has to look at the result, where undefined
      // means that the value was saved.
      return error;
    }
    // The cast is needed because TypeScript cannot match a generic key to one member of the union.
    // The function's signature already ties the value to the key.
    dispatch({ type: ACTIONS.UPDATED, key, value } as FieldUpdate);
    dispatch(
      setFeedback(
        Locale.translate(KEYS.USER_SETTINGS_SAVE_SUCCESS_TITLE),
        Locale.translate(KEYS.USER_SETTINGS_SAVE_SUCCESS_PROMPT),
        FEEDBACK_TYPES.SUCCESS,
      ),
    );
    return undefined;
  };
