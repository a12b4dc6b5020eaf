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

/** What a set can measure: an athlete weighs in the own unit only, a coach plans in both. `present` stays on offer. */
export function useParamTypeOptions(isSecondParam: boolean, isCoach: boolean, present?: number) {
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  // The usual weight reads in the athlete's unit: where it stands already, the one in kilograms would say the same again.
  const leftOut = isMetric && present !== PARAM_TYPE_WEIGHT ? PARAM_TYPE_WEIGHT : PARAM_TYPE_WEIGHT_KG;
  return PARAM_TYPE_ARRAY.filter(
    ({ id }) =>
      id === present || ((isSecondParam || !SECOND_ONLY.includes(id)) && (isCoach || id !== leftOut)),
  ).map(({ id, title }) => ({ id, title: isCoach ? title : paramEnumToText(id, isMetric) }));
}
