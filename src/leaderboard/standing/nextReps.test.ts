/*
 * Checks getNextReps with a table of planned repetitions, logged marks and the expected result,
 * where a mark of 0 means not logged and both 1 and 2 mean logged.
 */
import type { TrainingExercise } from '@/training/trainingTransform';
import { getNextReps } from './nextReps';

const REPS = 3;
const WEIGHT = 1;

test.each([
  ['the first set while nothing is logged', [5, 4, 3], [0, 0, 0], 5],
  ['the one after the last that is logged', [5, 4, 3], [1, 0, 0], 4],
  ['not a gap before it', [5, 4, 3, 2], [1, 0, 1, 0], 2],
  ['the last one when all are logged', [5, 4, 3], [1, 1, 2], 3],
  ['as many as possible', ['MAX'], [0], 'MAX'],
  ['none where nothing is planned', [''], [0], null],
  ['none without sets', [], [], null],
])('%s', (_, reps, made, expected) => {
  // Runs each case twice, with the repetitions as first and as second parameter. Planned [5, 4, 3]
  // becomes param_1_data_1: 5, param_1_data_2: 4 and so on, as sets count from 1.
  for (const param of [1, 2]) {
    const exercise = {
      param_1_type: param === 1 ? REPS : WEIGHT,
      param_2_type: param === 2 ? REPS : WEIGHT,
      instanceSetCount: reps.length,
      ...Object.fromEntries(reps.map((value, index) => [`param_${param}_data_${index + 1}`, value])),
      ...Object.fromEntries(made.map((value, index) => [`param_${index + 1}_made`, value])),
    };
    expect(getNextReps(exercise as unknown as TrainingExercise)).toBe(expected);
  }
});
