import {
  isLift,
  isWeightType,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_TIME,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
  paramEnumToAbbriv,
} from '@/common/parameterTypes';
import { secondsToTimeObject } from '@/common/time';
import { imperialToMetric } from '@/common/units';
import type { SetCell } from '@/logging/cell';
import { find } from '@/training/lookup';
import { dataKey, isSetLogged, MISSED, madeKey, type ParamNumber, type SetValue } from '@/training/sets';
import type { TrainingState } from '@/training/training';
import { isWeight, type TrainingExercise } from '@/training/trainingTransform';

/** The percentage or the step that the second value follows; steps are planned in pounds. */
function referenceOf(exercise: TrainingExercise, { set, param }: SetCell) {
  const type = exercise.param_2_type;
  if (param === 1 || (type !== PARAM_TYPE_WEIGHT_PERCENT && type !== PARAM_TYPE_LINEAR)) return undefined;
  const planned = exercise[`param_2_rx_${set}`];
  const number = planned === null || planned === '' ? Number.NaN : Number(planned);
  if (type === PARAM_TYPE_WEIGHT_PERCENT) return { isStep: false, number };
  return { isStep: true, number: exercise.isMetric && number ? imperialToMetric(number) : number };
}

export type Reference = NonNullable<ReturnType<typeof referenceOf>>;

export function referenceText({ isStep, number }: Reference) {
  const text = Number.isNaN(number) ? '' : number;
  return isStep ? `+${text}` : `${text}%`;
}

/** The unit of a column. Where a percentage or a progression is planned, people log the weight that they have lifted. */
export const unitText = (exercise: TrainingExercise, param: ParamNumber) =>
  paramEnumToAbbriv(
    isWeight(exercise, param) ? PARAM_TYPE_WEIGHT : exercise[`param_${param}_type`],
    exercise.isMetric,
  );

/** What a cell of the table shows; undefined while its exercise is not loaded. */
export function describeCell({ exerciseLookup }: TrainingState, cell: SetCell) {
  const exercise = find(exerciseLookup, cell.exerciseId);
  if (!exercise) return undefined;
  const { param_1_type, param_2_type } = exercise;
  const type = exercise[`param_${cell.param}_type`];
  return {
    type,
    unit: unitText(exercise, cell.param),
    value: exercise[dataKey(cell)] ?? '',
    isDone: isSetLogged(exercise, cell.set),
    isMissed: Number(exercise[madeKey(cell.set)]) === MISSED,
    reference: referenceOf(exercise, cell),
    isLiftedWeight: isLift(param_1_type, param_2_type) && isWeightType(type),
  };
}

export const valueText = (type: number, value: SetValue) =>
  type === PARAM_TYPE_TIME ? secondsToTimeObject(value).stringVal : String(value ?? '');
