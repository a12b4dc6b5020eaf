/*
 * Checks the rounding of nutrient sums and the limits of a day.
 */
import { accumulateNutritionValues, createDateRange } from './nutrition';

// Rounding comes after adding: 0.2 and 0.3 make 0.5 and so 1, where rounding first would give 0.
test.each([
  [[], 0],
  [[{ value: 0.2 }, { value: 0.3 }], 1],
  [[{ value: 0.4 }, {}], 0],
])('the samples %j make %s', (samples, sum) => expect(accumulateNutritionValues(samples)).toBe(sum));

test('a day lasts from its first to its last moment where the device is', () => {
  const { startDate, endDate } = createDateRange('2024-03-05');
  expect(startDate).toEqual(new Date('2024-03-05T00:00:00.000'));
  expect(endDate).toEqual(new Date('2024-03-05T23:59:59.999'));
});
