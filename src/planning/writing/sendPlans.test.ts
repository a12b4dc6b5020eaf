/*
 * Runs the real store and thunks against a fake server to check that edits made on the device
 * survive refusals, lost connections and late replies. The tests put sessions or unsent plans into
 * the store, script the answers, and let `catchUp`, `reloadWorkout` or a block change run. They
 * then compare the requests that went out with what is left in the store. Races are staged with
 * promises that hold an answer back until the test resolves them.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { clearFeedback } from '@/core/feedback';
import type { WorkoutReply } from '@/planning/api';
import { getTeamTemplatesForDay, keepWorkouts } from '@/planning/loading';
import { addToWorkout, mergeBlocks } from './changeBlocks';
import { catchUp, reloadWorkout } from './sendPlans';
import { ACTIONS, type UnsavedPlans } from './unsavedPlans';
import { setWorkoutSetExerciseProperties, setWorkoutSetProperties } from './writePlan';

const server = fakeServer();
const { dispatch, getState } = getStore();

// Server and store are shared by all tests, so both start afresh. `savedValues` in `ownWords` is a
// module variable outside the store and outlasts this reset.
beforeEach(() => {
  server.reset();
  dispatch({ type: 'RESET_ALL' });
});

const [TEAM, DAY] = [12, '2024-03-11'];
const CALENDAR = `GET v5/calendars/teams/${TEAM}`;
const TEMPLATES = 'GET v5/personalCalendar/sessions/templates';

/**
 * Builds a reply for workout 900 with one block per id: `workout(1, 2)` gives block 1 order 0 and
 * block 2 order 1. The blocks carry no exercises, which the transform reads as an empty list.
 */
const workout = (...blockIds: number[]): WorkoutReply => ({
  id: 900,
  title: 'Legs',
  instruction: '',
  workoutSets: blockIds.map((id, order) => ({
    id,
    order,
    title: '',
    instruction: '',
    isLeaderboard: false,
    leaderboardType: 0,
    leaderboardInstruction: '',
    isCircuit: false,
    circuitId: null,
    circuitTitle: null,
  })),
});

test.each<[string, UnsavedPlans]>([
  ['a title', { 'workouts/900': { title: 'Legs' } }],
  ['a block', { 'workoutSets/1': { title: 'Squats' } }],
  ['sets', { 'workoutSetExercises/7': { param1Data1: 5 } }],
])('what the server refuses after a restart is not dropped without a word: %s', async (_, plans) => {
  // Removes an earlier notice, so the one expected below must come from this refusal.
  dispatch(clearFeedback());
  // The device keeps what it has to send, but not the session itself.
  dispatch({ type: ACTIONS.UNSENT_PLANS_TAKEN_IN, plans });
  // The key of an unsaved plan, such as `workouts/900`, is also the end of the path it is sent to.
  const [record] = Object.keys(plans);
  server.answer(`PUT v5/${record}`, { status: 409, body: { status: 409, message: 'It is published.' } });
  await dispatch(catchUp());
  expect(getState().userFeedback).toMatchObject({ title: 'Change Not Saved' });
  // A refused change is given up after one call and reported, not kept for another try.
  expect(getState().unsavedPlans).toEqual({});
  expect(server.calls).toHaveLength(1);
});

test('title and instructions go out one by one, each with the moment at which it was written', async () => {
  dispatch(keepWorkouts([workout(1)]));
  dispatch(setWorkoutSetProperties(1, { title: 'Finisher' }));
  dispatch(setWorkoutSetProperties(1, { instruction: 'All out' }));
  await dispatch(catchUp());
  // The calls come in the order in which they were made, so the title is first.
  const [title, instruction] = server
    .callsOf('PUT v5/workoutSets/1')
    .map(({ body = '' }) => JSON.parse(body));
  expect(title).toEqual({ title: 'Finisher', enteredAt: expect.any(Number) });
  expect(instruction).toEqual({ instruction: 'All out', enteredAt: expect.any(Number) });
  // Both edits can fall within the same millisecond, so equal moments must pass.
  expect(instruction.enteredAt).toBeGreaterThanOrEqual(title.enteredAt);
  expect(getState().unsavedPlans).toEqual({});
});

test('each number goes out with its moment, beside those that an older version has stored without', async () => {
  // These two numbers have no moments, unlike the one typed below.
  const stored = { 'workoutSetExercises/7': { param1Data1: 5, param1Data2: 5 } } as const;
  dispatch({ type: ACTIONS.UNSENT_PLANS_TAKEN_IN, plans: stored });
  // With the connection cut, the 6 typed next stays unsent and replaces the stored 5 of
  // `param1Data2`.
  server.cut();
  dispatch(setWorkoutSetExerciseProperties(7, { param1Data2: 6 }));
  await dispatch(catchUp());
  server.reset();
  // What was not sent is set aside by a sign-out, and comes back afterwards.
  const plans = getState().unsavedPlans;
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: ACTIONS.UNSENT_PLANS_TAKEN_IN, plans });
  await dispatch(catchUp());
  const [{ body = '' }] = server.callsOf('PUT v5/workoutSetExercises/7');
  // For exercises `enteredAt` is an object with a moment per number, whereas a block sends a
  // single moment.
  expect(JSON.parse(body)).toMatchObject({
    param1Data1: 5,
    param1Data2: 6,
    enteredAt: { param1Data2: expect.any(Number) },
  });
  expect(getState().unsavedPlans).toEqual({});
});

test('a number that is typed again during its call goes out again: somebody else may have written another one meanwhile', async () => {
  const call = 'PUT v5/workoutSetExercises/7';
  const answered = Promise.withResolvers<void>();
  // The first call stays open until `answered` resolves, which leaves time to type during it; the
  // second call gets an empty answer.
  server.answer(call, { after: answered.promise, body: { stands: { param1Data1: 8 } } }, {});
  let time = Date.now();
  // Each reading of the clock is later than the one before, so the moments can be compared
  // strictly.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => ++time);
  // The first 5 goes out at once; 6 and the second 5 are typed while it is under way. The last
  // value equals the one sent, so only its later moment shows that it has to go again.
  for (const param1Data1 of [5, 6, 5]) dispatch(setWorkoutSetExerciseProperties(7, { param1Data1 }));
  answered.resolve();
  await dispatch(catchUp());
  clock.mockRestore();
  const sent = server.callsOf(call).map(({ body = '' }) => JSON.parse(body));
  // The array must match in length too: exactly two calls, and the 6 in between is never sent.
  expect(sent).toMatchObject([{ param1Data1: 5 }, { param1Data1: 5 }]);
  expect(sent[1].enteredAt.param1Data1).toBeGreaterThan(sent[0].enteredAt.param1Data1);
  expect(getState().unsavedPlans).toEqual({});
});

test('what comes back after the kind of an exercise was changed brings no numbers of the old kind, and all else', () => {
  const record = 'workoutSetExercises/7';
  const before = { instruction: 'Slow', param1Data1: 5, param2Data1: 100, kinds: [3, 1] };
  // The first kind stays 3, so the older `param1Data1` of 5 still counts. The second goes from 1
  // to 2, so 70 must stand and the old 100 must not return.
  const since = { param2Data1: 70, kinds: [3, 2] };
  // The newer values go in first, because they are already in the store when the older ones come
  // back.
  for (const values of [since, before]) {
    dispatch({ type: ACTIONS.UNSENT_PLANS_TAKEN_IN, plans: { [record]: values } });
  }
  expect(getState().unsavedPlans).toEqual({ [record]: { ...before, ...since } });
});

test('a list of templates that comes late leaves a block that was added meanwhile', async () => {
  dispatch(keepWorkouts([workout(1)]));
  const listed = Promise.withResolvers<void>();
  server.answer(TEMPLATES, { after: listed.promise, body: [workout(1)] });
  // Not awaited: the list has to be asked for before the block is added and answered after it.
  const reloading = dispatch(reloadWorkout(900));
  server.answer('PUT v5/workouts/900/addExercises', { body: workout(1, 2) });
  expect(await dispatch(addToWorkout(900, [{ id: 7, isCircuit: false }]))).toBe(true);
  listed.resolve();
  await reloading;
  // The late list knows block 1 alone; taken as it is, it would set the blocks back to [1].
  expect(getState().template.workoutLookup[900].workoutSets).toEqual([1, 2]);
});

test('the calendar of a team that is gone is asked for once', async () => {
  const planned = {
    id: 100,
    date: DAY,
    isSubscription: false,
    published: false,
    teamTitle: '',
    teamLogo: null,
  };
  // The first answer puts the session on the calendar, and the second says that the team is gone.
  server.answer(
    CALENDAR,
    { body: { programWorkouts: [{ ...planned, workout: workout(1) }] } },
    { status: 404 },
  );
  await dispatch(getTeamTemplatesForDay(TEAM, DAY));
  await dispatch(reloadWorkout(900));
  await dispatch(catchUp());
  // One call loaded the day and one met the 404. A third would mean that `catchUp` had asked for
  // the missing calendar again.
  expect(server.callsOf(CALENDAR)).toHaveLength(2);
});

test('three blocks are joined by two quick taps: the second one waits for what has become of its neighbour', async () => {
  const exercise = (id: number) => ({
    id,
    exercise: { id: 33, title: 'Squat', videoUrl: null },
    instruction: '',
    setCount: 3,
    order: id,
    param1Type: 3,
    param2Type: 0,
  });
  /** The workout with these blocks: the ids of their exercises, by the id of the block. */
  function workoutOf(blocks: Record<number, number[]>) {
    // `Object.keys` gives whole-number keys in ascending order, so blocks come out by id however
    // they are written.
    const { workoutSets = [], ...others } = workout(...Object.keys(blocks).map(Number));
    const filled = workoutSets.map((block) => ({
      ...block,
      workoutSetExercises: blocks[block.id].map(exercise),
    }));
    return { ...others, workoutSets: filled };
  }
  dispatch(keepWorkouts([workoutOf({ 1: [11], 2: [12], 3: [13] })]));
  // After the first merge, exercise 12 belongs to block 1, and block 2 is no longer in the
  // workout.
  server.answer(
    'PUT v5/workouts/900/mergeWorkoutSets',
    { body: workoutOf({ 1: [11, 12], 3: [13] }) },
    { body: workoutOf({ 1: [11, 12, 13] }) },
  );
  // The merged ids travel in the query of the address, so the test reads them from `fetch` itself.
  const fetching = jest.spyOn(globalThis, 'fetch');
  await Promise.all([dispatch(mergeBlocks(900, 1, 2)), dispatch(mergeBlocks(900, 2, 3))]);
  // The second tap named blocks 2 and 3, but it waits its turn and then finds exercise 12 in block
  // 1, so it asks for 1 and 3. Had it not waited, it would have sent 2 and 3.
  expect(fetching.mock.calls.map(([address]) => new URL(String(address)).search)).toEqual([
    '?workoutSetIds=1,2',
    '?workoutSetIds=1,3',
  ]);
});
