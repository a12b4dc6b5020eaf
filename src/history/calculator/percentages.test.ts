/*
 * Pins down the arithmetic of the calculator: rounding of loads, the targets of the arrows,
 * conversion between units, and the percentage it starts with.
 */
import { PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import type { SetValue } from '@/training/sets';
import { fixedPercentages, inOtherUnit, prescribedPercentage, stepDown, stepUp } from './percentages';

// 90 % of 225 is 202.5 and gives 203; 50 % is 112.5 and gives 113.
test('the loads for 225, halves rounded up', () => {
  const loads = fixedPercentages(225).map(({ result }) => result);
  expect(loads).toEqual([236, 225, 214, 203, 191, 180, 169, 158, 135, 113]);
});

// The rows cover a value between two steps, one on a step, one below the first step, and zero,
// where the lower arrow stays put.
test.each([
  [83, 80, 85],
  [85, 80, 90],
  [3, 0, 5],
  [0, 0, 5],
])('from %d the arrows lead to %d and %d', (value, down, up) => {
  expect([stepDown(value), stepUp(value)]).toEqual([down, up]);
});

test('a weight comes back from the other unit', () => {
  expect(inOtherUnit(225, true)).toBe(102);
  expect(inOtherUnit(102, false)).toBe(225);
});

const [REPS, PERCENT] = [PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT_PERCENT];
// A fraction is cut off, not rounded, the second parameter wins over the first, and text without a
// number leads to 80.
test.each<[kinds: [number, number], values: [SetValue, SetValue], expected: number]>([
  [[REPS, PERCENT], [5, 72.5], 72],
  [[PERCENT, REPS], ['65', 5], 65],
  [[PERCENT, PERCENT], [60, 70], 70],
  [[REPS, PERCENT], [5, 'MAX'], 80],
  [[REPS, REPS], [5, 5], 80],
])('kinds %j with %j start at %d %%', ([first, second], [one, two], expected) => {
  const exercise = { param_1_type: first, param_2_type: second, param_1_rx_1: one, param_2_rx_1: two };
  expect(prescribedPercentage(exercise)).toBe(expected);
});
