/*
 * Holds describeSets to the wording of the app's getPrescription, over 19 by 19 pairs of kinds
 * with six lists of sets: 2166 cases, all in pounds.
 */
import { getPrescription } from '@/common/prescription';
import type { SetValue } from '@/training/sets';
import { describeSets } from './prescriptionText.ts';

const KINDS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 17, 18, 19];

const SETS: [SetValue, SetValue][][] = [
  [],
  [[null, null]],
  [
    [5, 135],
    [5, 135],
    [5, 135],
  ],
  [
    [5, 75.5],
    [3, 90],
    [0, 'MAX'],
  ],
  [
    ['MAX', '-'],
    ['MAX', ''],
  ],
  [
    [8, null],
    [8, null],
  ],
];

test('the server words every prescription as the app does', () => {
  for (const first of KINDS) {
    for (const second of KINDS) {
      for (const sets of SETS) {
        // The app's record numbers sets from 1: a second set of 3 and 90 becomes param1Data2 and
        // param2Data2.
        const values = sets.flatMap(([one, two], index) => [
          [`param1Data${index + 1}`, one],
          [`param2Data${index + 1}`, two],
        ]);
        const record = {
          param1Type: first,
          param2Type: second,
          setCount: sets.length,
          ...Object.fromEntries(values),
        };
        expect(describeSets([first, second], sets, false)).toBe(getPrescription(record));
      }
    }
  }
  // The loop never asks for metric units, so this covers them.
  expect(describeSets([3, 1], [[5, 135]], true)).toBe('1 x 5 @ 61.2 kg');
});
