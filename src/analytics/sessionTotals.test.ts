/*
 * Feeds small session payloads through the same deserializing and flattening that yields training
 * records, then compares the five figures of `processSession`. The rows cover units, unreadable
 * entries, parameter types without volume, exercises without sets and circuits with a score.
 */
import {
  PARAM_TYPE_LINEAR,
  PARAM_TYPE_REPS,
  PARAM_TYPE_TIME,
  PARAM_TYPE_WEIGHT_KG,
} from '@/common/parameterTypes';
import { merge } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { TrainingTransform } from '@/training/trainingTransform';
import { processSession } from './sessionTotals';

type Block = Parameters<typeof sessionPayload>[0]['blocks'][number];

/**
 * Marks two sets as made. The payload's third set stays open, hence the 2 of 3 in many rows.
 */
const made = { param_1_made: 1, param_2_made: 1 };

/** The session's figures: weight, reps, exercises, made sets, all sets. */
function totalsOf(blocks: Omit<Block, 'id'>[], useMetric = false) {
  // Blocks are looked up by id, so each needs its own: 10, 20 and so on.
  const numbered = blocks.map((block, index) => ({ ...block, id: 10 * (index + 1) }));
  const [tree] = TrainingTransform.deserializeSessions([sessionPayload({ id: 1, blocks: numbered })]);
  const records = flattenSessions([tree]);
  const { weight, reps, exercises, completedSets, totalSets } = processSession(
    records.sessions[1],
    merge({}, records.blocks),
    merge({}, records.exercises),
    useMetric,
  );
  return [weight, reps, exercises, completedSets, totalSets];
}

const exercise = (fields: object) => [{ exercises: [{ id: 100, ...fields }] }];

// Two sets of 5 at 135 make 1350. The 60 kg loads make 600 kg, or 1322.8 lb. With 'MAX' reps in
// set 1 and '-' as load in set 2 neither set has volume, but the 5 reps of set 2 still count. Time
// beside reps adds up the second parameter alone: 135 twice is 270. A circuit's score is a set of
// its own, so a finished one has 2 of 2, and '0.00' is no score.
test.each<[string, Omit<Block, 'id'>[], boolean, number[]]>([
  ['nothing', [], false, [0, 0, 0, 0, 0]],
  ['two made sets of five at 135 lb', exercise(made), false, [1350, 10, 1, 2, 3]],
  ['the same in kilograms, the sum rounded', exercise(made), true, [612.3, 10, 1, 2, 3]],
  [
    'loads that are kilograms for everybody',
    exercise({ ...made, param_2_type: PARAM_TYPE_WEIGHT_KG, param_2_data_1: 60, param_2_data_2: 60 }),
    false,
    [1322.8, 10, 1, 2, 3],
  ],
  [
    'a progression, logged in kilograms',
    exercise({ ...made, param_2_type: PARAM_TYPE_LINEAR, isMetric: true }),
    true,
    [1350, 10, 1, 2, 3],
  ],
  [
    'sets without a number',
    exercise({ ...made, param_1_data_1: 'MAX', param_2_data_2: '-' }),
    false,
    [0, 5, 1, 2, 3],
  ],
  [
    'time, which has no volume',
    exercise({ ...made, param_1_type: PARAM_TYPE_TIME, param_2_type: PARAM_TYPE_REPS }),
    false,
    [0, 270, 1, 2, 3],
  ],
  [
    'an exercise that is only ticked off',
    exercise({ no_sets: 1, param_count: 0, completed: true }),
    false,
    [0, 0, 1, 1, 1],
  ],
  [
    'a circuit with a score',
    [{ exercises: [], plain_text: true, completed: true, is_test: true, test_data_1: '7' }],
    false,
    [0, 0, 1, 2, 2],
  ],
  [
    'a circuit whose score is missing',
    [{ exercises: [], plain_text: true, is_test: true, test_data_1: '0.00' }],
    false,
    [0, 0, 0, 0, 2],
  ],
])('%s', (_case, blocks, useMetric, totals) => {
  expect(totalsOf(blocks, useMetric)).toEqual(totals);
});
