/*
 * Pins down how the numbers of parameter types, leaderboards and block categories become words,
 * and what comes back for numbers without a name.
 */
import {
  blockCategoryToText,
  getLeaderboardUnits,
  getParamType,
  isLeaderboardValueSet,
  leaderboardEnumToText,
  paramEnumToAbbriv,
  paramEnumToText,
} from './parameterTypes';

test('types are read as numbers and as texts, and only pounds turn into kilograms', () => {
  // `true` asks for kilograms: it changes type 1, which is otherwise in pounds. Type 19 is in
  // kilograms without it.
  expect([paramEnumToText(1), paramEnumToText('1', true), paramEnumToText('19')]).toEqual([
    'Weight (lb)',
    'Weight (kg)',
    'Weight (kg)',
  ]);
  expect([paramEnumToAbbriv(1, true), paramEnumToAbbriv(2, true), paramEnumToAbbriv(9)]).toEqual([
    'Kg',
    '%',
    'LWP',
  ]);
  expect([getLeaderboardUnits(3), getLeaderboardUnits('4')]).toEqual(['rounds', '']);
});

test('a type or category without a name has an empty text', () => {
  expect([
    paramEnumToText(16),
    leaderboardEnumToText(0),
    getLeaderboardUnits(9),
    blockCategoryToText(9),
  ]).toEqual(['', '', '', '']);
  expect(getParamType(16)).toBeNull();
  // Type 0 exists and has a title, so a lookup must not take a 0 for a missing type.
  expect(getParamType(0)).toEqual({ id: 0, title: '-' });
});

// '0.00' is a text that isn't empty, yet not a score: what counts is its value as a number.
test.each([
  ['12.50', true],
  [7, true],
  ['0', false],
  ['0.00', false],
  ['', false],
  [null, false],
  [undefined, false],
])('a score of %j is set: %s', (value, isSet) => {
  expect(isLeaderboardValueSet(value)).toBe(isSet);
});
