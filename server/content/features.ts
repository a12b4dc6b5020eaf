import type { FEATURES } from '@/core/features';
import type { Database } from '../database.ts';
import type { UserRow } from '../tables.ts';

type Key = (typeof FEATURES)[keyof typeof FEATURES];

/** The flags of an account, unless `feature` has another value for everybody or for the user. */
const DEFAULTS: Record<Key, boolean> = {
  mobile_admin_login_as: true,
  mobile_admin_forced_update_test: true,
  mobile_admin: false,
  mobile_past_performances_lifts_v1: true,
  mobile_past_performances_circuits_v1: true,
  mobile_athlete_profile_v1: true,
  mobile_athlete_onboarding_personalization_v1: true,
  mobile_notification_center_v1: true,
  mobile_add_remove_set: true,
  mobile_logging_view_2019_v1: true,
  mobile_logging_view_2019: true,
  mobile_session_reschedule_v1: true,
  mobile_coach_log_for_athlete: true,
  mobile_exercise_swap_v1: true,
  mobile_rate_this_app: true,
  mobile_add_exercise_v2: true,
  mobile_coach_programming_v1: true,
  mobile_coach_programming_v3: true,
  mobile_coach_publish: true,
  mobile_messaging_v1: true,
  mobile_messaging_gif_v1: true,
  mobile_messaging_reactions_v1: true,
  mobile_messaging_video_v1: true,
  mobile_coach_home_v1: true,
  mobile_reschedule_future_sessions: true,
  mobile_calculator_v2: true,
  mobile_exercise_stats: true,
  mobile_exercise_history_v1: true,
  mobile_athlete_copy_paste_session: true,
  mobile_athlete_add_parameter_black_team: true,
  mobile_athlete_add_parameter_gold_team: true,
  mobile_coach_create_exercise_v1: true,
  mobile_athlete_create_exercise_v1: true,
  mobile_circuit_notes: true,
  mobile_app_review_v1: true,
  athlete_profile_prompts_v1: true,
  logging_personal_records_celebration_v2: true,
  mobile_exercise_history_editable_v1: true,
  training_week_starts_monday: true,
  leaderboard_flagged_records: true,
  mobile_user_delete_v1: true,
  library_menu_item_v2: true,
  mobile_onboarding_reduced_flow_gold_team: true,
  mobile_onboarding_traditional_flow_black_team: true,
  programming_keyboard_v2: true,
  notification_settings_reset_v1: true,
  year_in_review_v5: true,
  completed_exercise_history_v1: true,
  exercise_history_revevov_v2: true,
  mobile_android_audio_background_service_v1: true,
  estimated_1rm_graph_date_filter_v1: true,
  actual_rep_max_graph_v1: true,
  mobile_account_creation_hcaptcha: false,
  mobile_apple_health_nutrition_v2: true,
  mobile_streaks_v1: true,
  mobile_remove_refresh_calendar_button_v1: false,
  mobile_persist_user_nutrition_v1: true,
  web_coach_show_nutrition_on_calendar_v1: true,
  parental_consent_v2: true,
};

/** Every flag with its value for a user. */
export function featuresOf(db: Database, user: UserRow): Record<Key, boolean> {
  const changed = db.all<{ key: string; enabled: number }>`
    SELECT key, enabled FROM feature WHERE user_id IS NULL OR user_id = ${user.id} ORDER BY user_id NULLS FIRST`;
  return {
    ...DEFAULTS,
    ...Object.fromEntries(changed.map(({ key, enabled }) => [key, Boolean(enabled)])),
    mobile_admin: Boolean(user.is_admin),
  };
}
