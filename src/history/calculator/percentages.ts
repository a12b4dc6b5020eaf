/*
 * Pure calculations behind the calculator, all giving whole numbers for whole input.
 */
import { PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import type { TrainingExercise } from '@/training/trainingTransform';

const FIXED = [105, 100, 95, 90, 85, 80, 75, 70, 60, 50];

export const percentageOf = (percent: number, weight: number) => Math.round((percent * weight) / 100);

export const fixedPercentages = (weight: number) =>
  FIXED.map((percent) => ({ percent, result: percentageOf(percent, weight) }));

const STEP = 5;

export const stepUp = (value: number) => value - (value % STEP) + STEP;
/**
 * On a multiple of 5 the remainder is 0, so || takes a full step: 85 leads to 80, while 83 loses
 * only 3.
 */
export const stepDown = (value: number) => Math.max(0, value - (value % STEP || STEP));

const POUNDS_PER_KILOGRAM = 2.20462;

/** The same weight in the other unit, as a whole number. */
export const inOtherUnit = (weight: number, isMetric: boolean) =>
  Math.round(isMetric ? weight / POUNDS_PER_KILOGRAM : weight * POUNDS_PER_KILOGRAM);

type Prescription = Pick<TrainingExercise, 'param_1_type' | 'param_2_type' | 'param_1_rx_1' | 'param_2_rx_1'>;

const USUAL_PERCENTAGE = 80;

/** What the first set of an exercise asks for. */
export function prescribedPercentage(exercise?: Prescription) {
  // The second parameter is looked at first, so it wins if both are percentages.
  for (const param of [2, 1] as const) {
    if (exercise?.[`param_${param}_type`] !== PARAM_TYPE_WEIGHT_PERCENT) continue;
    // parseInt cuts 72.5 to 72; text such as "MAX" gives NaN, and the search goes on.
    const percentage = Number.parseInt(String(exercise[`param_${param}_rx_1`]), 10);
    if (!Number.isNaN(percentage)) return percentage;
  }
  return USUAL_PERCENTAGE;
}
