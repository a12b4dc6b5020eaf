import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import type { RootState } from '@/app/store';
import { isLift, PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT_KG } from '@/common/parameterTypes';
import type { LiftRecordReply, LoggedLift } from '@/leaderboard/api';
import { find, findBy } from '@/training/lookup';
import { dataKey, MADE, madeKey, shownSets } from '@/training/sets';
import { isStanding } from '@/training/standing';
import type { TrainingState } from '@/training/training';
import { KILOGRAMS_PER_POUND, type TrainingExercise } from '@/training/trainingTransform';

type Weight = Pick<LoggedLift, 'weight' | 'isMetric'>;

/** Half of a tenth of a kilogram: so far a weight may be from how it reads in the other unit. */
const ROUNDING_POUNDS = 0.11;

export const inPounds = ({ weight, isMetric }: Weight) => (isMetric ? weight / KILOGRAMS_PER_POUND : weight);

/** As the server judges it: 100 kg read 220.5 lb, and are no less when they are typed like that. */
export const isHeavier = (one: Weight, other: Weight) => inPounds(one) - inPounds(other) > ROUNDING_POUNDS;

/** A set of more repetitions than this makes no record. */
const MOST_REPS = 100;

/** The made sets of an exercise with their reps and load. Years of them are gone through at each logged set. */
export const liftsIn = weakMapMemoize((exercise: TrainingExercise): LoggedLift[] => {
  const { id, param_1_type, param_2_type, isMetric } = exercise;
  if (!isLift(param_1_type, param_2_type)) return [];
  const [repsParam, weightParam] = param_1_type === PARAM_TYPE_REPS ? ([1, 2] as const) : ([2, 1] as const);
  return shownSets(exercise)
    .filter((set) => Number(exercise[madeKey(set)]) === MADE)
    .map((set) => ({
      reps: Number(exercise[dataKey({ set, param: repsParam })]),
      weight: Number(exercise[dataKey({ set, param: weightParam })]),
      isMetric: isMetric || exercise[`param_${weightParam}_type`] === PARAM_TYPE_WEIGHT_KG,
      savedWorkoutSetExerciseId: id,
      setNumber: set,
    }))
    .filter(({ reps, weight }) => Number.isInteger(reps) && reps > 0 && reps <= MOST_REPS && weight > 0);
});

/** The heaviest for each count of reps, by rising count. Of equal ones the first. */
export function heaviestOf(lifts: LoggedLift[]) {
  const best = new Map<number, LoggedLift>();
  for (const lift of lifts) {
    const before = best.get(lift.reps);
    if (!before || isHeavier(lift, before)) best.set(lift.reps, lift);
  }
  return [...best.values()].sort((a, b) => a.reps - b.reps);
}

const exercisesOf = findBy(({ exerciseId }: TrainingExercise) => exerciseId);

/** What a person has lifted on this device, the earliest first. */
function liftsHere(training: TrainingState, exerciseId: number, athleteId: number | undefined) {
  const dayOf = ({ sessionId }: TrainingExercise) =>
    find(training.sessionLookup, sessionId)?.dateString ?? '';
  return exercisesOf(training.exerciseLookup, exerciseId)
    .filter((exercise) => {
      const block = find(training.blockLookup, exercise.blockId);
      return (
        exercise.athleteId === athleteId &&
        block?.exercises.includes(exercise.id) === true &&
        isStanding(training, block)
      );
    })
    .sort((a, b) => {
      const [one, other] = [dayOf(a), dayOf(b)];
      return one < other ? -1 : Number(one > other);
    })
    .flatMap((exercise) => liftsIn(exercise));
}

const NONE: LoggedLift[] = [];

/**
 * The records of a person in an exercise, from the server's answer and from the sessions that are stored on this device. Of
 * those only what is stored counts, as the server may not have their latest sets yet. Without an answer there are no
 * records: nobody knows what was lifted before.
 */
export const selectLiftRecords = createSelector(
  [
    ({ training }: RootState) => training,
    (_state: RootState, { exerciseId }: TrainingExercise) => exerciseId,
    (_state: RootState, { athleteId }: TrainingExercise) => athleteId,
    (_state: RootState, _exercise: TrainingExercise, answer?: LiftRecordReply[]) => answer,
  ],
  (training, exerciseId, athleteId, answer) => {
    if (!answer) return NONE;
    const elsewhere = answer
      .flatMap(({ before, ...record }) => (before ? [record, before] : record))
      .filter((lift) => !find(training.exerciseLookup, lift.savedWorkoutSetExerciseId));
    return heaviestOf([...elsewhere, ...liftsHere(training, exerciseId, athleteId)]);
  },
);
