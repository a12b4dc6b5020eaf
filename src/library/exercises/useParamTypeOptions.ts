import {
  PARAM_TYPE_ARRAY,
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_NONE,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_KG,
  PARAM_TYPE_WEIGHT_PERCENT,
  paramEnumToText,
} from '@/common/parameterTypes';
import { useAppSelector } from '@/core/hooks';

const SECOND_ONLY: number[] = [PARAM_TYPE_NONE, PARAM_TYPE_WEIGHT_PERCENT, PARAM_TYPE_LINEAR];

/**
 * What a set can measure. Athletes are offered weights in their own unit, coaches in both. `present`, what an exercise has
 * already, is always among the options.
 */
export function useParamTypeOptions(isSecondParam: boolean, isCoach: boolean, present?: number) {
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  // Athletes are offered one of the two weights. In a metric account both read as kilograms: there it is the one in
  // kilograms, unless the exercise has the usual one already.
  const leftOut = isMetric && present !== PARAM_TYPE_WEIGHT ? PARAM_TYPE_WEIGHT : PARAM_TYPE_WEIGHT_KG;
  return PARAM_TYPE_ARRAY.filter(
    ({ id }) =>
      id === present || ((isSecondParam || !SECOND_ONLY.includes(id)) && (isCoach || id !== leftOut)),
  ).map(({ id, title }) => ({ id, title: isCoach ? title : paramEnumToText(id, isMetric) }));
}
