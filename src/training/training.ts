import type { Lookup } from './lookup';
import type { DataKey, MadeKey } from './sets';
import type { PreWorkoutSurveyRecord } from './survey';
import type { TrainingBlock, TrainingExercise, TrainingSession } from './trainingTransform';

export const ACTIONS = {
  SESSIONS_LOADED: 'sessions-loaded',
  CONTEXT_SESSIONS_LOADED: 'context-sessions-loaded',
  SESSIONS_REFRESH: 'sessions-refresh',
  CONTEXT_SESSIONS_REFRESH: 'context-sessions-refresh',
  REPLACE_EXISTING_SESSIONS: 'replace-existing-sessions',
  ADD_EXERCISES_TO_EXISTING_SESSIONS: 'add-exercises-to-existing-sessions',
  SAVE_EXERCISE_DATA: 'save-exercise-data',
  SAVE_EXERCISE_DATA_FOR_BLOCK: 'save-exercise-data-for-block',
  SAVE_EXERCISE_VALUE: 'save-exercise-value',
  SAVE_LEADERBOARD_DATA: 'save-leaderboard-value',
  SAVE_SESSION_DATA: 'save-session-data',
  SESSION_SAVED: 'session-saved',
  BLOCK_SAVED: 'block-saved',
  EXERCISE_SAVED: 'exercise-saved',
  EXERCISE_EDITED: 'exercise-edited',
  SWAP_EXERCISE: 'swap-exercise',
  RESCHEDULE_SESSION: 'reschedule-session',
  RESCHEDULE_SESSION_SAVED: 'reschedule-session-saved',
  CONTEXT_RESCHEDULE_SESSION: 'context-reschedule-session',
  APPEND_SESSION: 'append-session',
  ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID: 'associate-session-id-with-local-session-id',
  PRE_WORKOUT_SURVEY_DATA_LOADED: 'pre-workout-survey-data-loaded',
  SET_PRE_WORKOUT_SURVEY_DATA: 'set-pre-workout-survey-data',
  PRE_WORKOUT_SURVEY_DATA_SAVED: 'pre-workout-survey-data-saved',
  INSTRUCTIONS_VIEWED: 'instructions-viewed',
  SET_TRAINING_TEAM_FILTER: 'set-training-team-filter',
  RESET_ALL: 'RESET_ALL',
} as const;

/** Sent on the event bus. */
export const EVENTS = {
  /** With the block. */
  BLOCK_COMPLETED: 'block-completed',
  FINISH_SESSION: 'finish-session',
  /** With the index of the block. */
  JUMP_TO_BLOCK: 'jump-to-block',
  REFRESH_CALENDAR: 'refresh-calendar',
} as const;

/** Day, "YYYY-MM-DD", to the ids of its sessions in order. */
export type SessionsByDate = { readonly [date: string]: readonly number[] };

type ById<T> = { readonly [id: number]: T };

/** A record's id and the fields that change. */
export type Patch<T extends { id: number }> = Partial<T> & { id: number };

type Records = { blocks: ById<TrainingBlock>; exercises: ById<TrainingExercise> };

export type LoadedSessions = Records & {
  sessionsById: ById<TrainingSession>;
  sessionsByDate: SessionsByDate;
  /** For single sessions: the days keep their lists. */
  ignoreDateLookup?: boolean;
};

type Is<Name extends keyof typeof ACTIONS, Fields = unknown> = { type: (typeof ACTIONS)[Name] } & Fields;

export type TrainingAction =
  | Is<'SESSIONS_LOADED' | 'SESSIONS_REFRESH', LoadedSessions>
  | Is<'CONTEXT_SESSIONS_LOADED' | 'CONTEXT_SESSIONS_REFRESH', LoadedSessions & { id: number }>
  | Is<'REPLACE_EXISTING_SESSIONS', Records & { sessions: ById<TrainingSession> }>
  | Is<'ADD_EXERCISES_TO_EXISTING_SESSIONS', Records & { sessionId: number }>
  | Is<'SAVE_EXERCISE_DATA' | 'SAVE_EXERCISE_VALUE', { exercise: Patch<TrainingExercise> }>
  | Is<'SAVE_EXERCISE_DATA_FOR_BLOCK', { exercise: Pick<TrainingExercise, 'blockId'> }>
  | Is<'EXERCISE_EDITED', { exercise: TrainingExercise }>
  | Is<
      'SWAP_EXERCISE',
      {
        exerciseId: number;
        templateExerciseId: number;
        title: string;
        tips: string | null;
        videoURL: string | null;
        paramOneType: number;
        paramTwoType: number;
        newParamValues: Pick<Partial<TrainingExercise>, DataKey | MadeKey>;
      }
    >
  | Is<'SAVE_LEADERBOARD_DATA', Patch<TrainingBlock>>
  | Is<'SAVE_SESSION_DATA', { session: Patch<TrainingSession> }>
  | Is<'SESSION_SAVED' | 'BLOCK_SAVED' | 'EXERCISE_SAVED' | 'RESCHEDULE_SESSION_SAVED', { id: number }>
  | Is<
      'RESCHEDULE_SESSION' | 'CONTEXT_RESCHEDULE_SESSION',
      { session: TrainingSession; previousDate: string; newDate: string }
    >
  | Is<'APPEND_SESSION', { date: string; session: TrainingSession }>
  | Is<
      'ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID',
      { temporarySessionId: number; id: number; date: string; programWorkoutId: number }
    >
  | Is<'PRE_WORKOUT_SURVEY_DATA_LOADED', { surveys: ById<PreWorkoutSurveyRecord> }>
  | Is<
      'SET_PRE_WORKOUT_SURVEY_DATA' | 'PRE_WORKOUT_SURVEY_DATA_SAVED',
      { sessionId: number; surveyId: number; questionId: number; answerId: number }
    >
  | Is<'INSTRUCTIONS_VIEWED', { id: number }>
  | Is<'SET_TRAINING_TEAM_FILTER', { filtered: number[] }>
  | Is<'RESET_ALL'>;

/** The three large look-ups are read with `find` of `./lookup`. */
export type TrainingState = {
  dateLookup: SessionsByDate;
  blockLookup: Lookup<TrainingBlock>;
  exerciseLookup: Lookup<TrainingExercise>;
  sessionLookup: Lookup<TrainingSession>;
  /** The days of each athlete that a coach looks at, by the athlete's id. */
  contextDateLookup: ById<SessionsByDate>;
  programWorkoutToSessionLookup: ById<number>;
  surveyLookup: ById<PreWorkoutSurveyRecord>;
  viewedInstructions: ById<true>;
  /** Ids of the teams hidden from the calendar. */
  filtered: readonly number[];
  /** When the own calendar was last loaded, in milliseconds; null after every start. */
  lastLoadedTimestamp: number | null;
};

const initial: TrainingState = {
  dateLookup: {},
  blockLookup: {},
  exerciseLookup: {},
  sessionLookup: {},
  contextDateLookup: {},
  programWorkoutToSessionLookup: {},
  surveyLookup: {},
  viewedInstructions: {},
  filtered: [],
  lastLoadedTimestamp: null,
};

export function training(state: TrainingState = initial, _action: TrainingAction): TrainingState {
  return state;
}

export const setTeamFilter = (filtered: readonly number[]) => ({
  type: ACTIONS.SET_TRAINING_TEAM_FILTER,
  filtered: [...filtered],
});

export const surveyDataLoaded = (surveys: ById<PreWorkoutSurveyRecord>) => ({
  type: ACTIONS.PRE_WORKOUT_SURVEY_DATA_LOADED,
  surveys,
});
