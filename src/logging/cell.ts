import type { AppDispatch, RootState } from '@/app/store';
import { LEADERBOARD_TYPE_ENUM, PARAM_TYPE_TIME } from '@/common/parameterTypes';
import { setLeaderboardValue, updateExerciseAndBlock } from '@/training/editing';
import { find } from '@/training/lookup';
import {
  dataKey,
  MADE,
  MISSED,
  madeKey,
  type ParamNumber,
  SETS,
  type SetFields,
  type SetNumber,
  type SetValue,
} from '@/training/sets';
import type { Patch, TrainingState } from '@/training/training';
import { isWeight, type TrainingBlock, type TrainingExercise } from '@/training/trainingTransform';
import { celebrateRecords } from './records/newRecords';

/** One value of a set, such as its reps. */
export type SetCell = { exerciseId: number; set: SetNumber; param: ParamNumber };
/** The score of a whole block. */
type ScoreCell = { blockId: number };
export type Cell = SetCell | ScoreCell;

/** What is logged in a cell. */
export type CellEntry = {
  value: SetValue;
  /** The unit of a weight: kilograms when true. */
  isMetric: boolean;
  /** Of a set: made or missed; null when it is not logged. */
  isMade: boolean | null;
  /** Of a score: done as prescribed, not scaled. */
  isRx: boolean;
};

/** What stands in a cell now, and which keypad it takes; undefined when its record is not loaded or is gone. */
export function readCell({ blockLookup, exerciseLookup }: TrainingState, cell: Cell) {
  if ('blockId' in cell) {
    const block = find(blockLookup, cell.blockId);
    return block && readScore(block);
  }
  const exercise = find(exerciseLookup, cell.exerciseId);
  return exercise && readSet(exercise, cell);
}

type CellContent = CellEntry & { kind: 'weight' | 'time' | 'number' };

function readScore({ leaderboardValue = null, leaderboardType, isMetric, rx }: TrainingBlock): CellContent {
  const { WEIGHT, TIME } = LEADERBOARD_TYPE_ENUM;
  return {
    value: leaderboardValue,
    kind: leaderboardType === WEIGHT ? 'weight' : leaderboardType === TIME ? 'time' : 'number',
    isMetric: isMetric === true,
    isMade: null,
    isRx: Number(rx) === 1,
  };
}

function readSet(exercise: TrainingExercise, cell: SetCell): CellContent {
  const { param, set } = cell;
  const isTime = exercise[`param_${param}_type`] === PARAM_TYPE_TIME;
  const made = Number(exercise[madeKey(set)] ?? 0);
  return {
    value: exercise[dataKey(cell)] ?? null,
    kind: isWeight(exercise, param) ? 'weight' : isTime ? 'time' : 'number',
    isMetric: exercise.isMetric,
    isMade: made > 0 ? made === MADE : null,
    isRx: false,
  };
}

/**
 * Logs in a cell what has changed in it, and saves it. Everything else stays as it is by then. With `fillsDown`
 * the sets below get the value as well.
 */
export const writeCell =
  (cell: Cell, changes: Partial<CellEntry>, fillsDown = false) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    const { training } = getState();
    const { value, isMetric, isMade } = changes;
    const unit = isMetric !== undefined && { isMetric };
    if ('blockId' in cell) {
      const score = { ...readCell(training, cell), ...changes };
      dispatch(setLeaderboardValue({ id: cell.blockId, ...unit }, score.value, score.isRx ? 1 : 0));
      return;
    }
    const { exerciseId: id, set, param } = cell;
    const shownSets = find(training.exerciseLookup, id)?.instanceSetCount ?? 0;
    const fields: SetFields & { instanceSetCount?: number } = {};
    // A load may have taken away the blank row that the person is typing in.
    if (set > shownSets) fields.instanceSetCount = set;
    if (value !== undefined) {
      const last = fillsDown ? Math.max(shownSets, set) : set;
      for (const filled of SETS.slice(set - 1, last)) fields[dataKey({ set: filled, param })] = value;
    }
    if (isMade !== undefined) fields[madeKey(set)] = isMade === null ? 0 : isMade ? MADE : MISSED;
    await dispatch(logExercise({ id, ...fields, ...unit }));
  };

/** Stores what the person has logged of an exercise, and celebrates it if it is a record. */
export const logExercise =
  (changes: Patch<TrainingExercise>) => (dispatch: AppDispatch, getState: () => RootState) => {
    const before = getState();
    const saving = dispatch(updateExerciseAndBlock(changes));
    dispatch(celebrateRecords(changes.id, before));
    return saving;
  };
