import type { AppDispatch, RootState } from '@/app/store';
import { isLift, PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT_KG } from '@/common/parameterTypes';
import { type LiftRecord, updateLiftPersonalRecord } from '@/history/liftPersonalRecords';
import { find } from '@/training/lookup';
import { MADE, madeKey, SETS } from '@/training/sets';
import { convertWeight, type TrainingExercise } from '@/training/trainingTransform';
import { ACTIONS } from './newLiftRecord';

/** The made sets that were changed, with their reps and load. */
function findLifts(exercise: TrainingExercise, changed: string[]) {
  const { param_1_type, param_2_type, isMetric } = exercise;
  if (!isLift(param_1_type, param_2_type)) return [];
  const [repsParam, weightParam] = param_1_type === PARAM_TYPE_REPS ? ([1, 2] as const) : ([2, 1] as const);
  return SETS.slice(0, exercise.instanceSetCount)
    .filter((set) => Number(exercise[madeKey(set)]) === MADE)
    .map((set) => {
      const keys = [`param_${repsParam}_data_${set}`, `param_${weightParam}_data_${set}`] as const;
      return {
        setNumber: set,
        isChanged: [...keys, madeKey(set)].some((key) => changed.includes(key)),
        repNumber: Number(exercise[keys[0]]),
        weight: Number(exercise[keys[1]]),
        isMetric: isMetric || exercise[`param_${weightParam}_type`] === PARAM_TYPE_WEIGHT_KG,
      };
    })
    .filter(({ isChanged, weight }) => isChanged && weight > 0);
}

/** Keeps the records among the sets that were just logged, and has them celebrated. */
export const announceRecords =
  (id: number, changed: string[]) => (dispatch: AppDispatch, getState: () => RootState) => {
    const { training, user, liftPersonalRecordLookup, liftPersonalRecordGoalLookup } = getState();
    const exercise = find(training.exerciseLookup, id);
    const userId = exercise?.athleteId ?? user.id;
    if (!exercise || !userId) return;
    const best = liftPersonalRecordLookup[userId]?.[exercise.exerciseId];
    const goals = liftPersonalRecordGoalLookup[userId]?.[exercise.exerciseId];

    const found = new Map<number, { record: LiftRecord; numberOfPeople?: number }>();
    for (const { isChanged, ...lift } of findLifts(exercise, changed)) {
      const { repNumber, weight, isMetric } = lift;
      const before = best?.[repNumber];
      // Without what was lifted before, nobody knows.
      if (!before) continue;
      const comparable =
        before.weight === null || before.isMetric === isMetric
          ? weight
          : convertWeight(weight, before.isMetric);
      if (before.weight !== null && comparable <= before.weight) continue;
      if (weight <= (found.get(repNumber)?.record.weight ?? 0)) continue;
      const goal = goals?.[repNumber];
      found.set(repNumber, {
        record: { ...lift, userId, exerciseId: exercise.exerciseId, savedWorkoutSetExerciseId: id },
        numberOfPeople: goal && comparable >= goal.weight ? goal.numberOfPeople : undefined,
      });
    }

    for (const [reps, { record, numberOfPeople }] of [...found].sort(([a], [b]) => a - b)) {
      const celebrated = { exerciseId: id, reps, weight: record.weight, numberOfPeople };
      dispatch({ type: ACTIONS.NEW_LIFT_PERSONAL_RECORD, record: celebrated });
      dispatch(updateLiftPersonalRecord(record));
    }
  };
