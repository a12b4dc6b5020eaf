import { type Answer, ask, askAgain } from '@/core/server/ask';
import type { StreamComment } from '@/messaging/api';
import type { SavedField } from './schemas';
import type { DataKey, MadeKey, SetValue } from './sets';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

type Flag = boolean | 0 | 1;

export type TimeParts = { hours: number | string; minutes: number | string; seconds: number | string };

/** The logged values: those of `param_count` sets are always there, null when nothing was logged. */
type LoggedValues = { [key in DataKey]?: SetValue } & { [key in MadeKey]?: number } & {
  /** The same value as a time in parts. Where the server sends one, it counts in place of the plain value. */
  [key in `${DataKey}_time`]?: TimeParts | null;
};

export type SavedExercisePayload = LoggedValues & {
  id: number;
  exercise_id: number;
  exercise_title: string;
  instruction: string | null;
  notes: string | null;
  completed: Flag;
  has_history: Flag;
  /** What is prescribed, as a text: in pounds, and in kilograms. */
  abr: string;
  abr_kg: string;
  abr_results: string;
  /** 1: there are no sets, the exercise is only ticked off. */
  no_sets: 0 | 1;
  param_count: number;
  param_1_type: number;
  param_2_type: number;
  isMetric?: Flag;
  /** Logged weights that are rounded in the reader's unit, as they were typed in the other. */
  inOtherUnit?: { [key in DataKey]?: number };
  /** The loads that are worked out of a percentage. */
  followsMax?: DataKey[];
  /** One point a line. */
  tips: string | null;
  video_url: string | null;
  reference_max_exercise_id?: number | null;
  version: number;
};

export type SavedBlockPayload = {
  id: number;
  completed: Flag;
  /** The block has a score. */
  is_test: Flag;
  test_instruction?: string | null;
  /** The score: times in seconds; empty or "0.00" when there is none. */
  test_data_1?: SetValue;
  /** 1 as prescribed, 0 scaled. */
  rx?: 0 | 1 | null;
  test_type?: number;
  isMetric?: Flag;
  plain_text: Flag;
  instruction: string | null;
  is_super_set: Flag;
  notes: string | null;
  title: string;
  workout_combo_title: string | null;
  has_history: Flag;
  version: number;
  workoutSetExercises: SavedExercisePayload[];
};

export type AddedBlockPayload = {
  id: number;
  completed: Flag;
  notes: string | null;
  workout_combo_title: string | null;
  version: number;
  workoutSetExercises: SavedExercisePayload[];
};

export type PrescribedExercisePayload = { [key in DataKey]?: SetValue } & {
  id: number;
  title: string;
  exercise_id: number;
  reference_max_exercise_id: number | null;
};

export type PrescribedBlockPayload = {
  id: number;
  /** The circuit's id in the library. */
  workout_combo_id: number | null;
  /** The block's category, 0 to 8. */
  type: number;
  exercises: PrescribedExercisePayload[];
};

/** One athlete's instance of a planned session: what was logged, beside what was prescribed. */
export type ProgramWorkoutPayload = {
  id: number;
  /** The prescribed day. */
  date: string;
  team_id: number;
  team_org_id: number | null;
  group_team_subscription_id: number | null;
  personal_cal: Flag;
  team_title: string | null;
  team_logo: string | null;
  coach_logo: string | null;
  program_title: string | null;
  workout_title: string | null;
  feed_item_id: number | null;
  athleteFullName: string;
  athleteIsNew: boolean;
  /** False while the coach works on it again. */
  published?: Flag;
  /** False for whoever is neither in its team nor coaches it. */
  mayComment?: boolean;
  comments: {
    streamId: number;
    lastActivityPreview?: StreamComment | null;
    lastActivityUserPreview?: StreamComment | null;
  } | null;
  summarizedSavedWorkout: {
    saved_workout: {
      id: number;
      completed: Flag;
      is_in_compliance_mode: Flag;
      rpe: number | null;
      /** Whole minutes. */
      completion_duration: number | null;
      /** The day that it was moved to, or empty. */
      date_rescheduled: string | null;
      notes: string | null;
      notes_on_feed: Flag;
      instruction: string | null;
      use_metric: Flag;
      version: number;
      /** Epoch seconds. */
      timestamp_started: number | null;
      timestamp_completed: number | null;
      workoutSets: SavedBlockPayload[];
      addedWorkoutSets?: AddedBlockPayload[];
    };
    /** Its blocks and exercises stand in the order of the saved ones, one for one. */
    workout: { id: number; workoutSets: PrescribedBlockPayload[] };
  };
};

/** By session id. A session without a survey is missing or has an empty `survey`. */
export type SurveyPayload = {
  [sessionId: string]: {
    survey:
      | { id?: undefined }
      | {
          id: number;
          type: number;
          survey_questions: {
            id: number;
            title: string;
            ui_class: string;
            survey_question_answers: {
              id: number;
              value: number | string;
              type: number;
              order: number | string;
              label: string;
            }[];
          }[];
        };
    user_survey_answers?: { survey_question_answer_id: number }[];
    previous_user_survey_answers?: { survey_question_answer_id: number; created_date: string }[];
  };
};

export type TeamEntry = { id: number; title: string; logo: string | null };

export type AthleteEntry = {
  id: number;
  firstName: string;
  lastName: string;
  fullName: string;
  imageProfile: string | null;
  profileThumb?: string | null;
  image_avatar?: { thumb_full_path: string | null } | null;
  profile_validated?: number | null;
};

/**
 * An athlete invited but not yet joined. `teamId` is the calendar that can be planned on already: that of the whole
 * `team` that the athlete was invited to, or without one the athlete's own.
 */
export type InviteEntry = {
  id: number;
  email: string;
  imageProfile: string | null;
  teamId: number;
  team: TeamEntry | null;
};

/** The answer to a save. `stands` has what somebody has entered later than the sent values: the server keeps that. */
type SaveReply<Record> = { stands?: Partial<Record> };

const put = <T = object>(path: string, body: object) => ask<T>(path, { method: 'PUT', body });

export const getProgramWorkoutsInRange = (startDate: string, endDate: string) =>
  ask<ProgramWorkoutPayload[]>(
    `3.0/athlete/programworkout/range?startDate=${startDate}&endDate=${endDate}&preview=false`,
  );

export const getProgramWorkoutForAthleteOverRange = (startDate: string, endDate: string, athleteId: number) =>
  ask<ProgramWorkoutPayload[]>(
    `3.0/coach/athlete/programworkout/range/${athleteId}?startDate=${startDate}&endDate=${endDate}`,
  );

export const getProgramWorkoutData = (programWorkoutId: number, teamId: number, athleteId?: number | null) =>
  ask<ProgramWorkoutPayload>(
    `v5/programWorkouts/${programWorkoutId}/teams/${teamId}${athleteId ? `?userId=${athleteId}` : ''}`,
  );

export const getSurveyDataForIds = (sessionIds: number[]) =>
  ask<SurveyPayload>(`3.0/athlete/savedworkout/surveys?swIds=[${sessionIds.join(',')}]`);

export const rescheduleSession = (
  sessionId: number,
  dateRescheduled: string,
  enteredAt?: number,
  /** The session moves along with an earlier one of its series: nobody has chosen this very day for it. */
  movesAlong?: boolean,
) =>
  put<SaveReply<TrainingSession>>(`v5/savedWorkouts/${sessionId}/reschedule`, {
    dateRescheduled,
    enteredAt,
    movesAlong,
  });

/** Logs an exercise of the own calendar and makes what was logged its prescription: all of it, or these fields. */
export const updateAthleteSessionExercise = (
  exercise: TrainingExercise,
  unsavedFields?: SavedField[],
  day?: string,
) =>
  put<SaveReply<TrainingExercise>>('v5/personalCalendar/programAndLog', { ...exercise, unsavedFields, day });

/** Changes these fields of its prescription alone: the rest of the record may be older than what the server has. */
export const planAthleteSessionExercise = (exercise: TrainingExercise, changes: Partial<TrainingExercise>) =>
  askAgain<Partial<TrainingExercise> & { exerciseTitle: string }>('v5/personalCalendar/programAndLog', {
    method: 'PUT',
    body: { ...exercise, ...changes, unsavedFields: undefined, plannedFields: Object.keys(changes) },
  });

/** The day of the caller's session of a program workout, as "Mon 03.11.24". The id comes from links. */
export async function getSavedWorkout(programWorkoutId: number | string): Promise<Answer<{ date: string }>> {
  if (!/^\d+$/.test(String(programWorkoutId))) return { error: { reason: 'gone' } };
  return ask(`3.0/athlete/savedworkout/${programWorkoutId}`);
}

/** A save as the athlete, or with an athlete's id as that athlete's coach. */
const save = <Record>(record: string, id: number, body: object, athleteId?: number) =>
  put<SaveReply<Record>>(
    athleteId ? `1.0/coach/${record}/${id}/${athleteId}` : `1.0/athlete/${record}/${id}`,
    body,
  );

export const updateSession = (id: number, body: object, athleteId?: number) =>
  save<TrainingSession>('savedworkout', id, body, athleteId);

export const updateSavedWorkoutSet = (id: number, body: object, athleteId?: number) =>
  save<TrainingBlock>('savedworkoutset', id, body, athleteId);

export const updateExercise = (id: number, body: object, athleteId?: number) =>
  save<TrainingExercise>('savedworkoutsetexercise', id, body, athleteId);

export const setSurveyAnswer = (
  sessionId: number,
  questionId: number,
  answerId: number,
  enteredAt?: number,
) =>
  ask<SaveReply<{ survey_question_answer_id: number }>>(`3.0/athlete/survey/question/${questionId}`, {
    method: 'POST',
    body: { saved_workout_id: sessionId, survey_question_answer_id: answerId, enteredAt },
  });
