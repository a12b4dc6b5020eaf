/*
 * Works out what a session's lifted volume, reps and completion counts are. `processSession` finds
 * the blocks by id, has `processBlock` total each one, and both adds the result to the session and
 * keeps it under the block's id. `processBlock` counts a circuit as a single set, or else goes
 * through the exercises parameter by parameter, and then adds a leaderboard score. Ids that the
 * lookups don't hold are passed over.
 */
import {
  isLeaderboardValueSet,
  isWeightType,
  PARAM_TYPE_REPS,
  PARAM_TYPE_WEIGHT_KG,
} from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import { isCircuit } from '@/training/completion';
import { find, type Lookup } from '@/training/lookup';
import { isSetLogged, PARAMS, type ParamNumber, shownSets } from '@/training/sets';
import type { TrainingBlock, TrainingExercise, TrainingSession } from '@/training/trainingTransform';

type BlockTotals = {
  /** The lifted volume, in the unit that was asked for. */
  weight: number;
  reps: number;
  /** Exercises with at least one made set. */
  exercises: number;
  completedSets: number;
  /**
   * Shown sets, plus one for each circuit, each exercise without sets and each leaderboard.
   */
  totalSets: number;
};

export type SessionTotals = BlockTotals & { blocks: Record<number, BlockTotals> };

/**
 * A function and not a constant, because `add` changes the object it is given.
 */
const none = (): BlockTotals => ({ weight: 0, reps: 0, exercises: 0, completedSets: 0, totalSets: 0 });

/**
 * Changes `totals` in place; figures missing from `more` stay as they are.
 */
function add(totals: BlockTotals, more: Partial<BlockTotals>) {
  for (const [key, value] of Object.entries(more)) totals[key as keyof BlockTotals] += value;
}

/** Adds up one parameter over the made sets, each times its reps. "MAX" and "-" count nothing. */
function sumParameter(exercise: TrainingExercise, param: ParamNumber) {
  const other = param === 1 ? 2 : 1;
  const isTimesReps = exercise[`param_${other}_type`] === PARAM_TYPE_REPS;
  return shownSets(exercise)
    .filter((set) => isSetLogged(exercise, set))
    .reduce((sum, set) => {
      const value = Number(exercise[`param_${param}_data_${set}`] ?? 0);
      // parseInt reads leading digits, so reps of "8-10" count as 8.
      const times = isTimesReps ? Number.parseInt(String(exercise[`param_${other}_data_${set}`]), 10) : 1;
      // An unreadable number makes the product NaN; as 0 it costs only this set and not the whole
      // sum.
      return sum + (value * times || 0);
    }, 0);
}

/** What one parameter adds to the weight or the reps. */
function summarize(exercise: TrainingExercise, param: ParamNumber, useMetric: boolean): Partial<BlockTotals> {
  const type = exercise[`param_${param}_type`];
  if (type === PARAM_TYPE_REPS) return { reps: sumParameter(exercise, param) };
  if (!isWeightType(type)) return {};
  const weight = sumParameter(exercise, param);
  // Loads of the kilogram type are metric whatever the exercise's own unit is.
  const isMetric = type === PARAM_TYPE_WEIGHT_KG || exercise.isMetric;
  if (isMetric === useMetric) return { weight };
  // Converts the sum and not each set, so rounding happens once: 1350 lb becomes 612.3 kg.
  return {
    weight: useMetric
      ? UnitConversionUtility.imperialToMetricWeight(weight)
      : UnitConversionUtility.metricToImperialWeight(weight),
  };
}

/** An exercise without sets is one thing to tick off. */
function countSets(exercise: TrainingExercise): Partial<BlockTotals> {
  const sets = shownSets(exercise);
  const completedSets =
    sets.length > 0 ? sets.filter((set) => isSetLogged(exercise, set)).length : Number(exercise.completed);
  return { totalSets: sets.length || 1, completedSets, exercises: completedSets > 0 ? 1 : 0 };
}

export function processBlock(
  block: TrainingBlock,
  exerciseLookup: Lookup<TrainingExercise>,
  useMetric = false,
): BlockTotals {
  const totals = none();
  // Its exercises are not looked at: the block's own tick gives 0 or 1 for both sets and
  // exercises.
  if (isCircuit(block)) {
    const done = Number(block.completed);
    add(totals, { totalSets: 1, completedSets: done, exercises: done });
  } else {
    for (const exercise of block.exercises.flatMap((id) => find(exerciseLookup, id) ?? [])) {
      // Weight and reps are summed separately: two sets of 5 at 135 add 1350 to the weight through
      // one parameter and 10 to the reps through the other.
      for (const param of PARAMS) add(totals, summarize(exercise, param, useMetric));
      add(totals, countSets(exercise));
    }
  }
  // Applies to circuits and ordinary blocks alike, on top of their sets.
  if (block.hasLeaderboard) {
    add(totals, { totalSets: 1, completedSets: Number(isLeaderboardValueSet(block.leaderboardValue)) });
  }
  return totals;
}

/** What was lifted and done in a session, as a whole and block by block. */
export function processSession(
  session: Pick<TrainingSession, 'blocks'> | undefined,
  blockLookup: Lookup<TrainingBlock>,
  exerciseLookup: Lookup<TrainingExercise>,
  useMetric = false,
): SessionTotals {
  const totals: SessionTotals = { ...none(), blocks: {} };
  // Without a session the totals stay at zero and `blocks` stays empty.
  for (const block of session?.blocks.flatMap((id) => find(blockLookup, id) ?? []) ?? []) {
    const blockTotals = processBlock(block, exerciseLookup, useMetric);
    add(totals, blockTotals);
    totals.blocks[block.id] = blockTotals;
  }
  return totals;
}
