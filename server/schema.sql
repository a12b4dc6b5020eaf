-- One model for all features. Days are texts 'YYYY-MM-DD', moments epoch seconds, flags 0 or 1,
-- weights pounds and heights inches. What can be worked out from these tables is not stored.
--
-- Every column `id` is drawn from one sequence (`insert` in database.ts): the app keeps records of
-- different tables in one list or map.

CREATE TABLE sequence (last INTEGER NOT NULL) STRICT;
INSERT INTO sequence VALUES (1);

------------------------------------------------------------------------------------------- People

CREATE TABLE user (
  id INTEGER PRIMARY KEY,
  username TEXT NOT NULL COLLATE NOCASE UNIQUE,
  email TEXT NOT NULL UNIQUE, -- trimmed and in small letters, like all addresses (`emailOf`)
  password_hash TEXT,
  name_first TEXT NOT NULL DEFAULT '',
  name_last TEXT NOT NULL DEFAULT '',
  city TEXT NOT NULL DEFAULT '',
  country TEXT NOT NULL DEFAULT '',
  commitment_description TEXT NOT NULL DEFAULT '',
  date_of_birth TEXT CHECK (date_of_birth IS date(date_of_birth)),
  gender_enum INTEGER NOT NULL DEFAULT 0 CHECK (gender_enum BETWEEN 0 AND 3), -- not said, male, female, non-binary
  height_inches REAL,
  weight_lbs REAL,
  use_metric INTEGER NOT NULL DEFAULT 0,
  training_week_starts_on_monday INTEGER NOT NULL DEFAULT 0,
  exclude_from_leaderboards INTEGER NOT NULL DEFAULT 0,
  image TEXT, -- a file's name
  profile_validated INTEGER, -- when the person confirmed age and weight for the leaderboards, in milliseconds
  date_created REAL NOT NULL,
  disabled_at REAL,
  is_admin INTEGER NOT NULL DEFAULT 0,
  onesignal_push INTEGER NOT NULL DEFAULT 0,
  auto_update_wm INTEGER NOT NULL DEFAULT 1,
  share_results INTEGER NOT NULL DEFAULT 1,
  isStreaksEnabled INTEGER NOT NULL DEFAULT 1,
  isNutritionEnabled INTEGER NOT NULL DEFAULT 0,
  shareNutritionWithCoach INTEGER NOT NULL DEFAULT 0,
  mobile_app_onboarding_flow_started_at TEXT CHECK (mobile_app_onboarding_flow_started_at IS date(mobile_app_onboarding_flow_started_at)),
  mobile_profile_update_prompted_at TEXT CHECK (mobile_profile_update_prompted_at IS date(mobile_profile_update_prompted_at)),
  time_zone TEXT NOT NULL DEFAULT 'UTC',
  resetDate TEXT CHECK (resetDate IS date(resetDate)), -- when the person answered whether to reset the notification settings
  terms_version INTEGER,
  terms_agreed_at REAL
) STRICT;

-- Owns the shared catalogue. Nobody can log in as it.
INSERT INTO user (id, username, email, name_first, date_created, disabled_at) VALUES (1, 'system', '', 'Vantorix', 0, 0);

CREATE TABLE login (
  token_hash TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  expires_at REAL NOT NULL,
  admin_id INTEGER REFERENCES user ON DELETE SET NULL -- the administrator who became this user; such logins stay here as a log
) STRICT, WITHOUT ROWID;
CREATE INDEX login_user ON login (user_id);
CREATE INDEX login_admin ON login (admin_id);

-- What calls with an `Idempotency-Key` were answered in the last day, for those who lost the answer.
CREATE TABLE answered_call (
  id_hash TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  answer TEXT NOT NULL, -- JSON
  answered_at REAL NOT NULL
) STRICT, WITHOUT ROWID;
CREATE INDEX answered_call_user ON answered_call (user_id);
CREATE INDEX answered_call_time ON answered_call (answered_at);

CREATE TABLE password_reset (
  secret_hash TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  email TEXT NOT NULL, -- where its link was mailed to: worth nothing once the account has another address
  expires_at REAL NOT NULL
) STRICT, WITHOUT ROWID;
CREATE INDEX password_reset_user ON password_reset (user_id);

CREATE TABLE parental_consent (
  user_id INTEGER PRIMARY KEY REFERENCES user ON DELETE CASCADE,
  asked_at REAL NOT NULL, -- when the first mail went to a parent; before that, when the child signed up
  from_terms INTEGER NOT NULL DEFAULT 0, -- asked for by the terms prompt: the account stays open for 24 hours without it
  parentGuardianEmail TEXT,
  granted_at REAL
) STRICT;

-- The links in the mails to `parentGuardianEmail`. The parent may use any of them.
CREATE TABLE consent_link (
  secret_hash TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES parental_consent ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX consent_link_user ON consent_link (user_id);

CREATE TABLE push_token (
  onesignalPlayerId TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX push_token_user ON push_token (user_id);

-- Flags and settings that differ from their defaults (features.ts, notificationSettings.ts).
CREATE TABLE feature (
  key TEXT NOT NULL,
  user_id INTEGER REFERENCES user ON DELETE CASCADE, -- without one: for all
  enabled INTEGER NOT NULL
) STRICT;
CREATE UNIQUE INDEX feature_user ON feature (user_id, key);
CREATE UNIQUE INDEX feature_for_all ON feature (key) WHERE user_id IS NULL;

CREATE TABLE notification_setting (
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  key TEXT NOT NULL,
  enabled INTEGER NOT NULL,
  PRIMARY KEY (user_id, key)
) STRICT, WITHOUT ROWID;

CREATE TABLE nutrition (
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  date TEXT NOT NULL CHECK (date IS date(date)),
  protein REAL NOT NULL,
  totalFat REAL NOT NULL,
  carbohydrates REAL NOT NULL,
  calories REAL NOT NULL,
  PRIMARY KEY (user_id, date)
) STRICT, WITHOUT ROWID;

CREATE TABLE mail (
  id INTEGER PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE, -- whom it is about, not always who receives it
  "to" TEXT NOT NULL,
  subject TEXT NOT NULL,
  body TEXT NOT NULL,
  sent_at REAL NOT NULL
) STRICT;
CREATE INDEX mail_user ON mail (user_id);

-- What phones would show of notifications. Nothing is really sent: the server's page lists it.
CREATE TABLE push (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE, -- who receives it
  title TEXT NOT NULL,
  body TEXT NOT NULL,
  sent_at REAL NOT NULL
) STRICT;
CREATE INDEX push_user ON push (user_id);

-- Who sent which file. Files go with the account.
CREATE TABLE upload (
  file TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX upload_user ON upload (user_id);

CREATE TABLE feedback (
  id INTEGER PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE,
  created_at REAL NOT NULL,
  body TEXT NOT NULL
) STRICT;
CREATE INDEX feedback_user ON feedback (user_id);

CREATE TABLE usage_event (
  id INTEGER PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE,
  created_at REAL NOT NULL,
  key TEXT NOT NULL,
  value TEXT NOT NULL -- JSON
) STRICT;
CREATE INDEX usage_event_user ON usage_event (user_id);

---------------------------------------------------------------------------------------- Calendars

CREATE TABLE organisation (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  logo TEXT
) STRICT;

-- Makes a user a coach.
CREATE TABLE organisation_coach (
  organisation_id INTEGER NOT NULL REFERENCES organisation ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (organisation_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX organisation_coach_user ON organisation_coach (user_id);

-- Every calendar. `type`: 0 team, 2 program, 4 a user's own, 5 one coach (the owner) and one athlete
-- (the member), 6 an athlete invited by its owner (joining makes it 5, or part of the one that the two share already).
CREATE TABLE team (
  id INTEGER PRIMARY KEY,
  type INTEGER NOT NULL CHECK (type IN (0, 2, 4, 5, 6)),
  title TEXT NOT NULL DEFAULT '', -- that of types 4 and 5 is the other person's name
  logo TEXT,
  organisation_id INTEGER REFERENCES organisation ON DELETE CASCADE,
  owner_id INTEGER NOT NULL REFERENCES user, -- no cascade: a team outlives its owner's account
  access_code TEXT COLLATE NOCASE UNIQUE,
  code_withdrawn INTEGER NOT NULL DEFAULT 0,
  survey INTEGER, -- the readiness survey that its sessions open with
  is_planned_ahead INTEGER NOT NULL DEFAULT 0, -- enough was planned at the last hourly check; its coaches are told when that ends
  -- Programs:
  lengthWeeks INTEGER,
  teamDifficulty TEXT,
  description TEXT,
  is_free INTEGER NOT NULL DEFAULT 0,
  CHECK ((organisation_id IS NULL) = (type = 4))
) STRICT;
CREATE INDEX team_organisation ON team (organisation_id);
CREATE INDEX team_owner ON team (owner_id);
CREATE UNIQUE INDEX team_own_calendar ON team (owner_id) WHERE type = 4;

-- Memberships.
CREATE TABLE license (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  team_id INTEGER NOT NULL REFERENCES team ON DELETE CASCADE,
  cycle INTEGER NOT NULL DEFAULT 1 CHECK (cycle BETWEEN 1 AND 5), -- comped, monthly, yearly, single, invoice
  status INTEGER NOT NULL DEFAULT 1 CHECK (status BETWEEN 1 AND 4), -- active, overdue, cancel pending, ended
  expiresDate TEXT CHECK (expiresDate IS date(expiresDate)),
  is_bundled INTEGER NOT NULL DEFAULT 0, -- came in a bundle: the athlete cannot leave it, only the coach can end it
  is_implied INTEGER NOT NULL DEFAULT 0, -- of a one-to-one calendar that a coach has opened without an invitation
  joined_on TEXT NOT NULL CHECK (joined_on IS date(joined_on)),
  UNIQUE (user_id, team_id)
) STRICT;
CREATE INDEX license_team ON license (team_id);

CREATE TABLE invitation (
  id INTEGER PRIMARY KEY,
  email TEXT NOT NULL,
  team_id INTEGER NOT NULL REFERENCES team ON DELETE CASCADE,
  mailed_at REAL NOT NULL DEFAULT 0,
  UNIQUE (email, team_id)
) STRICT;
CREATE INDEX invitation_team ON invitation (team_id);

-- A program on a user's own calendar, or subscribed to by a team.
CREATE TABLE placement (
  id INTEGER PRIMARY KEY,
  program_id INTEGER NOT NULL REFERENCES team ON DELETE CASCADE,
  team_id INTEGER NOT NULL REFERENCES team ON DELETE CASCADE,
  start_date TEXT NOT NULL CHECK (start_date IS date(start_date)),
  is_removed INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX placement_program ON placement (program_id);
CREATE INDEX placement_team ON placement (team_id);

-------------------------------------------------------------------------------------- Programming

-- What a session consists of. With an owner it is a template, with an image a featured session.
CREATE TABLE workout (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL DEFAULT '',
  instruction TEXT NOT NULL DEFAULT '',
  owner_id INTEGER REFERENCES user ON DELETE CASCADE,
  image TEXT
) STRICT;
CREATE INDEX workout_owner ON workout (owner_id);

-- A session that was planned on a calendar (`team_id`), or that a program has brought there (`placement_id`). On a program's
-- own calendar the first day is 2001-01-01.
CREATE TABLE program_workout (
  id INTEGER PRIMARY KEY,
  workout_id INTEGER NOT NULL UNIQUE REFERENCES workout ON DELETE CASCADE,
  team_id INTEGER REFERENCES team ON DELETE CASCADE,
  placement_id INTEGER REFERENCES placement ON DELETE CASCADE,
  date TEXT NOT NULL CHECK (date IS date(date)),
  published INTEGER NOT NULL DEFAULT 0,
  deleted_from INTEGER REFERENCES team ON DELETE CASCADE, -- the calendar that it was deleted from: see rules/deleting.ts
  CHECK ((team_id IS NOT NULL) + (placement_id IS NOT NULL) + (deleted_from IS NOT NULL) = 1)
) STRICT;
CREATE INDEX program_workout_date ON program_workout (date);
CREATE INDEX program_workout_team ON program_workout (team_id, date);
CREATE INDEX program_workout_placement ON program_workout (placement_id, date);
CREATE INDEX program_workout_deleted ON program_workout (deleted_from) WHERE deleted_from IS NOT NULL;

CREATE TRIGGER program_workout_takes_its_workout AFTER DELETE ON program_workout BEGIN
  DELETE FROM workout WHERE id = OLD.workout_id;
END;

-- A block.
CREATE TABLE workout_set (
  id INTEGER PRIMARY KEY,
  workout_id INTEGER NOT NULL REFERENCES workout ON DELETE CASCADE,
  "order" INTEGER NOT NULL,
  title TEXT NOT NULL DEFAULT '',
  instruction TEXT NOT NULL DEFAULT '',
  type INTEGER NOT NULL DEFAULT 0 CHECK (type BETWEEN 0 AND 8), -- its category
  circuit_id INTEGER REFERENCES circuit,
  leaderboardType INTEGER NOT NULL DEFAULT 0,
  leaderboardInstruction TEXT NOT NULL DEFAULT '',
  -- The program's block that this one was copied from. All its copies share a leaderboard. No reference: they do so, too,
  -- when the program's block is deleted.
  origin_id INTEGER
) STRICT;
CREATE INDEX workout_set_workout ON workout_set (workout_id, "order");
CREATE INDEX workout_set_circuit ON workout_set (circuit_id);
CREATE INDEX workout_set_origin ON workout_set (origin_id);

CREATE TABLE workout_set_exercise (
  id INTEGER PRIMARY KEY,
  workout_set_id INTEGER NOT NULL REFERENCES workout_set ON DELETE CASCADE,
  "order" INTEGER NOT NULL,
  exercise_id INTEGER NOT NULL REFERENCES exercise,
  instruction TEXT NOT NULL DEFAULT '',
  setCount INTEGER NOT NULL DEFAULT 0 CHECK (setCount BETWEEN 0 AND 10),
  param1Type INTEGER NOT NULL DEFAULT 0,
  param2Type INTEGER NOT NULL DEFAULT 0,
  joined_block TEXT -- JSON: the block that began with this exercise before it was joined to another; a split brings it back
) STRICT;
CREATE INDEX workout_set_exercise_set ON workout_set_exercise (workout_set_id, "order");
CREATE INDEX workout_set_exercise_exercise ON workout_set_exercise (exercise_id);

-- Values are numbers, or texts such as 'MAX' and '-'.
CREATE TABLE prescribed_value (
  workout_set_exercise_id INTEGER NOT NULL REFERENCES workout_set_exercise ON DELETE CASCADE,
  "set" INTEGER NOT NULL CHECK ("set" BETWEEN 1 AND 10),
  param1Data ANY,
  param2Data ANY,
  PRIMARY KEY (workout_set_exercise_id, "set")
) STRICT, WITHOUT ROWID;

----------------------------------------------------------------------------------------- Training

-- An athlete's session. It, its blocks and its exercises may be deleted while somebody logs in them: then they belong to
-- nothing, but know where they were `deleted_from`, when and on which device. See rules/deleting.ts.
CREATE TABLE saved_workout (
  id INTEGER PRIMARY KEY,
  user_id INTEGER REFERENCES user ON DELETE CASCADE,
  program_workout_id INTEGER NOT NULL REFERENCES program_workout ON DELETE CASCADE,
  completed INTEGER NOT NULL DEFAULT 0,
  rpe REAL CHECK (rpe BETWEEN 0 AND 10),
  notes TEXT,
  notes_on_feed INTEGER NOT NULL DEFAULT 0,
  timestamp_started REAL,
  timestamp_completed REAL,
  date_rescheduled TEXT CHECK (date_rescheduled IS date(date_rescheduled)),
  date_before TEXT CHECK (date_before IS date(date_before)), -- its day before the last reschedule
  moved_along INTEGER NOT NULL DEFAULT 0, -- nobody chose its day: it went along with an earlier session or its whole program
  deleted_from INTEGER REFERENCES user ON DELETE CASCADE,
  deleted_by TEXT,
  deleted_at REAL,
  UNIQUE (user_id, program_workout_id)
) STRICT;
CREATE INDEX saved_workout_program_workout ON saved_workout (program_workout_id);
CREATE INDEX saved_workout_rescheduled ON saved_workout (user_id, date_rescheduled);
CREATE INDEX saved_workout_moved ON saved_workout (date_rescheduled) WHERE date_rescheduled IS NOT NULL;
CREATE INDEX saved_workout_deleted ON saved_workout (deleted_from) WHERE deleted_from IS NOT NULL;

-- A block; without `workout_set_id` one that the athlete added.
CREATE TABLE saved_workout_set (
  id INTEGER PRIMARY KEY,
  saved_workout_id INTEGER REFERENCES saved_workout ON DELETE CASCADE,
  workout_set_id INTEGER REFERENCES workout_set ON DELETE SET NULL,
  "order" INTEGER,
  completed INTEGER NOT NULL DEFAULT 0,
  notes TEXT,
  test_data_1 REAL, -- the score; a weight in pounds, a time in seconds
  rx INTEGER NOT NULL DEFAULT 1, -- done as prescribed, not scaled
  deleted_from INTEGER REFERENCES saved_workout ON DELETE CASCADE,
  deleted_by TEXT,
  deleted_at REAL
) STRICT;
CREATE INDEX saved_workout_set_workout ON saved_workout_set (saved_workout_id);
CREATE INDEX saved_workout_set_prescribed ON saved_workout_set (workout_set_id);
CREATE INDEX saved_workout_set_deleted ON saved_workout_set (deleted_from) WHERE deleted_from IS NOT NULL;

-- Exercise and kinds stay empty, which means "as prescribed", until the first log or swap.
CREATE TABLE saved_workout_set_exercise (
  id INTEGER PRIMARY KEY,
  saved_workout_set_id INTEGER REFERENCES saved_workout_set ON DELETE CASCADE,
  workout_set_exercise_id INTEGER REFERENCES workout_set_exercise ON DELETE SET NULL,
  "order" INTEGER,
  exercise_id INTEGER REFERENCES exercise,
  param_1_type INTEGER,
  param_2_type INTEGER,
  completed INTEGER NOT NULL DEFAULT 0,
  notes TEXT,
  replaced_by_id INTEGER REFERENCES saved_workout_set_exercise ON DELETE SET NULL, -- the exercise that took its place: devices that have yet to hear of it send their sets there
  deleted_from INTEGER REFERENCES saved_workout ON DELETE CASCADE,
  deleted_by TEXT,
  deleted_at REAL
) STRICT;
CREATE INDEX saved_workout_set_exercise_replaced ON saved_workout_set_exercise (replaced_by_id);
CREATE INDEX saved_workout_set_exercise_set ON saved_workout_set_exercise (saved_workout_set_id, exercise_id);
CREATE INDEX saved_workout_set_exercise_prescribed ON saved_workout_set_exercise (workout_set_exercise_id);
CREATE INDEX saved_workout_set_exercise_exercise ON saved_workout_set_exercise (exercise_id);
CREATE INDEX saved_workout_set_exercise_deleted ON saved_workout_set_exercise (deleted_from) WHERE deleted_from IS NOT NULL;

-- What stood in the place of an exercise until it was swapped or deleted: sets of it may still be on their way.
CREATE TABLE former_exercise (
  saved_workout_set_exercise_id INTEGER NOT NULL REFERENCES saved_workout_set_exercise ON DELETE CASCADE,
  exercise_id INTEGER NOT NULL REFERENCES exercise ON DELETE CASCADE,
  PRIMARY KEY (saved_workout_set_exercise_id, exercise_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX former_exercise_exercise ON former_exercise (exercise_id);

CREATE TABLE logged_value (
  saved_workout_set_exercise_id INTEGER NOT NULL REFERENCES saved_workout_set_exercise ON DELETE CASCADE,
  "set" INTEGER NOT NULL CHECK ("set" BETWEEN 1 AND 10),
  param_1_data ANY,
  param_2_data ANY,
  made INTEGER NOT NULL DEFAULT 0 CHECK (made BETWEEN 0 AND 2), -- not logged, made, missed
  PRIMARY KEY (saved_workout_set_exercise_id, "set")
) STRICT, WITHOUT ROWID;

-- When the values of a session, a block or an exercise were entered, and on which device: a save may come long after.
CREATE TABLE entry (
  record_id INTEGER NOT NULL,
  field TEXT NOT NULL, -- as the app names it
  entered_at REAL NOT NULL,
  device TEXT NOT NULL,
  PRIMARY KEY (record_id, field)
) STRICT, WITHOUT ROWID;

CREATE TABLE survey_answer (
  saved_workout_id INTEGER NOT NULL REFERENCES saved_workout ON DELETE CASCADE,
  question INTEGER NOT NULL,
  survey_question_answer_id INTEGER NOT NULL,
  created_date REAL NOT NULL,
  PRIMARY KEY (saved_workout_id, question)
) STRICT, WITHOUT ROWID;

CREATE TABLE working_max (
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  exercise_id INTEGER NOT NULL REFERENCES exercise,
  value REAL NOT NULL,
  PRIMARY KEY (user_id, exercise_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX working_max_exercise ON working_max (exercise_id);

CREATE TABLE result_like (
  saved_workout_set_id INTEGER NOT NULL REFERENCES saved_workout_set ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  PRIMARY KEY (saved_workout_set_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX result_like_user ON result_like (user_id);

------------------------------------------------------------------------------------------ Library

CREATE TABLE exercise (
  id INTEGER PRIMARY KEY,
  userId INTEGER NOT NULL REFERENCES user,
  title TEXT NOT NULL,
  instructions TEXT,
  videoUrl TEXT,
  param1Type INTEGER NOT NULL,
  param2Type INTEGER NOT NULL DEFAULT 0,
  reference_max_exercise_id INTEGER REFERENCES exercise,
  is_supported INTEGER NOT NULL DEFAULT 0, -- has percentiles
  is_deleted INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX exercise_user ON exercise (userId);
CREATE INDEX exercise_reference ON exercise (reference_max_exercise_id);

CREATE TABLE circuit (
  id INTEGER PRIMARY KEY,
  userId INTEGER NOT NULL REFERENCES user,
  title TEXT NOT NULL,
  instructions TEXT,
  leaderboard INTEGER NOT NULL DEFAULT 0,
  is_supported INTEGER NOT NULL DEFAULT 0,
  is_deleted INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX circuit_user ON circuit (userId);

CREATE TABLE circuit_exercise (
  circuit_id INTEGER NOT NULL REFERENCES circuit ON DELETE CASCADE,
  "order" INTEGER NOT NULL,
  exercise_id INTEGER NOT NULL REFERENCES exercise,
  PRIMARY KEY (circuit_id, "order")
) STRICT, WITHOUT ROWID;
CREATE INDEX circuit_exercise_exercise ON circuit_exercise (exercise_id);

----------------------------------------------------------------------------------------- Messages

-- The channel of a team or program, the conversation of a type 5 calendar, or a session's comments.
CREATE TABLE stream (
  id INTEGER PRIMARY KEY,
  team_id INTEGER UNIQUE REFERENCES team ON DELETE CASCADE,
  program_workout_id INTEGER UNIQUE REFERENCES program_workout ON DELETE CASCADE,
  CHECK ((team_id IS NULL) <> (program_workout_id IS NULL))
) STRICT;

CREATE TABLE stream_view (
  stream_id INTEGER NOT NULL REFERENCES stream ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  lastViewed REAL NOT NULL,
  PRIMARY KEY (stream_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX stream_view_user ON stream_view (user_id);

-- With a `saved_workout_id` it holds the notes of that session, as they were last shared.
CREATE TABLE comment (
  id INTEGER PRIMARY KEY,
  stream_id INTEGER NOT NULL REFERENCES stream ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  parent_id INTEGER REFERENCES comment ON DELETE CASCADE,
  content TEXT NOT NULL,
  imageUrl TEXT, -- the name of the uploaded file
  timestamp REAL NOT NULL,
  sent_key TEXT, -- of its author's device, which knows by it which of its messages have arrived
  saved_workout_id INTEGER UNIQUE REFERENCES saved_workout ON DELETE CASCADE
) STRICT;
CREATE INDEX comment_stream ON comment (stream_id, id);
CREATE INDEX comment_user ON comment (user_id);
CREATE INDEX comment_parent ON comment (parent_id);
CREATE INDEX comment_image ON comment (imageUrl) WHERE imageUrl IS NOT NULL;

-- The keys of all messages that have arrived, also of deleted ones: a message that waited for a signal may be sent again
-- weeks later, and must neither stand there twice nor come back after its author has deleted it.
CREATE TABLE sent_comment (
  key_hash TEXT PRIMARY KEY,
  comment_id INTEGER NOT NULL
) STRICT, WITHOUT ROWID;

CREATE TABLE reaction (
  id INTEGER PRIMARY KEY,
  comment_id INTEGER NOT NULL REFERENCES comment ON DELETE CASCADE,
  stream_id INTEGER NOT NULL REFERENCES stream ON DELETE CASCADE, -- of the comment
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  reactionId INTEGER NOT NULL,
  timestamp REAL NOT NULL,
  UNIQUE (comment_id, user_id, reactionId)
) STRICT;
CREATE INDEX reaction_user ON reaction (user_id);
CREATE INDEX reaction_stream ON reaction (stream_id, id);

-- A notification keeps its text as it was sent. What it tells of may be gone, so neither `referenceId` nor the ids in
-- `metadata` are foreign keys.
CREATE TABLE notification (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  actor_id INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
  notificationEventEnum INTEGER NOT NULL,
  timestampCreated REAL NOT NULL,
  title TEXT NOT NULL,
  body TEXT NOT NULL,
  referenceId INTEGER,
  metadata TEXT NOT NULL DEFAULT '{}', -- JSON
  timestampViewed REAL,
  timestampRead REAL,
  cause TEXT, -- what it tells of, such as "comment 901": told of once, and taken back with it
  UNIQUE (user_id, cause)
) STRICT;
CREATE INDEX notification_user ON notification (user_id, id);
CREATE INDEX notification_cause ON notification (cause);
CREATE INDEX notification_actor ON notification (actor_id);

----------------------------------------------------------------------------------- Who may do what

-- A subscription that was stopped runs until its last day is over everywhere on earth.
CREATE VIEW chosen_license AS
  SELECT * FROM license
  WHERE NOT is_implied AND (status < 3 OR (status = 3 AND expiresDate >= date('now', '-12 hours')));

-- With the memberships that no athlete has chosen (`is_implied`): they run for as long as the coach of the calendar coaches
-- the athlete in other ones.
CREATE VIEW running_license AS
  SELECT * FROM chosen_license
  UNION ALL
  SELECT license.* FROM license JOIN team ON team.id = team_id
  WHERE is_implied AND status < 3 AND EXISTS (
    SELECT 1 FROM coached_athlete WHERE coach_id = owner_id AND athlete_id = license.user_id
  );

CREATE VIEW team_coach AS
  SELECT team.id AS team_id, organisation_coach.user_id AS coach_id
  FROM team JOIN organisation_coach USING (organisation_id);

-- Who is whose coach: training in a team or one to one makes it so, following a program does not.
-- Holds a pair as often as they share a calendar: use it with EXISTS, IN or DISTINCT.
CREATE VIEW coached_athlete AS
  SELECT organisation_id, organisation_coach.user_id AS coach_id, chosen_license.user_id AS athlete_id
  FROM chosen_license
  JOIN team ON team.id = team_id AND type IN (0, 5)
  JOIN organisation_coach USING (organisation_id);

-- The two people of each one-to-one calendar. They may talk for as long as one coaches the other in any calendar.
CREATE VIEW conversation AS
  SELECT team.id AS team_id, owner_id AS coach_id, license.user_id AS athlete_id
  FROM team JOIN license ON team_id = team.id AND license.user_id <> owner_id
  WHERE type = 5;

-- The teams and one-to-one athletes whom coaches plan for, and the last day on which anything is planned. An athlete whose
-- calendar a coach has only looked at, without planning anything there, is not among them.
CREATE VIEW programmed_calendar AS
  SELECT team.id AS team_id, athlete.id AS athlete_id,
    iif(type = 0, title, trim(name_first || ' ' || name_last)) AS name,
    iif(type = 0, logo, athlete.image) AS picture,
    (SELECT max(date) FROM (
      SELECT date FROM program_workout WHERE team_id = team.id AND published
      UNION ALL
      SELECT date FROM placement JOIN program_workout ON placement_id = placement.id
      WHERE placement.team_id = team.id AND NOT is_removed AND published
    )) AS last_day
  FROM team
  LEFT JOIN running_license AS license ON type = 5 AND license.team_id = team.id AND user_id <> owner_id
  LEFT JOIN user AS athlete ON athlete.id = user_id
  WHERE type = 0 OR (athlete.id IS NOT NULL AND (NOT is_implied OR EXISTS (
    SELECT 1 FROM program_workout WHERE team_id = team.id AND date >= joined_on
  )));

-------------------------------------------------------------------------------- Athletes' sessions

-- What an athlete is to do: the sessions of the own calendar, of the teams and one-to-one coaching with a
-- running membership, and of the programs placed there.
CREATE VIEW planned_session AS
  WITH calendar (athlete_id, id) AS (
    SELECT owner_id, id FROM team WHERE type = 4
    UNION ALL
    SELECT user_id, team.id FROM running_license JOIN team ON team.id = team_id WHERE type IN (0, 5)
  )
  SELECT athlete_id, program_workout.id AS program_workout_id, date
  FROM calendar JOIN program_workout ON team_id = calendar.id
  WHERE published
  UNION ALL
  SELECT athlete_id, program_workout.id, date
  FROM calendar
  JOIN placement ON placement.team_id = calendar.id AND NOT is_removed
  JOIN program_workout ON placement_id = placement.id
  WHERE published;

-- The calendar that heads a session for its athlete: a program goes by its own name on a person's calendar, and by
-- the team's on that of a team.
CREATE VIEW session_heading AS
  SELECT program_workout.id AS program_workout_id,
    CASE calendar.type WHEN 4 THEN coalesce(program_id, calendar.id) ELSE calendar.id END AS heading_id
  FROM program_workout
  LEFT JOIN placement ON placement.id = placement_id
  JOIN team AS calendar ON calendar.id = coalesce(program_workout.team_id, placement.team_id, deleted_from);

-- The exercises in which something was ticked off, made, missed or noted: athletes keep them when their plan is deleted. For
-- single ones, as there are many: use it with EXISTS.
CREATE VIEW kept_exercise AS
  SELECT * FROM saved_workout_set_exercise AS exercise
  WHERE completed OR notes > '' OR EXISTS (
    SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = exercise.id AND made > 0
  );

-- Sessions with the calendar and the day they stand on. `sort_key` puts those of an athlete in the order in which they were
-- done: of two on one day by their start, one without any time comes last. A session counts as logged from its first made or
-- missed set, ticked-off part or score: its athlete keeps it, whatever becomes of the calendar it came from.
CREATE VIEW session AS
  SELECT
    saved_workout.*,
    workout_id,
    published,
    coalesce(program_workout.team_id, placement.team_id, program_workout.deleted_from) AS team_id,
    placement_id,
    program_id,
    date,
    coalesce(date_rescheduled, date) AS day,
    printf('%s %014.3f %010d', coalesce(date_rescheduled, date),
      coalesce(timestamp_started, timestamp_completed, 9999999999), saved_workout.id) AS sort_key,
    coalesce(
      (SELECT survey FROM team
       WHERE team.id = coalesce(program_workout.team_id, placement.team_id, program_workout.deleted_from)),
      (SELECT survey FROM team WHERE team.id = program_id)
    ) AS survey,
    saved_workout.completed OR EXISTS (
      SELECT 1 FROM saved_workout_set AS block
      WHERE saved_workout_id = saved_workout.id AND (
        block.completed OR test_data_1 > 0 OR EXISTS (
          SELECT 1 FROM saved_workout_set_exercise AS exercise
          WHERE saved_workout_set_id = block.id AND (
            exercise.completed OR EXISTS (
              SELECT 1 FROM logged_value WHERE saved_workout_set_exercise_id = exercise.id AND made > 0
            )
          )
        )
      )
    ) AS is_logged
  FROM saved_workout
  JOIN program_workout ON program_workout.id = program_workout_id
  LEFT JOIN placement ON placement.id = placement_id
  WHERE user_id IS NOT NULL;

-- What stands on athletes' calendars: what is planned for them, and what they have logged.
CREATE VIEW calendar_session AS
  SELECT * FROM session
  WHERE is_logged OR EXISTS (
    SELECT 1 FROM planned_session
    WHERE athlete_id = user_id AND planned_session.program_workout_id = session.program_workout_id
  );

-- Every made set of repetitions with a weight, in either order: what records, estimates and boards are found in. Weights are
-- stored in pounds, but those of kind 19 in kilograms: `pounds` has them converted.
CREATE VIEW logged_lift AS
  SELECT saved_workout_set_exercise_id, "set", exercise_id, user_id, saved_workout_id,
    iif(param_1_type = 3, param_1_data, param_2_data) AS reps,
    iif(param_1_type = 3, param_2_data, param_1_data) / iif(19 IN (param_1_type, param_2_type), 0.45359237, 1) AS pounds
  FROM logged_value
  JOIN saved_workout_set_exercise AS exercise ON exercise.id = saved_workout_set_exercise_id
  JOIN saved_workout_set AS block ON block.id = saved_workout_set_id
  JOIN saved_workout ON saved_workout.id = saved_workout_id
  WHERE made = 1 AND exercise_id IS NOT NULL AND user_id IS NOT NULL
    AND (param_1_type = 3 AND param_2_type IN (1, 2, 9, 19) OR param_2_type = 3 AND param_1_type IN (1, 2, 9, 19))
    AND typeof(param_1_data) IN ('integer', 'real') AND typeof(param_2_data) IN ('integer', 'real')
    AND min(param_1_data, param_2_data) > 0
    AND iif(param_1_type = 3, param_1_data = CAST(param_1_data AS INTEGER), param_2_data = CAST(param_2_data AS INTEGER));

-- The rows of `logged_lift`, kept up to date by the triggers below. A popular exercise has been logged by everybody: the
-- index finds the lifts of one person, or the best of each, without a walk through all their sessions.
CREATE TABLE lift (
  saved_workout_set_exercise_id INTEGER NOT NULL,
  "set" INTEGER NOT NULL,
  exercise_id INTEGER NOT NULL,
  user_id INTEGER NOT NULL,
  saved_workout_id INTEGER NOT NULL,
  reps INTEGER NOT NULL,
  pounds REAL NOT NULL,
  PRIMARY KEY (saved_workout_set_exercise_id, "set"),
  FOREIGN KEY (saved_workout_set_exercise_id, "set") REFERENCES logged_value ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX lift_exercise ON lift (exercise_id, user_id, reps, pounds);

CREATE TRIGGER value_logged AFTER INSERT ON logged_value BEGIN
  INSERT INTO lift SELECT * FROM logged_lift
    WHERE saved_workout_set_exercise_id = new.saved_workout_set_exercise_id AND "set" = new."set";
END;
CREATE TRIGGER value_changed AFTER UPDATE ON logged_value BEGIN
  DELETE FROM lift WHERE saved_workout_set_exercise_id = new.saved_workout_set_exercise_id AND "set" = new."set";
  INSERT INTO lift SELECT * FROM logged_lift
    WHERE saved_workout_set_exercise_id = new.saved_workout_set_exercise_id AND "set" = new."set";
END;
-- A swapped exercise, one whose values are now of another kind, and one that is deleted or comes back.
CREATE TRIGGER exercise_changed
AFTER UPDATE OF exercise_id, param_1_type, param_2_type, saved_workout_set_id ON saved_workout_set_exercise BEGIN
  DELETE FROM lift WHERE saved_workout_set_exercise_id = new.id;
  INSERT INTO lift SELECT * FROM logged_lift WHERE saved_workout_set_exercise_id = new.id;
END;
CREATE TRIGGER block_changed AFTER UPDATE OF saved_workout_id ON saved_workout_set BEGIN
  DELETE FROM lift WHERE saved_workout_set_exercise_id IN (
    SELECT id FROM saved_workout_set_exercise WHERE saved_workout_set_id = new.id
  );
  INSERT INTO lift SELECT * FROM logged_lift WHERE saved_workout_set_exercise_id IN (
    SELECT id FROM saved_workout_set_exercise WHERE saved_workout_set_id = new.id
  );
END;
CREATE TRIGGER session_changed AFTER UPDATE OF user_id ON saved_workout BEGIN
  DELETE FROM lift WHERE saved_workout_set_exercise_id IN (
    SELECT exercise.id FROM saved_workout_set AS block JOIN saved_workout_set_exercise AS exercise ON saved_workout_set_id = block.id
    WHERE saved_workout_id = new.id
  );
  INSERT INTO lift SELECT * FROM logged_lift WHERE saved_workout_id = new.id;
END;
