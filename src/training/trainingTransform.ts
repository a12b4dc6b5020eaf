import type { StreamComment } from '@/messaging/api';

export const SETS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
export type SetNumber = (typeof SETS)[number];
export type ParamNumber = 1 | 2;

/** A logged or prescribed value: a number or its text, "MAX", "-", or nothing yet. */
export type SetValue = number | string | null;

export type DataKey = `param_${ParamNumber}_data_${SetNumber}`;
export type PrescriptionKey = `param_${ParamNumber}_rx_${SetNumber}`;
export type MadeKey = `param_${SetNumber}_made`;

/** Weights stand in the unit of the exercise's `isMetric`, times in seconds. */
export type SetFields = { [key in DataKey | PrescriptionKey]?: SetValue } & {
  /** 0 or absent: not logged, 1: made, 2: missed. */
  [key in MadeKey]?: number | string | null;
};

type SavedRecord = {
  id: number;
  /** False while the server has not confirmed the present values. */
  saved: boolean;
  /** Whose record it is, when a coach loaded it; absent on one's own. */
  athleteId?: number;
  version?: number;
};

export type TrainingExercise = SavedRecord &
  SetFields & {
    isExercise: true;
    isAdded?: true;
    blockId: number;
    sessionId: number;
    instruction?: string;
    hasHistory: boolean;
    completed: boolean;
    abr: string | null;
    abrResults: string | null;
    title: string;
    /** Prescribed sets; 0 for an exercise that is only ticked off. */
    setCount: number;
    /** Sets on this device: the prescribed ones and those added while logging. */
    instanceSetCount: number;
    tips: string | null;
    videoURL: string | null;
    hasTips: boolean;
    /** The unit of the logged weights: kilograms when true. */
    isMetric: boolean;
    startedMetric: boolean;
    notes: string | null;
    referenceMaxExerciseId?: number | null;
    exerciseId: number;
    prescribedTitle?: string;
    prescribedExerciseId?: number | null;
    workoutSetExerciseId?: number | null;
    param_1_type: number;
    param_2_type: number;
  };

/** What a block is before its exercises, or a session before its blocks, are filed under their ids. */
export type TrainingBlockTree = Omit<TrainingBlock, 'exercises'> & { exercises: TrainingExercise[] };
export type TrainingSessionTree = Omit<TrainingSession, 'blocks'> & { blocks: TrainingBlockTree[] };

export type TrainingBlock = SavedRecord & {
  sessionId: number;
  completed: boolean;
  hasLeaderboard?: boolean;
  workoutSetId?: number;
  /** The circuit's id in the library. */
  comboId?: number | null;
  blockType?: number;
  leaderboardInstruction?: string;
  leaderboardValue?: SetValue;
  /** 1 as prescribed, 0 scaled. */
  rx?: number | boolean | null;
  leaderboardType?: number;
  startedMetric?: boolean;
  isMetric?: boolean;
  isPlainText?: boolean;
  instruction?: string;
  isSuperSet: boolean;
  notes: string | null;
  title: string;
  comboTitle: string;
  hasHistory?: boolean;
  exercises: number[];
  isAdded?: true;
};

export type TrainingSession = SavedRecord & {
  athleteFullName?: string;
  athleteIsNew?: boolean;
  isPersonalCalendar: boolean;
  workoutId: number;
  completed: boolean;
  teamLogo: string;
  coachLogo: string;
  teamName: string;
  programTitle: string;
  teamOrgId?: number | null;
  teamId: number;
  isComplianceMode: boolean;
  rpe: number | null;
  /** Whole minutes. */
  completionDuration: number | null;
  /** The day it stands on, "YYYY-MM-DD". */
  dateString: string;
  prescribedDateString: string;
  blocks: number[];
  feedItem: number | null;
  publicNotes: boolean;
  /** The choice to share the notes, made when finishing. */
  postToFeed?: boolean;
  notes: string | null;
  instruction?: string;
  useMetric: boolean;
  programWorkoutId: number;
  title: string;
  /** The key of its survey in `surveyLookup`. */
  preWorkoutSurvey: number | null;
  /** The latest comment on it, and the user's own latest one. */
  comments: StreamComment | null;
  lastUserComments: StreamComment | null;
  streamId?: number | null;
  /** Epoch seconds. */
  startedAt?: number | null;
  endedAt?: number | null;
  /** False from a reschedule on this device until the server has confirmed it. */
  rescheduledAndSaved?: boolean;
  /** Made on this device; the server has not answered with its own ids yet. */
  isLocalToDevice?: boolean;
};
