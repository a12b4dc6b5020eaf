/**
 * Keeps the feature flags as one flat map from server key to value, and gives the reducer and the
 * comparison that update it. The two action types differ in reach: FEATURES_SET swaps the whole
 * map, while FEATURE_SET writes a single key into a copy. FEATURES only names keys and the reducer
 * doesn't check against it, so the map may also hold keys that are not listed. Look flags up by
 * the value in FEATURES, not by the constant's name, as the two can differ:
 * MOBILE_ATHLETE_PROFILE_PROMPTS_V1 stands for "athlete_profile_prompts_v1".
 */
export const ACTIONS = {
  FEATURES_SET: 'features-set',
  FEATURE_SET: 'feature-set',
} as const;

/** The server's key of each feature flag, also of those that this app doesn't ask for. */
export const FEATURES = {
  MOBILE_ADMIN_LOGIN_AS: 'mobile_admin_login_as',
  MOBILE_ADMIN_FORCED_UPDATE_TEST: 'mobile_admin_forced_update_test',
  MOBILE_ADMIN: 'mobile_admin',
  MOBILE_PAST_PERFORMANCES_LIFTS_V1: 'mobile_past_performances_lifts_v1',
  MOBILE_PAST_PERFORMANCES_CIRCUITS_V1: 'mobile_past_performances_circuits_v1',
  MOBILE_ATHLETE_PROFILE_V1: 'mobile_athlete_profile_v1',
  MOBILE_ATHLETE_ONBOARDING_PERSONALIZATION_V1: 'mobile_athlete_onboarding_personalization_v1',
  MOBILE_NOTIFICATION_CENTER_V1: 'mobile_notification_center_v1',
  MOBILE_ADD_REMOVE_SET: 'mobile_add_remove_set',
  MOBILE_LOGGING_VIEW_2019_V1: 'mobile_logging_view_2019_v1',
  MOBILE_LOGGING_VIEW_2019: 'mobile_logging_view_2019',
  MOBILE_SESSION_RESCHEDULE_V1: 'mobile_session_reschedule_v1',
  MOBILE_COACH_LOG_FOR_ATHLETE: 'mobile_coach_log_for_athlete',
  MOBILE_EXERCISE_SWAP_V1: 'mobile_exercise_swap_v1',
  MOBILE_RATE_THIS_APP: 'mobile_rate_this_app',
  MOBILE_ADD_EXERCISE_V2: 'mobile_add_exercise_v2',
  MOBILE_COACH_PROGRAMMING_V1: 'mobile_coach_programming_v1',
  MOBILE_COACH_PROGRAMMING_V3: 'mobile_coach_programming_v3',
  MOBILE_COACH_PUBLISH: 'mobile_coach_publish',
  MOBILE_MESSAGING_V1: 'mobile_messaging_v1',
  MOBILE_MESSAGING_GIF_V1: 'mobile_messaging_gif_v1',
  MOBILE_MESSAGING_REACTIONS_V1: 'mobile_messaging_reactions_v1',
  MOBILE_MESSAGING_VIDEO_V1: 'mobile_messaging_video_v1',
  MOBILE_COACH_HOME_V1: 'mobile_coach_home_v1',
  MOBILE_RESCHEDULE_FUTURE_SESSIONS: 'mobile_reschedule_future_sessions',
  MOBILE_CALCULATOR_V2: 'mobile_calculator_v2',
  MOBILE_EXERCISE_STATS: 'mobile_exercise_stats',
  MOBILE_EXERCISE_HISTORY_V1: 'mobile_exercise_history_v1',
  MOBILE_ATHLETE_COPY_PASTE_SESSION: 'mobile_athlete_copy_paste_session',
  MOBILE_ATHLETE_ADD_PARAMETER_BLACK_TEAM: 'mobile_athlete_add_parameter_black_team',
  MOBILE_ATHLETE_ADD_PARAMETER_GOLD_TEAM: 'mobile_athlete_add_parameter_gold_team',
  MOBILE_COACH_CREATE_EXERCISE_V1: 'mobile_coach_create_exercise_v1',
  MOBILE_ATHLETE_CREATE_EXERCISE_V1: 'mobile_athlete_create_exercise_v1',
  MOBILE_CIRCUIT_NOTES: 'mobile_circuit_notes',
  MOBILE_APP_REVIEW_V1: 'mobile_app_review_v1',
  MOBILE_ATHLETE_PROFILE_PROMPTS_V1: 'athlete_profile_prompts_v1',
  LOGGING_PERSONAL_RECORDS_CELEBRATION_V2: 'logging_personal_records_celebration_v2',
  MOBILE_EXERCISE_HISTORY_EDITABLE_V1: 'mobile_exercise_history_editable_v1',
  TRAINING_WEEK_STARTS_MONDAY: 'training_week_starts_monday',
  LEADERBOARD_FLAGGED_RECORDS: 'leaderboard_flagged_records',
  MOBILE_USER_DELETE_V1: 'mobile_user_delete_v1',
  LIBRARY_MENU_ITEM_V2: 'library_menu_item_v2',
  MOBILE_ONBOARDING_REDUCED_FLOW_GOLD_TEAM: 'mobile_onboarding_reduced_flow_gold_team',
  MOBILE_ONBOARDING_TRADITIONAL_FLOW_BLACK_TEAM: 'mobile_onboarding_traditional_flow_black_team',
  PROGRAMMING_KEYBOARD_V2: 'programming_keyboard_v2',
  NOTIFICATION_SETTINGS_RESET_V1: 'notification_settings_reset_v1',
  YEAR_IN_REVIEW_V5: 'year_in_review_v5',
  COMPLETED_EXERCISE_HISTORY_V1: 'completed_exercise_history_v1',
  EXERCISE_HISTORY_REVEVOV_V2: 'exercise_history_revevov_v2',
  MOBILE_ANDROID_AUDIO_BACKGROUND_SERVICE_V1: 'mobile_android_audio_background_service_v1',
  ESTIMATED_1RM_GRAPH_DATE_FILTER_V1: 'estimated_1rm_graph_date_filter_v1',
  ACTUAL_REP_MAX_GRAPH_V1: 'actual_rep_max_graph_v1',
  MOBILE_ACCOUNT_CREATION_HCAPTCHA: 'mobile_account_creation_hcaptcha',
  MOBILE_APPLE_HEALTH_NUTRITION_V2: 'mobile_apple_health_nutrition_v2',
  MOBILE_STREAKS_V1: 'mobile_streaks_v1',
  MOBILE_REMOVE_REFRESH_CALENDAR_BUTTON_V1: 'mobile_remove_refresh_calendar_button_v1',
  MOBILE_PERSIST_USER_NUTRITION_V1: 'mobile_persist_user_nutrition_v1',
  WEB_COACH_SHOW_NUTRITION_ON_CALENDAR_V1: 'web_coach_show_nutrition_on_calendar_v1',
  PARENTAL_CONSENT_V2: 'parental_consent_v2',
} as const;

/** Server key → on or off; a missing key is off. */
type FeatureFlags = Record<string, unknown>;

/**
 * The type field decides which payload is there, a whole map or one key with its value, and the
 * switch in the reducer relies on that to narrow the action.
 */
type Action =
  | { type: typeof ACTIONS.FEATURES_SET; features: FeatureFlags }
  | { type: typeof ACTIONS.FEATURE_SET; feature: string; value: unknown };

/**
 * Compares by identity, without converting values: against an empty map, { a: false } counts as a
 * change, because undefined is not false. A value that is an object counts as changed whenever it
 * is a new object, even with equal content.
 */
export const didFeaturesChange = (current: FeatureFlags, incoming: FeatureFlags) =>
  Object.keys(incoming).some((key) => incoming[key] !== current[key]);

/**
 * One shared object for the initial state, so that the state keeps its identity until flags
 * arrive. It must never be written to.
 */
const noFlags: FeatureFlags = {};

/**
 * The default applies only while the state is undefined, as on the first call. State is replaced
 * and never changed in place, since readers notice a change by identity.
 */
export function features(state = noFlags, action: Action): FeatureFlags {
  switch (action.type) {
    case ACTIONS.FEATURES_SET:
      // Without a change the map stays the same object, so that no screen is drawn again.
      return didFeaturesChange(state, action.features) ? { ...action.features } : state;
    // Unlike the case above, this makes a new map even when the value is the same as before.
    case ACTIONS.FEATURE_SET:
      // The computed key comes after the spread, so the new value wins over the old one and the
      // other flags stay as they were.
      return { ...state, [action.feature]: action.value };
    default:
      // Actions meant for other reducers also come through here and must give back the same
      // object.
      return state;
  }
}

/**
 * Takes the complete map, not a part of it: when the reducer accepts it, it takes the place of the
 * old one.
 */
export const setFeatures = (flags: FeatureFlags) => ({ type: ACTIONS.FEATURES_SET, features: flags });
