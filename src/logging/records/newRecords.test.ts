/*
 * Checks which logged sets are announced as personal records, by dispatching to the app's store
 * with the network stubbed. `load` puts one exercise with its earlier bests and goals into the
 * store, `logExercise` changes sets, and a store subscriber collects the announcements in
 * `announced`. The table gives one change per case and the announcements it must bring, written as
 * text. The last test logs several sets in a row to follow how the bar rises.
 */
import { getState, getStore } from '@/app/store';
import { PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_KG } from '@/common/parameterTypes';
import { REHYDRATE } from '@/core/device/persistence';
import { userInitialized } from '@/core/user/user';
import { logExercise } from '@/logging/cell';
import type { SavedExercisePayload } from '@/training/api';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, type Patch } from '@/training/training';
import { type TrainingExercise, TrainingTransform } from '@/training/trainingTransform';
import { type NewLiftRecord, ACTIONS as RECORD_ACTIONS } from './newLiftRecord';

jest.mock('@/core/logger');

const { dispatch } = getStore();
const [USER, SQUAT] = [7, 31];
const announced: NewLiftRecord[] = [];
// Clearing the record at once makes room for the next: several records from one change arrive one
// by one, and none is collected twice on a later store update. The nested dispatch calls this
// subscriber again, which then finds null and returns.
getStore().subscribe(() => {
  const record = getState().newLiftRecord;
  if (!record) return;
  announced.push(record);
  dispatch({ type: RECORD_ACTIONS.CELEBRATED });
});

beforeEach(() => {
  // Requests get an empty answer with status 200, so no case depends on a network.
  global.fetch = (async () => ({
    status: 200,
    headers: new Headers(),
    text: async () => '{}',
  })) as unknown as typeof fetch;
  dispatch(userInitialized({ id: USER }));
  announced.length = 0;
});

/** Three sets of 5 x 135, and what was lifted before: the best of five and three reps, nothing with eight. */
function load(exercise: Partial<SavedExercisePayload> = {}, isMetric = false) {
  const blocks = [{ id: 10, exercises: [{ id: 11, exercise_id: SQUAT, ...exercise }] }];
  const trees = TrainingTransform.deserializeSessions([sessionPayload({ id: 100, blocks })]);
  dispatch({ type: ACTIONS.RESTORED, payload: { training: {} } });
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...flattenSessions(trees) });
  // A null weight says that nothing was lifted with eight reps, so a first set of eight is a
  // record. Four reps have no entry at all, and a set of four is not announced.
  const best = {
    3: { weight: 100, isMetric },
    5: { weight: 100, isMetric },
    8: { weight: null, isMetric: false },
  };
  const goals = { 3: { weight: 105, numberOfPeople: 12 }, 5: { weight: 110, numberOfPeople: 4 } };
  dispatch({
    type: REHYDRATE,
    payload: {
      liftPersonalRecordLookup: { [USER]: { [SQUAT]: best } },
      liftPersonalRecordGoalLookup: { [USER]: { [SQUAT]: goals } },
      liftPersonalRecords: {},
    },
  });
}

const weightFirst = { param_1_type: PARAM_TYPE_WEIGHT, param_2_type: PARAM_TYPE_REPS };

// The bar for five reps is 100 lb: 45.4 kg is about 100.1 lb and does not count as more, 45.5 kg
// is about 100.3 lb and does. Reaching a goal exactly, 110 for five reps, already passes its
// people.
test.each<[string, Partial<SavedExercisePayload>, Patch<TrainingExercise>, string[]]>([
  ['heavier', {}, { id: 11, param_2_made: 1, param_2_data_2: '101' }, ['5 x 101']],
  ['as heavy', {}, { id: 11, param_2_made: 1, param_2_data_2: '100' }, []],
  ['missed', {}, { id: 11, param_2_made: 2, param_2_data_2: '101' }, []],
  ['only typed', {}, { id: 11, param_2_data_2: '101' }, []],
  [
    'the first with these reps',
    {},
    { id: 11, param_1_made: 1, param_1_data_1: 8, param_2_data_1: 40 },
    ['8 x 40'],
  ],
  ['without a load', {}, { id: 11, param_1_made: 1, param_1_data_1: 8, param_2_data_1: '' }, []],
  ['with reps of which nothing is known', {}, { id: 11, param_1_made: 1, param_1_data_1: 4 }, []],
  ['past the goal', {}, { id: 11, param_1_made: 1, param_2_data_1: 110 }, ['5 x 110, passed 4']],
  [
    'weight before reps',
    { ...weightFirst, param_1_data_1: 105, param_2_data_1: 3 },
    { id: 11, param_1_made: 1 },
    ['3 x 105, passed 12'],
  ],
  [
    'all at once: the heaviest for each count of reps, the first of equals',
    { param_2_data_1: 105, param_2_data_2: 120, param_1_data_3: 3, param_2_data_3: 101 },
    { id: 11, param_1_made: 1, param_2_made: 1, param_3_made: 1 },
    ['3 x 101', '5 x 120, passed 4'],
  ],
  // The heavier set was there before: only what is logged now counts.
  ['beside an old one', { param_2_made: 1 }, { id: 11, param_1_made: 1, param_2_data_1: 90 }, []],
  [
    'no more than that in kilograms',
    {},
    { id: 11, isMetric: true, param_1_made: 1, param_2_data_1: 45.4 },
    [],
  ],
  ['more in kilograms', {}, { id: 11, isMetric: true, param_1_made: 1, param_2_data_1: 45.5 }, ['5 x 45.5']],
  [
    'kettlebells, which are always in kilograms',
    { param_2_type: PARAM_TYPE_WEIGHT_KG, param_2_data_1: 48 },
    { id: 11, param_1_made: 1 },
    ['5 x 48'],
  ],
])('a set that is %s', (_case, exercise, changes, expected) => {
  load(exercise);
  dispatch(logExercise(changes));
  const texts = announced.map(
    ({ reps, weight, numberOfPeople }) =>
      `${reps} x ${weight}${numberOfPeople ? `, passed ${numberOfPeople}` : ''}`,
  );
  expect(texts).toEqual(expected);
});

test('the next set has to beat the record, and takes over its mark', () => {
  // The best is 100 kg here, about 220.5 lb, so 220 falls short and 221 beats it. Set 1 then only
  // equals set 2, and 225 in set 3 takes the mark alone.
  load({}, true);
  const log = (set: 1 | 2 | 3, weight: number) =>
    dispatch(logExercise({ id: 11, [`param_${set}_made`]: 1, [`param_2_data_${set}`]: weight }));
  log(1, 220);
  log(2, 221);
  expect(getState().liftPersonalRecords[11]).toMatchObject({ 2: { reps: 5, weight: 221 } });
  log(1, 221);
  log(3, 225);
  expect(Object.keys(getState().liftPersonalRecords[11])).toEqual(['3']);
  expect(announced.map(({ weight }) => weight)).toEqual([221, 225]);
});
