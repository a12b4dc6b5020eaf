/*
 * Works the logging keypad as a user would and checks what ends up in the store. A case is written
 * as a line of steps such as '1.2, type 5, log'; `act` translates each step into dispatches on the
 * app's store, and the exercise is then compared with the fields that the case names. `load`
 * replaces the training data and `beforeEach` closes the cell, so that cases do not build on each
 * other. The tests after the table cover the session's clock, a deleted session, the score of a
 * block and the record of a circuit.
 */
import { getState, getStore } from '@/app/store';
import type { ValueKey } from '@/common/kit/keypad/pressCustomKey';
import {
  PARAM_TYPE_REPS,
  PARAM_TYPE_TIME,
  PARAM_TYPE_WEIGHT,
  PARAM_TYPE_WEIGHT_PERCENT,
} from '@/common/parameterTypes';
import { userInitialized } from '@/core/user/user';
import { selectCircuitRecord } from '@/history/records/circuitRecord';
import type { PrescribedExercisePayload, SavedExercisePayload } from '@/training/api';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import type { ParamNumber, SetNumber } from '@/training/sets';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { closeCell } from './editedCell';
import {
  enterValue,
  finishTyping,
  keepValue,
  openCell,
  saveValue,
  setMetric,
  toggleMade,
  toggleRx,
  updateTimeValue,
} from './saveValue';
import { addSet, removeSet, toggleCompleteTable, toggleSet } from './sets/logSets';

jest.mock('@/core/logger');

const { dispatch } = getStore();
const ID = 11;

type Exercise = Partial<SavedExercisePayload> & { prescribed?: Partial<PrescribedExercisePayload> };

/** Three sets of 5 x 135, and what a case has in their place. */
function load(exercise: Exercise = {}, saved = {}) {
  const payload = sessionPayload({
    id: 100,
    saved,
    blocks: [{ id: 10, exercises: [{ id: ID, ...exercise }] }],
  });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  // Nothing is left of the last case.
  dispatch({ type: ACTIONS.RESTORED, payload: { training: {} } });
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
}
/**
 * Functions, so that each call reads the state of that moment.
 */
const exercise = () => find(getState().training.exerciseLookup, ID);
const session = () => find(getState().training.sessionLookup, 100);
const shown = () => getState().loggingInput?.newValue;

/**
 * `log` marks the set as made and turns an empty value into zero; `done` saves without either, so
 * an empty time stays null. `autofill` copies the value to the sets below and leaves them
 * unmarked.
 */
const steps = {
  log: () => dispatch(saveValue({ marksSet: true, takesZero: true })),
  'tap beside': () => dispatch(finishTyping()),
  autofill: () => dispatch(saveValue({ fillsDown: true })),
  done: () => dispatch(saveValue()),
  leave: () => dispatch(keepValue()),
  miss: () => dispatch(toggleMade()),
  kg: () => dispatch(setMetric(true)),
  lb: () => dispatch(setMetric(false)),
  DEL: () => dispatch(enterValue('DEL')),
  'add set': () => dispatch(addSet(ID)),
  'remove set': () => dispatch(removeSet(ID)),
  'all sets': () => dispatch(toggleCompleteTable(ID)),
};

/** "2.1" opens the first value of set 2, "tick 2" presses its button, "95.5 s" is typed as a time, the rest as keys. */
function act(step: string) {
  // A step is tried as a name first, then as a cell, a button and a time; what fits none of them
  // is typed key by key. A new named step therefore has to be added to `steps`, and digits that
  // could be read as a cell need the word 'type' in front: '1.2' opens a cell, 'type 1.2' presses
  // three keys.
  const cell = /^(\d+)\.([12])$/.exec(step);
  const ticked = /^tick (\d+)$/.exec(step);
  const time = /^([\d.]+) s$/.exec(step);
  if (step in steps) steps[step as keyof typeof steps]();
  else if (cell) {
    const [set, param] = [Number(cell[1]) as SetNumber, Number(cell[2]) as ParamNumber];
    dispatch(openCell({ exerciseId: ID, set, param }));
  } else if (ticked) dispatch(toggleSet(ID, Number(ticked[1]) as SetNumber));
  else if (time) dispatch(updateTimeValue(Number(time[1])));
  else {
    const keys = step.replace('type ', '');
    // The keypad's digits are numbers, and its point is a string.
    for (const key of keys) dispatch(enterValue((key === '.' ? key : Number(key)) as ValueKey));
  }
}

beforeEach(() => {
  // Requests are answered with an empty body and status 200, without a network.
  global.fetch = (async () => ({
    status: 200,
    headers: new Headers(),
    text: async () => '{}',
  })) as unknown as typeof fetch;
  // The cases share one store, and a cell left open by one could take the keys of the next.
  dispatch(closeCell());
});

const reps = { param_1_type: PARAM_TYPE_REPS, param_2_type: 0 };
/**
 * A single value per set: the first is still empty, the second has a plan of 95.5.
 */
const time = { param_1_type: PARAM_TYPE_TIME, param_2_type: 0, param_1_data_1: null, param_1_data_2: 95.5 };

// Typed values are kept as strings, untouched ones as the numbers of the plan, so '8' or 5 in an
// expectation also tells whether the cell was typed in. The marks are 0 for open, 1 for made and 2
// for missed. In the cases with units, 135 lb becomes 61.2 kg in a set nobody has touched. 'There
// and back' must give the value first typed: by way of a rounded 45.9 kg, 101.3 lb would come back
// as 101.2.
test.each<[string, Exercise, string, object]>([
  // Typing and keeping
  ['the first digit replaces', {}, '1.2, type 5, log', { param_2_data_1: '5', param_1_made: 1 }],
  ['up to five digits', {}, '1.2, type 1234567, log', { param_2_data_1: '12345' }],
  ['a point first', {}, '1.2, type .5, log', { param_2_data_1: '0.5' }],
  ['quarter kilos', {}, '1.2, type 12.55, log', { param_2_data_1: '12.55' }],
  ['a point at the end', {}, '1.2, type 12.5, DEL, log', { param_2_data_1: '12' }],
  ['a corrected digit', {}, '1.2, type 12.5, DEL, type 7, log', { param_2_data_1: '12.7' }],
  ['an emptied value', {}, '1.2, DEL, log', { param_2_data_1: '0', param_1_made: 1 }],
  ['the next cell', {}, '1.1, type 8, 1.2, type 90, log', { param_1_data_1: '8', param_2_data_1: '90' }],
  [
    'typing in one cell, logging in another',
    {},
    '1.1, type 8, 2.1, log',
    { param_1_data_2: 5, param_1_made: 0 },
  ],
  ['the same cell again', {}, '1.1, type 8, 1.1, type 2, log', { param_1_data_1: '82' }],
  [
    'another set added',
    {},
    '3.2, type 90, add set',
    { param_2_data_3: '90', param_2_data_4: '90', param_4_made: 0 },
  ],
  ['the app left while typing', {}, '1.2, type 9, leave, type 0, done', { param_2_data_1: '90' }],
  // Made or missed
  ['as planned', {}, '1.1, log', { param_1_data_1: 5, param_1_made: 1 }],
  ['missed', {}, '1.1, type 3, miss, log', { param_1_data_1: '3', param_1_made: 2 }],
  [
    'missed, then the load corrected',
    {},
    '1.1, type 3, miss, 1.2, type 90, log, 2.2, log',
    { param_2_data_1: '90', param_1_made: 2, param_2_made: 1 },
  ],
  ['missed by mistake', {}, '1.1, type 3, miss, miss, log', { param_1_made: 1 }],
  ['typed, with a tap beside', {}, '1.1, type 3, tap beside', { param_1_data_1: '3', param_1_made: 1 }],
  ['typed in the other cell', {}, '1.1, type 3, 1.2, tap beside', { param_1_made: 1 }],
  ['typed, then both cells looked at', {}, '1.1, type 3, 1.2, 1.1, tap beside', { param_1_made: 1 }],
  ['missed, with a tap beside', {}, '1.1, miss, tap beside', { param_1_made: 2 }],
  ['looked at, with a tap beside', {}, '1.1, tap beside', { param_1_made: 0 }],
  ['no longer missed, with a tap beside', { param_1_made: 2 }, '1.1, miss, tap beside', { param_1_made: 1 }],
  ['typed only', {}, '1.1, type 3, done', { param_1_data_1: '3', param_1_made: 0 }],
  ['looked at only', { param_1_data_1: 'MAX' }, '1.1, log', { param_1_data_1: 'MAX', param_1_made: 0 }],
  [
    'with the other value open',
    { param_2_data_1: null },
    '1.1, type 3, log',
    { param_1_data_1: '3', param_1_made: 0 },
  ],
  ['with the other value to find out', { param_2_data_1: 'MAX' }, '1.1, type 3, log', { param_1_made: 0 }],
  [
    'without a weight',
    { param_2_data_1: null },
    '1.1, type 8, log, 1.2, log',
    { param_1_data_1: '8', param_2_data_1: '0', param_1_made: 1 },
  ],
  [
    'an empty weight looked at',
    { param_2_data_1: null },
    '1.2, tap beside',
    { param_2_data_1: null, param_1_made: 0 },
  ],
  ['a weight to find out', { param_2_data_1: 'MAX' }, '1.2, log', { param_2_data_1: 'MAX', param_1_made: 0 }],
  ['with one value only', reps, '1.1, type 3, log', { param_1_data_1: '3', param_1_made: 1 }],
  // Down the column
  [
    'filled down',
    {},
    '2.2, type 100, autofill',
    { param_2_data_1: 135, param_2_data_2: '100', param_2_data_3: '100', param_2_made: 0 },
  ],
  [
    'filled down as it stands',
    { param_2_data_1: 95 },
    '1.2, autofill',
    { param_2_data_2: 95, param_2_data_3: 95 },
  ],
  [
    'an empty time filled down',
    time,
    '1.1, autofill',
    { param_1_data_1: null, param_1_data_2: 95.5, param_1_made: 0 },
  ],
  // Units
  [
    'in kilograms',
    {},
    '1.2, kg, type 60, log',
    { isMetric: true, param_2_data_1: '60', param_2_data_2: 61.2 },
  ],
  [
    'there and back',
    { param_2_data_2: 100 },
    '1.2, type 101.3, kg, lb, log',
    { isMetric: false, param_2_data_1: '101.3', param_2_data_2: 100 },
  ],
  ['switched after typing', {}, '1.2, type 100, kg, log', { isMetric: true, param_2_data_1: '45.4' }],
  [
    'a load for a percentage',
    { param_2_type: PARAM_TYPE_WEIGHT_PERCENT },
    '1.2, kg, done',
    { isMetric: true, param_2_data_1: 61.2 },
  ],
  [
    'weight before reps',
    { param_1_type: PARAM_TYPE_WEIGHT, param_2_type: PARAM_TYPE_REPS },
    '1.1, kg, done',
    { param_1_data_1: 2.3, param_2_data_1: 135 },
  ],
  // Times
  ['a time', time, '1.1, 95.5 s, log', { param_1_data_1: '95.5', param_1_made: 1 }],
  ['a time as planned', time, '2.1, log', { param_1_data_2: 95.5, param_2_made: 1 }],
  ['an empty time', time, '1.1, log', { param_1_data_1: '0', param_1_made: 1 }],
  ['an empty time looked at', time, '1.1, done', { param_1_data_1: null, param_1_made: 0 }],
  // The buttons of sets
  ['one tap', {}, 'tick 2', { param_1_made: 0, param_2_made: 1, param_3_made: 0 }],
  ['two taps', {}, 'tick 2, tick 2', { param_2_made: 0 }],
  ['a missed one', { param_2_made: 2 }, 'tick 2', { param_2_made: 0 }],
  ['ticked while typing', {}, '2.2, type 90, tick 2', { param_2_data_2: '90', param_2_made: 1 }],
  [
    'ticked without a value',
    { param_2_data_2: null },
    'tick 2, type 90, log',
    { param_2_data_2: '90', param_2_made: 1 },
  ],
  ['a time of zero', time, 'tick 1', { param_1_data_1: null, param_1_made: 1 }],
  [
    'all',
    { param_2_made: 2 },
    '1.1, type 3, all sets',
    { param_1_data_1: '3', param_1_made: 1, param_2_made: 1, param_3_made: 1, completed: true },
  ],
  [
    'all undone',
    { param_1_made: 1, param_2_made: 2, param_3_made: 1 },
    'all sets',
    { param_1_made: 0, param_2_made: 0, completed: false },
  ],
  // More and fewer sets
  [
    'one more, for which no percentage is planned',
    { param_2_type: PARAM_TYPE_WEIGHT_PERCENT, prescribed: { param_2_data_3: 80 } },
    'add set',
    { param_2_rx_3: 80, param_2_rx_4: '', param_2_data_4: 135 },
  ],
  ['the prescribed stay', {}, 'remove set', { instanceSetCount: 3, param_1_data_3: 5 }],
  ['one more, one less', {}, 'add set, remove set', { instanceSetCount: 3, setCount: 3, param_1_data_4: '' }],
  [
    'the last open one removed',
    { param_1_made: 1, param_2_made: 1, param_3_made: 1 },
    'add set, remove set',
    { completed: true },
  ],
  ['ten at most', {}, Array(9).fill('add set').join(', '), { instanceSetCount: 10, completed: false }],
])('%s', (_case, planned, actions, expected) => {
  load(planned);
  // Steps are separated by a comma and a space, and each sees the state that the one before has
  // left.
  for (const step of actions.split(', ')) act(step);
  // Fields that a case does not name are not compared.
  expect(exercise()).toMatchObject(expected);
});

test('the clock starts with the first set or exercise that is done, not with what is only typed', () => {
  load();
  // Typing, saving without a mark and filling down must leave the session without a start.
  for (const step of ['1.1', 'type 3', 'done', '1.1', 'autofill']) act(step);
  expect(session()?.startedAt).toBeFalsy();
  act('tick 1');
  const startedAt = session()?.startedAt;
  // Seconds, not milliseconds; a precision of -1 allows a difference of less than five.
  expect(startedAt).toBeCloseTo(Date.now() / 1000, -1);
  // A second set must not move the start.
  act('2.1');
  act('log');
  expect(session()?.startedAt).toBe(startedAt);

  // An exercise without values has no cell to log, so completing it as a whole has to start the
  // clock.
  load({ param_count: 0 });
  act('all sets');
  expect(exercise()?.completed).toBe(true);
  expect(session()?.startedAt).toBeCloseTo(Date.now() / 1000, -1);
});

test('what is typed in a set that somebody deletes is gone with it, and the keypad closes', () => {
  load();
  act('1.1');
  act('type 3');
  // The cell is still open with a 3 in it when its session goes. Logging then must neither fail
  // nor bring the exercise back.
  dispatch({ type: ACTIONS.REMOVE_LOCAL_SESSION, id: 100 });
  act('log');
  expect([getState().editedCell, exercise()]).toEqual([null, undefined]);
});

test('the score of a block goes with its unit, and scaled unless it is marked as prescribed', () => {
  load();
  const block = { id: 10, hasLeaderboard: true, leaderboardType: 1, isMetric: false, leaderboardValue: 100 };
  dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block });
  const score = () => find(getState().training.blockLookup, 10);
  dispatch(openCell({ blockId: 10 }));
  // The 100 lb show as 45.4 as soon as the unit is switched, before the score is saved.
  act('kg');
  expect(shown()).toBe('45.4');
  // The first digit replaces the converted value, so 50 is saved and not added to the digits of
  // 45.4.
  act('type 50');
  dispatch(toggleRx());
  act('log');
  expect(score()).toMatchObject({ leaderboardValue: 50, isMetric: true, rx: 1 });
  // A later score keeps the mark that was set with the first one.
  dispatch(openCell({ blockId: 10 }));
  act('type 60');
  act('done');
  expect(score()).toMatchObject({ leaderboardValue: 60, rx: 1 });
  // Switching alone converts the score that is saved: 60 kg become 132.3 lb.
  dispatch(openCell({ blockId: 10 }));
  act('lb');
  act('done');
  expect(score()).toMatchObject({ leaderboardValue: 132.3, isMetric: false, rx: 1 });
});

test('a switch beside the score of a block is kept, and is no score', () => {
  load();
  // The missing score has to stay null when `done` saves the switch; a 0 in its place would look
  // like a result.
  const block = { id: 10, hasLeaderboard: true, leaderboardType: 4, rx: 1, leaderboardValue: null };
  dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block });
  dispatch(openCell({ blockId: 10 }));
  dispatch(toggleRx());
  act('done');
  expect(find(getState().training.blockLookup, 10)).toMatchObject({ leaderboardValue: null, rx: 0 });
});

// Each row logs a score, corrects it, and names the record that is left. The server's answer still
// holds the first score and the best before it. 140 lb beats the earlier 60 kg, which is about
// 132.3 lb; 101 lb does not, so the 60 kg stand.
test.each([
  [4, 310, 300, '05:00.00'], // the faster time
  [4, 300, 330, '05:20.00'], // the corrected score was the server's record: the best before it counts
  [3, 8, 9, '9 rounds'],
  [3, 9, 6, '7 rounds'],
  [1, 100, 140, '140 lb'],
  [1, 100, 101, '60 kg'], // an answer from before the unit changed
])(
  'a circuit of kind %i with %d, corrected to %d, has the record %s',
  (leaderboardType, first, second, text) => {
    load();
    dispatch(userInitialized({ id: 7 }));
    const comboId = 40;
    const block = {
      id: 10,
      hasLeaderboard: true,
      isPlainText: true,
      comboId,
      leaderboardType,
      isMetric: false,
    };
    dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block });
    // Both go to the same block, so the second replaces the first and is no second attempt.
    for (const score of [first, second]) {
      dispatch(openCell({ blockId: 10 }));
      // A time goes in as seconds in one piece, other scores key by key.
      act(leaderboardType === 4 ? `${score} s` : `type ${score}`);
      act('log');
    }
    // These bests belong to block 9, so correcting block 10 does not change them.
    const before = {
      4: { blockId: 9, rawValue: 320, value: '05:20.00', units: '' },
      3: { blockId: 9, rawValue: 7, value: 7, units: ' rounds' },
      1: { blockId: 9, rawValue: 60, value: 60, units: ' kg' },
    }[leaderboardType];
    // The answer names this block with the score from before the correction. For a time of 300
    // corrected to 330, that 300 no longer holds, and the 320 in `before` wins: 05:20.00.
    const personalRecord = { blockId: 10, rawValue: first, value: first, units: '', before };
    const record = selectCircuitRecord(getState(), { comboId, leaderboardType }, { personalRecord });
    expect(`${record?.value}${record?.units}`).toBe(text);
  },
);
