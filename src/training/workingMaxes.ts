import type { RootState } from '@/app/store';
import { type Posted, waitingIn } from '@/core/outbox/outbox';
import { outdate } from '@/core/server/serverData';
import { find } from './lookup';
import { nextMoment } from './moments';
import type { SessionRecords } from './schemas';
import { type DataKey, isSetLogged, PARAMS, SETS, type SetFields } from './sets';
import type { TrainingState } from './training';
import { convertWeight, type TrainingExercise } from './trainingTransform';

/** What somebody can lift once, in the unit in which it was entered. */
export type WorkingMax = {
  /** Whose it is, when a coach entered it; absent for one's own. */
  athleteId?: number;
  exerciseId: number;
  value: number;
  isMetric: boolean;
};

/** How a working max is sent. Of those that were entered on several devices the last one counts. */
export type WorkingMaxBody = {
  user_id: number;
  working_maxes: { exercise_id: number; value: number }[];
  useMetric: boolean;
  enteredAt: number;
};

/** The line of the outbox in which they wait to be sent. */
export const WORKING_MAXES = 'working maxes';

export function maxIn({ call }: Posted, ownId: number | undefined): WorkingMax {
  const { user_id, working_maxes, useMetric } = call.body as WorkingMaxBody;
  const [{ exercise_id, value }] = working_maxes;
  return {
    ...(user_id !== ownId && { athleteId: user_id }),
    exerciseId: exercise_id,
    value,
    isMetric: useMetric,
  };
}

/** Those that the server has yet to hear of, the last one at the end. */
export const waitingMaxes = ({ outbox, user }: Pick<RootState, 'outbox' | 'user'>) =>
  waitingIn(outbox, WORKING_MAXES)
    .filter(({ refusal }) => !refusal)
    .map((posted) => maxIn(posted, user.id));

const arrivals: { max: WorkingMax; moment: number }[] = [];

export const noteArrival = (max: WorkingMax) => void arrivals.push({ max, moment: nextMoment() });

/** The working maxes that an answer may not know yet, if it was asked for at that moment. */
export const newMaxesSince = (askedAt: number, state: Pick<RootState, 'outbox' | 'user'>) => [
  ...arrivals.filter(({ moment }) => moment > askedAt).map(({ max }) => max),
  ...waitingMaxes(state),
];

/**
 * The exercise with the loads that follow from a working max, as the server works them out. What somebody has typed or
 * done stays.
 */
export function withLoadsOf(exercise: TrainingExercise, max: WorkingMax): TrainingExercise {
  const { followsMax, referenceMaxExerciseId, exerciseId, athleteId, isMetric } = exercise;
  const isOfExercise = (referenceMaxExerciseId ?? exerciseId) === max.exerciseId;
  if (!followsMax || !isOfExercise || athleteId !== max.athleteId) return exercise;
  const loads: SetFields = {};
  for (const set of SETS) {
    for (const param of PARAMS) {
      const key: DataKey = `param_${param}_data_${set}`;
      const percentage = exercise[`param_${param}_rx_${set}`];
      // A set may be planned without one, or with "MAX".
      if (typeof percentage !== 'number' || !followsMax.includes(key) || isSetLogged(exercise, set)) continue;
      const load = Math.round((max.value * percentage) / 10) / 10;
      loads[key] = max.value ? (max.isMetric === isMetric ? load : convertWeight(load, isMetric)) : null;
    }
  }
  return { ...exercise, ...loads };
}

/**
 * If the server's answer has other weights to lift than are stored, somebody may have entered another working max: screens
 * that show it ask for it again.
 */
export function tellOfNewMaxes(
  loaded: SessionRecords,
  { exerciseLookup }: Pick<TrainingState, 'exerciseLookup'>,
) {
  const haveChanged = Object.values(loaded.exercises).some((exercise) => {
    const stored = find(exerciseLookup, exercise.id);
    return stored && exercise.followsMax?.some((key) => Number(exercise[key]) !== Number(stored[key]));
  });
  if (haveChanged) outdate('WorkingMaxes');
}

/** The weight to lift of a set follows the working max only until somebody types another one. */
export const withoutTyped = ({ followsMax, ...exercise }: TrainingExercise): TrainingExercise => ({
  ...exercise,
  ...(followsMax && { followsMax: followsMax.filter((key) => !exercise.unsavedFields?.includes(key)) }),
});
