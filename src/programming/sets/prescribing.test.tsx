/*
 * Renders the set table and the title field of one exercise on the app's own store, with a fake
 * server in place of the network. The tests press buttons by their accessible names and mostly
 * read the outcome from the store, so they check what was written and not how it is drawn. Store
 * and server are shared by all tests: they are emptied before each one, and each test unmounts its
 * own tree at the end.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import {
  PARAM_TYPE_REPS as REPS,
  PARAM_TYPE_TIME as TIME,
  PARAM_TYPE_WEIGHT as WEIGHT,
} from '@/common/parameterTypes';
import { setFeatures } from '@/core/features';
import type { WorkoutReply } from '@/planning/api';
import { ProgramWorkoutContext } from '@/planning/ProgramWorkoutContext';
import { ACTIONS } from '@/planning/template';
import { flattenWorkouts, TemplateTransform } from '@/planning/templateTransform';
import { sendPlans } from '@/planning/writing/sendPlans';
import { EditableWorkoutSetTitle } from '@/programming/fields/EditableWorkoutSetTitle';
import { KeyboardLocation } from '@/programming/keypad/KeyboardLocation';
import { BelowKeyboard, KeyboardProvider } from '@/programming/keypad/KeyboardProvider';
import { SETS } from '@/training/sets';
import { WorkoutSetExerciseTable } from './WorkoutSetExerciseTable';

const [PLAN, WORKOUT, BLOCK, EXERCISE] = [40, 51, 610, 7001];
const server = fakeServer();
const { dispatch, getState } = getStore();

/** Three sets of 80, in an editor of their own. */
function openTable(type: number, isNew = true) {
  // The flag is set before rendering, so the first render already has the right keypad.
  dispatch(setFeatures({ programming_keyboard_v2: isNew }));
  const workout: WorkoutReply = {
    id: WORKOUT,
    title: '',
    instruction: '',
    workoutSets: [
      {
        id: BLOCK,
        title: 'Strength',
        instruction: '',
        isLeaderboard: false,
        leaderboardType: 0,
        leaderboardInstruction: '',
        order: 1,
        isCircuit: false,
        circuitId: null,
        circuitTitle: null,
        workoutSetExercises: [
          {
            id: EXERCISE,
            exercise: { id: 33, title: 'Back Squat', videoUrl: null },
            instruction: '',
            setCount: 3,
            order: 1,
            param1Type: type,
            param2Type: 0,
            param1Data1: 80,
            param1Data2: 80,
            param1Data3: 80,
          },
        ],
      },
    ],
  };
  // The components below get nothing but ids, so the nested reply has to stand in the store as
  // flat records before they render.
  dispatch({
    type: ACTIONS.ADD_WORKOUTS,
    ...flattenWorkouts(TemplateTransform.deserializeWorkouts([workout])),
  });
  return render(
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <NavigationContainer>
          <ProgramWorkoutContext value={PLAN}>
            <KeyboardProvider>
              <EditableWorkoutSetTitle workoutSetId={BLOCK} />
              <WorkoutSetExerciseTable workoutSetExerciseId={EXERCISE} />
              <BelowKeyboard>
                <Text>Back to Cal</Text>
              </BelowKeyboard>
              <KeyboardLocation />
            </KeyboardProvider>
          </ProgramWorkoutContext>
        </NavigationContainer>
      </SafeAreaInsetsContext>
    </Provider>,
  );
}

/**
 * A string must equal the whole accessible name, so '5' finds the key and not a longer label with
 * a 5 in it. It throws if there is no such button, or more than one.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));

/**
 * Stops at `setCount`, because the values of removed sets stay in the record.
 */
function values() {
  const exercise = getState().template.workoutSetExerciseLookup[EXERCISE];
  return SETS.slice(0, exercise.setCount).map((set) => exercise[`param1Data${set}`]);
}

beforeEach(() => {
  server.reset();
  dispatch({ type: 'RESET_ALL' });
});

// Every row starts from 80 in all three sets. In the time row, 80 seconds are 1:20, and the keys
// replace the minutes alone: 45 × 60 + 20 = 2720.
test.each([
  ['the first key begins a new number, and later sets follow', REPS, true, 2, '9 5', [80, 95, 95]],
  ['a point comes first', WEIGHT, true, 3, '. 5', [80, 80, 0.5]],
  ['five digits at most', WEIGHT, true, 3, '1 2 3 4 5 6', [80, 80, 12345]],
  ['a word for what is not counted', REPS, true, 1, '5 MAX', ['MAX', 'MAX', 'MAX']],
  ['a number after the word', REPS, true, 1, 'MAX 3', [3, 3, 3]],
  ['nothing is asked for', REPS, true, 3, 'Delete', [80, 80, '']],
  ['minutes, then more of them', TIME, true, 1, '4 5', [2720, 2720, 2720]],
  ['the older keypad has no limit', WEIGHT, false, 3, '1 2 3 4 5 6 . 5', [80, 80, 123456.5]],
  ['the older keypad takes back', REPS, false, 1, '1 2 Delete', [1, 1, 1]],
] as const)('a coach types: %s', (_, type, isNew, set, keys, expected) => {
  const { unmount } = openTable(type, isNew);
  // The comma ends the number: without it, "Set 1" would match "Set 10" too.
  press(new RegExp(`^Set ${set},`));
  for (const key of keys.split(' ')) press(key);
  expect(values()).toEqual(expected);
  unmount();
});

// The 5 typed into set 3 stays stored when that set is removed. Adding a set has to write the 80
// of set 2 over it, or the 5 would come back.
test('sets are added as copies of the last one, up to ten, and one is left', () => {
  const { unmount } = openTable(REPS);
  press(/^Set 3,/);
  press('5');
  press('Remove the last set');
  // The keypad was writing into the set that has just gone, so it must close with it.
  expect(screen.queryByRole('button', { name: '5' })).toBeNull();
  press('Add a set');
  expect(values()).toEqual([80, 80, 80]);
  // Nine more would make 12 sets, but it stops at ten. The buttons must still be found at both
  // limits, or `press` would throw.
  for (let count = 0; count < 9; count += 1) press('Add a set');
  expect(values()).toHaveLength(10);
  for (let count = 0; count < 12; count += 1) press('Remove the last set');
  expect(values()).toEqual([80]);
  unmount();
});

/**
 * With no blocks left in the workout, the exercise of the open keypad is gone as well.
 */
const none = { workoutSetIds: [], workoutSets: {}, workoutSetExercises: {} };

test.each([
  ['deletes its exercise', { type: ACTIONS.REPLACE_WORKOUT_SETS, workoutId: WORKOUT, ...none }],
  [
    'publishes the session',
    { type: ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED, programWorkoutId: PLAN, published: true },
  ],
])('the keypad closes when another coach %s, and what it covered can be tapped', (_, change) => {
  const { unmount } = openTable(REPS);
  press(/^Set 2,/);
  // A function, because it is asked once with the keypad open and once after it has closed.
  const isCovered = () => screen.getByText('Back to Cal').parentElement?.inert;
  expect(isCovered()).toBe(true);
  // `void` keeps the result of the dispatch from `act`, which would otherwise treat a promise as
  // asynchronous work to be awaited.
  act(() => void dispatch(change));
  expect(screen.queryByRole('button', { name: '5' })).toBeNull();
  expect(isCovered()).toBe(false);
  unmount();
});

test('calls for one exercise go out one after the other, with what has changed alone', async () => {
  const call = `PUT v5/workoutSetExercises/${EXERCISE}`;
  const first = Promise.withResolvers<void>();
  // Holds back the first reply until the test releases it, so the next keys are typed while a call
  // is under way.
  server.answer(call, { after: first.promise }, {});
  const { unmount } = openTable(REPS);
  press(/^Set 2,/);
  for (const key of ['1', '2', '3']) press(key);
  expect(server.callsOf(call)).toHaveLength(1);
  await act(async () => {
    first.resolve();
    // Leaves time, inside `act`, for the reply to arrive and the second call to go out.
    await new Promise((passed) => setTimeout(passed, 20));
  });
  const about = { enteredAt: expect.any(Object), kinds: [REPS, 0] };
  // The first key sends 1. The 12 is never sent, because the value is already 123 when the first
  // reply comes. Set 1 did not change, so `param1Data1` is in neither body.
  expect(server.callsOf(call).map(({ body }) => JSON.parse(body ?? ''))).toEqual([
    { param1Data2: 1, param1Data3: 1, ...about },
    { param1Data2: 123, param1Data3: 123, ...about },
  ]);
  unmount();
});

test('a title is kept with the cursor still in its field; one that nobody typed is not sent', () => {
  const { unmount } = openTable(REPS);
  const field = screen.getByRole('textbox');
  fireEvent.focus(field);
  fireEvent.blur(field);
  expect(server.calls).toEqual([]);
  fireEvent.focus(field);
  const title = () => getState().template.workoutSetLookup[BLOCK].title;
  fireEvent.change(field, { target: { value: 'Heavy' } });
  // Publishing begins with this call.
  act(() => void dispatch(sendPlans()));
  expect(title()).toBe('Heavy');
  // Checked without waiting: the call has to go out during the dispatch itself.
  expect(server.callsOf(`PUT v5/workoutSets/${BLOCK}`)).toHaveLength(1);
  fireEvent.change(field, { target: { value: 'Heavier' } });
  act(() => void dispatch(sendPlans()));
  expect(title()).toBe('Heavier');
  // Another coach has given it a title meanwhile: that shows, and who leaves the field does not take it back.
  const updatedValues = { title: 'Speed' };
  act(() => void dispatch({ type: ACTIONS.UPDATE_WORKOUT_SET, workoutSetId: BLOCK, updatedValues }));
  expect((field as HTMLInputElement).value).toBe('Speed');
  // The field last held "Heavier" as typed text. Leaving it must not write that over "Speed".
  fireEvent.blur(field);
  expect(title()).toBe('Speed');
  fireEvent.change(field, { target: { value: 'Heaviest' } });
  // Unmounting without a blur must still keep what was typed.
  unmount();
  expect(title()).toBe('Heaviest');
});
