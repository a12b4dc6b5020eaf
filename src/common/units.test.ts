/*
 * Checks the conversions between stored pounds, inches and seconds and what a user enters or
 * reads, with tables that pair inputs with the expected output. Weights round to a tenth and
 * heights to whole units, so a trip to the other unit and back need not end on the starting
 * number. Types are passed both as numbers and as strings, and either form must reach the same
 * case.
 */
import { console } from '@/core/logger';
import { LEADERBOARD_TYPE_ENUM, PARAM_TYPE_ENUM } from './parameterTypes';
import { imperialToMetric, UnitConversionUtility } from './units';

const { PARAM_TYPE_REPS, PARAM_TYPE_TIME, PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_KG } = PARAM_TYPE_ENUM;
const { serializeLength, deserializeLength, serializeWeight, deserializeWeight, formatValue } =
  UnitConversionUtility;

test.each([
  [100, 45.4, 100.1],
  [225, 102.1, 225.1],
  [0, 0, 0],
])('%s lb are %s kg, and those are %s lb', (pounds, kilograms, back) => {
  // Each direction rounds by itself: 100 lb are 45.3592 kg, kept as 45.4, and 45.4 × 2.20462 gives
  // 100.09, kept as 100.1.
  expect(deserializeWeight(pounds, true)).toBe(kilograms);
  expect(serializeWeight(kilograms, true)).toBe(back);
  expect(deserializeWeight(pounds, false)).toBe(pounds);
});

test('heights are entered and shown in either unit', () => {
  expect(deserializeLength(70, true)).toBe(178);
  expect(deserializeLength(70, false)).toEqual({ feet: 5, inches: 10 });
  expect(serializeLength(5, '10')).toBe(70);
  expect(serializeLength(6)).toBe(72);
  expect(serializeLength(null, null, 180)).toBe(71);
  // Zero inches count as no entry, so the three are not all filled and nothing is refused; the
  // centimetres then win over the 5 feet.
  expect(serializeLength(5, 0, 180)).toBe(71);
});

test('a height in both units or in none is refused', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  expect(serializeLength()).toBeNull();
  expect(serializeLength(5, 10, 178)).toBeNull();
  // One logged error for each refusal, beside the null that the caller gets.
  expect(error).toHaveBeenCalledTimes(2);
});

test.each([
  ['01:15.50', PARAM_TYPE_TIME, 75.5, false, false],
  [5, PARAM_TYPE_REPS, 5, false, false],
  ['01:15.50', LEADERBOARD_TYPE_ENUM.TIME, 75.5, true, false],
  ['225 lbs', LEADERBOARD_TYPE_ENUM.WEIGHT, 225, true, false],
  ['102.1 kgs', String(LEADERBOARD_TYPE_ENUM.WEIGHT), 102.1, true, true],
  ['12 Rnds', LEADERBOARD_TYPE_ENUM.ROUNDS, 12, true, false],
  ['90 sec', LEADERBOARD_TYPE_ENUM.SECONDS, 90, true, false],
])('shows "%s"', (text, type, value, isLeaderboard, useMetric) => {
  expect(formatValue(type, value, isLeaderboard, useMetric)).toBe(text);
});

test.each([
  [225, PARAM_TYPE_WEIGHT, false, 225, 'Lb'],
  [225, String(PARAM_TYPE_WEIGHT), true, 102.1, 'Kg'],
  ['MAX', PARAM_TYPE_WEIGHT, true, 'MAX', 'Kg'],
  [60, PARAM_TYPE_WEIGHT_KG, false, 60, 'Kg'],
  [5, PARAM_TYPE_REPS, true, 5, 'Reps'],
])('%s of type %s (metric: %s) reads %s %s', (value, type, useMetric, displayValue, displayUnits) => {
  // A word keeps its text but still takes the metric unit, while PARAM_TYPE_WEIGHT_KG reads "Kg"
  // without being converted.
  expect(UnitConversionUtility.setDisplayValuesAndUnits(value, type, useMetric)).toEqual({
    displayValue,
    displayUnits,
  });
});

test.each([
  [1, 0.5],
  [45, 20.5],
  [100, 45.5],
  [225, 102],
  [315, 143],
  [500, 227],
])('a step of %d lb is one of %d kg', (pounds, kilograms) => {
  // 45 lb become 20.4 kg; doubled that is 40.8, rounded 41, and halved 20.5.
  expect(imperialToMetric(pounds)).toBe(kilograms);
});
