import {
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_REPS,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_KG,
  PARAM_TYPE_WEIGHT_PERCENT,
} from '@/common/parameterTypes';

const WEIGHT_TYPES: readonly (number | undefined)[] = [
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_WEIGHT_KG,
];

export const isWeightType = (type: number | undefined) => WEIGHT_TYPES.includes(type);

/** Reps with a weight, in either order. */
export const isLift = (firstType: number | undefined, secondType: number | undefined) =>
  firstType === PARAM_TYPE_REPS
    ? isWeightType(secondType)
    : secondType === PARAM_TYPE_REPS && isWeightType(firstType);
