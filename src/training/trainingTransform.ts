import {
  LEADERBOARD_TYPE_ENUM,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
} from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import type { StreamComment } from '@/messaging/api';
import type { ProgramWorkoutPayload } from './api';
import { isExerciseComplete } from './completion';
import type { SavedField } from './schemas';
import { type DataKey, dataKey, PARAMS, type ParamNumber, SETS, type SetFields, type SetValue } from './sets';
import { deserializeSession } from './sync/deserializeSession';

type SavedRecord = {
  id: number;
  /** False while the server has not confirmed the present values. */
  saved: boolean;
  /**
   * The fields that the server has not heard; without a list it is the whole record. A save carries the whole record, and
   * what the person did not touch may have been changed by somebody else since it was loaded.
   */
  unsavedFields?: SavedField[];
  /** When each of them was entered, by the server's clock: what another device has entered later stays. */
  enteredAt?: { [field in SavedField]?: number };
  /** The notes that were written on this device, for as long as they stand. */
  writtenNotes?: string;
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
    /** Weights as they were typed in the other unit: converted there and back they would come out rounded. */
    inOtherUnit?: SetFields;
    /** Loads that are worked out of the working max, and change with it. */
    followsMax?: DataKey[];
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
  /** The athlete has finished the session. One in which everything is logged counts as done without that. */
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
  /** The user is neither in its team nor coaches it: what is said about it is for others. */
  isClosedToComments?: true;
  /** Epoch seconds. */
  startedAt?: number | null;
  endedAt?: number | null;
  /**
   * What `startedAt` was before this device changed it. Without one this device did not know that the session had begun: its
   * start then replaces no earlier one of another device.
   */
  knownStart?: number | null;
  /** False from a reschedule on this device until the server has confirmed it. */
  rescheduledAndSaved?: boolean;
  /** When the session was moved, by the server's clock. */
  rescheduledAt?: number;
  /** The session moved along with an earlier one of its series: nobody has chosen this very day for it. */
  movesAlong?: boolean;
  /** The same for a new title. */
  renamedAndSaved?: boolean;
  renamedAt?: number;
  /** Made on this device; the server has not answered with its own ids yet. */
  isLocalToDevice?: boolean;
  /** The server has it no more: nothing that is logged in it can be kept. */
  isGone?: true;
  /** The coach has taken the session back to work on it: people who have loaded it go on with the plan that they have. */
  isUnpublished?: true;
};

const WEIGHTS: readonly number[] = [PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_PERCENT, PARAM_TYPE_LINEAR];

/** What is logged for a percentage or a progression is a weight, too. */
export const isWeight = (exercise: TrainingExercise, param: ParamNumber) =>
  WEIGHTS.includes(exercise[`param_${param}_type`]);

/** A logged weight in the other unit. If it came from there and was not changed since, it is again what was typed there. */
export function weightInOtherUnit(
  { inOtherUnit, isMetric, ...exercise }: Pick<TrainingExercise, 'isMetric' | 'inOtherUnit'> & SetFields,
  key: DataKey,
) {
  const [value, before] = [exercise[key], inOtherUnit?.[key]];
  const isSame = before != null && convertWeight(Number(before), isMetric) === value;
  return isSame ? before : convertWeight(Number(value), !isMetric);
}

/** The logged weights of a parameter in the other unit. The set at `skippedIndex` has been converted already. */
export function convertParamForWeight(
  exercise: TrainingExercise,
  param: ParamNumber,
  toMetric: boolean,
  skippedIndex = -1,
) {
  const converted: SetFields = {};
  for (const set of SETS.slice(0, exercise.instanceSetCount)) {
    const key = dataKey({ param, set });
    const value = exercise[key];
    // "MAX" and "-" have no unit.
    if (set - 1 === skippedIndex || !value || Number.isNaN(Number(value))) continue;
    converted[key] = toMetric === exercise.isMetric ? value : weightInOtherUnit(exercise, key);
  }
  return converted;
}

/** An exercise has one unit: when changes come in the other, all its weights go over to that. */
export function inOneUnit(exercise: TrainingExercise, changes: Partial<TrainingExercise>) {
  const { isMetric = exercise.isMetric } = changes;
  if (isMetric === exercise.isMetric) return changes;
  const converted: SetFields = {};
  for (const param of PARAMS) {
    if (isWeight(exercise, param)) Object.assign(converted, convertParamForWeight(exercise, param, isMetric));
  }
  const before = Object.keys(converted).map((key) => [key, exercise[key as DataKey]]);
  return { ...converted, inOtherUnit: Object.fromEntries(before), ...changes };
}

export const KILOGRAMS_PER_POUND = 0.45359237;

/** As the server does, or a weight would be another after a load. */
export function convertWeight(weight: number, toMetric: boolean) {
  const { round } = UnitConversionUtility;
  const toKilograms = (pounds: number) => round(pounds * KILOGRAMS_PER_POUND, 1);
  if (toMetric) return toKilograms(weight);
  const pounds = weight / KILOGRAMS_PER_POUND;
  // 100 lb are shown as 45.4 kg, and these are 100 lb again, not 100.1: plates come in half pounds.
  const plates = Math.round(2 * pounds) / 2;
  return toKilograms(plates) === weight ? plates : round(pounds, 1);
}

/**
 * The server reads an exercise's weights in the user's unit, whatever `isMetric` says. `useMetric` tells it which
 * one that was here: it may have been changed there since.
 */
function serializeExercise(exercise: TrainingExercise, useMetric: boolean) {
  return {
    ...exercise,
    ...inOneUnit(exercise, { isMetric: useMetric }),
    isMetric: exercise.isMetric,
    useMetric,
    completed: isExerciseComplete(exercise),
    param_count: exercise.setCount,
    no_sets: exercise.setCount ? 0 : 1,
    version: exercise.version ?? 0,
  };
}

/**
 * The server reads a weight score in the unit of `isMetric`, unless the unit was switched since the block was
 * loaded: then in the user's.
 */
function serializeBlock(block: TrainingBlock, useMetric: boolean) {
  const { leaderboardType, isMetric, startedMetric, leaderboardValue: score } = block;
  const isConverted =
    leaderboardType === LEADERBOARD_TYPE_ENUM.WEIGHT && isMetric !== startedMetric && isMetric !== useMetric;
  return {
    ...block,
    useMetric,
    completed: block.completed ? '1' : '0',
    version: block.version ?? 0,
    test_data_1: score ? String(isConverted ? convertWeight(Number(score), useMetric) : score) : undefined,
  };
}

function serializeSession(session: TrainingSession) {
  return {
    ...session,
    completed: session.completed ? '1' : '0',
    ...(session.startedAt && { timestamp_started: session.startedAt }),
    ...(session.endedAt && { timestamp_completed: session.endedAt }),
    version: 0,
  };
}

/** Between the server's sessions and the app's: what was logged goes there and back without a change. */
export const TrainingTransform = {
  deserializeSession,
  deserializeSessions: (payloads: ProgramWorkoutPayload[], athleteId?: number | null) =>
    payloads.map((payload) => deserializeSession(payload, athleteId)),
  serializeExercise,
  serializeBlock,
  serializeSession,
};
