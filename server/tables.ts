/** The rows of schema.sql, for `insert`, `update` and the types of queries. */
export type Flag = 0 | 1;
/**
 * A cell of set data, which can be a number, text or null, so code that calculates with it first
 * has to check which it got.
 */
type Value = number | string | null;

export type UserRow = {
  id: number;
  username: string;
  email: string;
  password_hash: string | null;
  name_first: string;
  name_last: string;
  city: string;
  country: string;
  commitment_description: string;
  date_of_birth: string | null;
  gender_enum: number;
  height_inches: number | null;
  weight_lbs: number | null;
  /**
   * Held as 0 or 1, since SQLite has no boolean type. yearOf turns it into a real boolean before
   * it converts weights.
   */
  use_metric: Flag;
  training_week_starts_on_monday: Flag;
  exclude_from_leaderboards: Flag;
  image: string | null;
  profile_validated: number | null;
  date_created: number;
  disabled_at: number | null;
  is_admin: Flag;
  onesignal_push: Flag;
  auto_update_wm: Flag;
  share_results: Flag;
  isStreaksEnabled: Flag;
  isNutritionEnabled: Flag;
  shareNutritionWithCoach: Flag;
  mobile_app_onboarding_flow_started_at: string | null;
  mobile_profile_update_prompted_at: string | null;
  time_zone: string;
  resetDate: string | null;
  terms_version: number | null;
  terms_agreed_at: number | null;
};

export type TeamRow = {
  id: number;
  /**
   * Rules branch on these numbers: isPublishedForOthers leaves out 4, a person's own calendar, and
   * orgs in yearOf counts just 0 and 5, for team and one-to-one sessions.
   */
  type: 0 | 2 | 4 | 5 | 6;
  title: string;
  logo: string | null;
  /**
   * A team with null here drops out of orgs in yearOf, because the inner join there needs an
   * organisation.
   */
  organisation_id: number | null;
  owner_id: number;
  access_code: string | null;
  code_withdrawn: Flag;
  survey: number | null;
  is_planned_ahead: Flag;
  lengthWeeks: number | null;
  teamDifficulty: string | null;
  description: string | null;
  is_free: Flag;
};

export type LicenseRow = {
  id: number;
  user_id: number;
  team_id: number;
  cycle: number;
  status: number;
  expiresDate: string | null;
  is_bundled: Flag;
  is_implied: Flag;
  joined_on: string;
};

export type PlacementRow = {
  id: number;
  program_id: number;
  team_id: number;
  start_date: string;
  is_removed: Flag;
};

export type ProgramWorkoutRow = {
  id: number;
  workout_id: number;
  /**
   * When this is null, programWorkoutToChange answers not found, so the session can't be changed
   * through a calendar.
   */
  team_id: number | null;
  /**
   * Any value here makes describeProgramWorkouts report the session as a subscription; null means
   * that it was not placed.
   */
  placement_id: number | null;
  date: string;
  published: Flag;
  deleted_from: number | null;
};

export type WorkoutRow = {
  id: number;
  title: string;
  instruction: string;
  /**
   * workoutToChange lets the owner through at once. For anybody else, and when this is null, it
   * looks for a session with this workout and checks its calendar instead.
   */
  owner_id: number | null;
  image: string | null;
};

export type WorkoutSetRow = {
  id: number;
  workout_id: number;
  /**
   * A reserved word in SQL, so queries have to quote it. After renumber it runs 1, 2, 3 within the
   * workout, with ties settled by id: blocks at 2, 2 and 5 become 1, 2 and 3.
   */
  order: number;
  title: string;
  instruction: string;
  type: number;
  /**
   * Null for a block without a circuit. describeWorkouts uses a LEFT JOIN so that such blocks stay
   * in the reply, with a null circuitTitle.
   */
  circuit_id: number | null;
  /**
   * 0 means no leaderboard: isLeaderboard in the reply is derived from this number and not stored.
   */
  leaderboardType: number;
  leaderboardInstruction: string;
  origin_id: number | null;
};

export type WorkoutSetExerciseRow = {
  id: number;
  workout_set_id: number;
  /**
   * Counts anew in each block, so the first exercises of two blocks both have 1.
   */
  order: number;
  exercise_id: number;
  instruction: string;
  setCount: number;
  param1Type: number;
  param2Type: number;
  joined_block: string | null;
};

export type PrescribedValueRow = {
  workout_set_exercise_id: number;
  /**
   * Becomes part of a key in the reply: the row for set 2 fills param1Data2 and param2Data2.
   */
  set: number;
  param1Data: Value;
  param2Data: Value;
};

type SavedWorkoutRow = {
  id: number;
  user_id: number;
  program_workout_id: number;
  completed: Flag;
  rpe: number | null;
  notes: string | null;
  notes_on_feed: Flag;
  timestamp_started: number | null;
  timestamp_completed: number | null;
  date_rescheduled: string | null;
  date_before: string | null;
  moved_along: Flag;
  deleted_from: number | null;
  deleted_by: string | null;
  deleted_at: number | null;
};

/** A row of the view `session`. */
export type SessionRow = SavedWorkoutRow & {
  workout_id: number;
  team_id: number;
  placement_id: number | null;
  program_id: number | null;
  date: string;
  published: Flag;
  /**
   * Text with the year first and padded numbers, so comparing it as text follows the calendar.
   * yearOf depends on this for its bounds, and reads the month from characters 5 and 6, where '03'
   * counts as March.
   */
  day: string;
  survey: number | null;
  is_logged: Flag;
};

export type SavedWorkoutSetRow = {
  id: number;
  saved_workout_id: number;
  workout_set_id: number | null;
  order: number | null;
  completed: Flag;
  notes: string | null;
  test_data_1: number | null;
  rx: Flag;
  deleted_from: number | null;
  deleted_by: string | null;
  deleted_at: number | null;
};

type SavedWorkoutSetExerciseRow = {
  id: number;
  saved_workout_set_id: number;
  workout_set_exercise_id: number | null;
  order: number | null;
  /**
   * Takes precedence over the exercise of the prescription that workout_set_exercise_id points to;
   * queries join the two with coalesce. If both are null, topExercises skips the row.
   */
  exercise_id: number | null;
  param_1_type: number | null;
  param_2_type: number | null;
  completed: Flag;
  notes: string | null;
  replaced_by_id: number | null;
  deleted_from: number | null;
  deleted_by: string | null;
  deleted_at: number | null;
};

export type LoggedValueRow = {
  saved_workout_set_exercise_id: number;
  set: number;
  param_1_data: Value;
  param_2_data: Value;
  /**
   * topExercises takes a value above 0 as proof that the exercise was done, even if it was not
   * ticked off.
   */
  made: 0 | 1 | 2;
};

export type ExerciseRow = {
  id: number;
  userId: number;
  title: string;
  instructions: string | null;
  videoUrl: string | null;
  param1Type: number;
  param2Type: number;
  reference_max_exercise_id: number | null;
  is_supported: Flag;
  is_deleted: Flag;
};

export type CircuitRow = {
  id: number;
  userId: number;
  title: string;
  instructions: string | null;
  leaderboard: number;
  is_supported: Flag;
  is_deleted: Flag;
};

export type CommentRow = {
  id: number;
  stream_id: number;
  user_id: number;
  parent_id: number | null;
  content: string;
  imageUrl: string | null;
  timestamp: number;
  sent_key: string | null;
  saved_workout_id: number | null;
};

export type NotificationRow = {
  id: number;
  user_id: number;
  actor_id: number;
  notificationEventEnum: number;
  timestampCreated: number;
  title: string;
  body: string;
  referenceId: number | null;
  metadata: string;
  timestampViewed: number | null;
  timestampRead: number | null;
  cause: string | null;
};

/** The tables whose rows have an id of their own. */
export type Tables = {
  /**
   * Each key is the name that insert takes, and the insert returns the new id. Tables without an
   * entry, such as organisation_coach, need plain SQL. On a test server, a row whose id is not the
   * last one from the sequence is refused.
   */
  user: UserRow;
  mail: { id: number; user_id: number | null; to: string; subject: string; body: string; sent_at: number };
  push: { id: number; user_id: number; title: string; body: string; sent_at: number };
  feedback: { id: number; user_id: number | null; created_at: number; body: string };
  usage_event: { id: number; user_id: number | null; created_at: number; key: string; value: string };
  organisation: { id: number; name: string; logo: string | null };
  team: TeamRow;
  license: LicenseRow;
  invitation: { id: number; email: string; team_id: number; mailed_at: number };
  placement: PlacementRow;
  program_workout: ProgramWorkoutRow;
  workout: WorkoutRow;
  workout_set: WorkoutSetRow;
  workout_set_exercise: WorkoutSetExerciseRow;
  saved_workout: SavedWorkoutRow;
  saved_workout_set: SavedWorkoutSetRow;
  saved_workout_set_exercise: SavedWorkoutSetExerciseRow;
  exercise: ExerciseRow;
  circuit: CircuitRow;
  stream: { id: number; team_id: number | null; program_workout_id: number | null };
  comment: CommentRow;
  reaction: {
    id: number;
    comment_id: number;
    stream_id: number;
    user_id: number;
    reactionId: number;
    timestamp: number;
  };
  notification: NotificationRow;
};
