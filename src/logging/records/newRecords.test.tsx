/*
 * Checks records against two stores: the app's, which holds the open session and its sets, and the
 * one for server data, where a fake server's answers about earlier lifts end up. `load` fills
 * both, mounts `useSetRecords` beside the query that brings the goal, and returns the hook's
 * result, a map from set number to reps. The tests then log sets and compare the announcements,
 * the marks from the hook and in places the session summary. The answers have to be in before a
 * set is logged, since a record is judged against them.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { selectSessionRecords } from '@/analytics/summary/sessionRecords';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_KG } from '@/common/parameterTypes';
import { ServerDataContext, serverData, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { getLiftGoal, getLiftRecords, type LoggedLift, useLiftStandingQuery } from '@/leaderboard/api';
import { logExercise } from '@/logging/cell';
import { startLogging, stopLogging } from '@/logging/openSession';
import type { SavedExercisePayload } from '@/training/api';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import type { SetNumber } from '@/training/sets';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, type Patch } from '@/training/training';
import { type TrainingExercise, TrainingTransform } from '@/training/trainingTransform';
import { type NewLiftRecord, ACTIONS as RECORD_ACTIONS } from './newLiftRecord';
import { useSetRecords } from './useSetRecords';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch } = getStore();
const [USER, SQUAT, SESSION, EXERCISE] = [7, 31, 100, 11];
const announced: NewLiftRecord[] = [];
// The record is cleared as soon as it is noted, so that two records from one change are both seen
// and neither is added again later.
getStore().subscribe(() => {
  const record = getState().newLiftRecord;
  if (!record) return;
  announced.push(record);
  dispatch({ type: RECORD_ACTIONS.CELEBRATED });
});

beforeEach(() => {
  server.reset();
  dispatch(userInitialized({ id: USER }));
  announced.length = 0;
});

const FILTERS = { gender: '0' };

/** A set of 5 that the server has, of another session unless said otherwise. */
const lifted = (weight: number, place: Partial<LoggedLift> = {}) => ({
  reps: 5,
  weight,
  isMetric: false,
  savedWorkoutSetExerciseId: 900,
  setNumber: 1,
  filters: FILTERS,
  ...place,
});

const RECORDS = 'GET v5/exercises/31/personalRecords';

/**
 * Three sets of 5 x 135 in an open session, and what was lifted before: the best of five and three reps, nothing with
 * eight. The sets that hold a record now are read like those of the table.
 */
async function load(exercise: Partial<SavedExercisePayload> = {}) {
  const blocks = [{ id: 10, exercises: [{ id: EXERCISE, exercise_id: SQUAT, ...exercise }] }];
  const trees = TrainingTransform.deserializeSessions([sessionPayload({ id: SESSION, blocks })]);
  dispatch({ type: ACTIONS.RESTORED, payload: { training: {} } });
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...flattenSessions(trees) });
  dispatch(startLogging(SESSION));
  const lift = { userId: USER, exerciseId: SQUAT };
  // Answers cached by the case before could otherwise stand in for the ones set below.
  serverDataStore.dispatch(serverData.util.resetApiState());
  server.answer(RECORDS, { body: [lifted(100, { reps: 3 }), lifted(100)] });
  // An increase of 10 on the best of 100 makes a goal of 110, for three reps as well as for five.
  const goal = { weightIncrease: 10, weightIncreaseUnits: 'lb', numberOfPeople: 4 };
  server.answer('GET v5/exercises/31/relationalStats', { body: { goal } });
  const { result } = renderHook(
    () => {
      // Loads the goal, as the card above the sets does.
      useLiftStandingQuery({ ...lift, selection: FILTERS, weight: 100 });
      return useSetRecords(find(getState().training.exerciseLookup, EXERCISE) as TrainingExercise);
    },
    {
      wrapper: ({ children }) => (
        <Provider store={getStore()}>
          <Provider store={serverDataStore} context={ServerDataContext}>
            {children}
          </Provider>
        </Provider>
      ),
    },
  );
  // Nothing may be logged until the goal is in: the thunk that celebrates reads it at once and
  // does not wait.
  await waitFor(() => expect(getLiftGoal(lift, 5)).toMatchObject({ weight: 110 }));
  return result;
}

/**
 * With `made` at 0 the tick is taken back while the weight is still written.
 */
const log = (set: SetNumber, weight: number, made: 0 | 1 = 1) =>
  act(() =>
    dispatch(logExercise({ id: EXERCISE, [`param_${set}_made`]: made, [`param_2_data_${set}`]: weight })),
  );

const weightFirst = { param_1_type: PARAM_TYPE_WEIGHT, param_2_type: PARAM_TYPE_REPS };

// A kettlebell of 48 kg is about 105.8 lb, so it beats the best of 100 but stays short of the goal
// of 110, and nobody is passed. Several sets changed at once bring one announcement for each count
// of reps: 120 outdoes 105.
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
  ['with half a rep', {}, { id: 11, param_1_made: 1, param_1_data_1: 4.5 }, []],
  ['past the goal', {}, { id: 11, param_1_made: 1, param_2_data_1: 110 }, ['5 x 110, passed 4']],
  [
    'weight before reps',
    { ...weightFirst, param_1_data_1: 110, param_2_data_1: 3 },
    { id: 11, param_1_made: 1 },
    ['3 x 110, passed 4'],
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
])('a set that is %s', async (_case, exercise, changes, expected) => {
  await load(exercise);
  await act(() => dispatch(logExercise(changes)));
  const texts = announced.map(
    ({ reps, weight, numberOfPeople }) =>
      `${reps} x ${weight}${numberOfPeople ? `, passed ${numberOfPeople}` : ''}`,
  );
  expect(texts).toEqual(expected);
});

test('the next set has to beat the record, and takes over its mark until it is taken back', async () => {
  const records = await load();
  // 220 and 221 each beat what was there before, so both are announced, and the mark moves to set
  // 2.
  await log(1, 220);
  await log(2, 221);
  await waitFor(() => expect(records.current).toEqual({ 2: 5 }));
  await log(1, 221);
  await log(3, 225);
  await waitFor(() => expect(records.current).toEqual({ 3: 5 }));
  expect(announced.map(({ weight }) => weight)).toEqual([220, 221, 225]);

  const inSummary = () => selectSessionRecords(getState(), SESSION).map(({ reps, weight }) => [reps, weight]);
  // Without set 3, sets 1 and 2 are level at 221, and the first of them holds the record.
  await log(3, 225, 0);
  await waitFor(() => expect(records.current).toEqual({ 1: 5 }));
  expect(inSummary()).toEqual([[5, 221]]);
  // Both are below the 100 of the earlier session, so no set holds a record, and losing one
  // announces nothing.
  await log(1, 90);
  await log(2, 95);
  await waitFor(() => expect(records.current).toEqual({}));
  expect(inSummary()).toEqual([]);
  expect(announced).toHaveLength(3);
});

test('an answer from before a set takes back none of its records, and one that names a corrected set is not believed', async () => {
  const records = await load();
  const loaded = () => getLiftRecords({ userId: USER, exerciseId: SQUAT });
  // The answer shrinks from two records to one, so its length shows when the reload has come. It
  // knows nothing of the 120, which must keep its mark.
  server.answer(RECORDS, { body: [lifted(100)] });
  await log(1, 120);
  await waitFor(() => expect(loaded()).toHaveLength(1));
  // Now the server counts set 1 itself as the best, and names the 115 that stood before it.
  server.answer(RECORDS, {
    body: [{ ...lifted(120, { savedWorkoutSetExerciseId: EXERCISE }), before: lifted(115) }],
  });
  await log(2, 110);
  expect(records.current).toEqual({ 1: 5 });
  expect(announced.map(({ weight }) => weight)).toEqual([120]);
  await waitFor(() => expect(loaded()).toMatchObject([{ weight: 120 }]));
  // Once set 1 is taken back, the cached 120 has no set behind it. The 115 counts again, and the
  // 110 in set 2 is below it, so no mark is left.
  await log(1, 120, 0);
  // The best is one of another session again.
  await waitFor(() => expect(records.current).toEqual({}));
  const answer = { reps: 5, weight: 120, exercise: { id: SQUAT, title: 'Back Squat' } };
  expect(selectSessionRecords(getState(), SESSION, [answer])).toEqual([]);
});

test('without a signal the same people are passed once', async () => {
  await load();
  server.cut();
  // 110 reaches the goal exactly and passes its 4 people. 115 is a record too, but no new goal can
  // come, and the old one was already reached.
  await log(1, 110);
  await log(2, 115);
  expect(announced.map(({ weight, numberOfPeople }) => [weight, numberOfPeople])).toEqual([
    [110, 4],
    [115, undefined],
  ]);
});

test('nothing is celebrated while the history is corrected, or before anybody knows what was lifted', async () => {
  await load();
  // With no open session a logged set counts as a correction, so 300 is not announced.
  dispatch(stopLogging());
  await log(1, 300);
  dispatch(startLogging(SESSION));
  // Cut first, so that the mounted hooks cannot load the answers again after the reset. With
  // nothing known, 310 cannot be called a record.
  server.cut();
  act(() => void serverDataStore.dispatch(serverData.util.resetApiState()));
  await log(2, 310);
  expect(announced).toEqual([]);
});
