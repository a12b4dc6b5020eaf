/*
 * Sends edits through the store to a replaced `fetch` and checks where each save goes, what counts
 * as unsaved afterwards and when it is sent again. The tests share the store, `answer`, `calls`
 * and `weight`, and several build on what an earlier one left, so their order matters.
 * `resendUnsent` is imported for its effects alone and has to stay although no name of it is used.
 */
import { waitFor } from '@testing-library/react';
import '@/app/resendUnsent';
import { getStore } from '@/app/store';
import { PARAM_TYPE_CALORIES, PARAM_TYPE_REPS } from '@/common/parameterTypes';
import { signIn } from '@/core/user/authStore';
import { userInitialized } from '@/core/user/user';
import { setAthleteContext, setTeamContext, unsetContext } from './coachContext';
import { updateBlock, updateExerciseAction, updateSession } from './editing';
import { find } from './lookup';
import { editOwnExercise } from './saving';
import { flattenSessions } from './schemas';
import { sessionPayload } from './testing';
import { ACTIONS } from './training';
import { TrainingTransform } from './trainingTransform';
import { getUnsavedItems } from './unsavedItems';

jest.mock('@/core/logger');

const { dispatch, getState } = getStore();

const PERSONAL_TEAM = 40;
/**
 * The thousands of an id tell whose record it is: 1020 is a team's exercise, 2020 the user's own,
 * 3020 an athlete's. The own session carries the personal team's id, the same one the user is set
 * up with below.
 */
const sessions = {
  team: sessionPayload({ id: 1000, blocks: [{ id: 1010, exercises: [{ id: 1020 }] }] }),
  own: sessionPayload({
    id: 2000,
    team_id: PERSONAL_TEAM,
    team_org_id: null,
    blocks: [{ id: 2010, exercises: [{ id: 2020 }] }],
  }),
  athlete: sessionPayload({ id: 3000, blocks: [{ id: 3010, exercises: [{ id: 3020 }] }] }),
};

const calls: string[] = [];
/**
 * Read anew at each call, so a test changes the server's behaviour by assigning it. The value
 * stays for the tests that follow.
 */
let answer = { status: 200, body: '{}' };

beforeAll(() => {
  signIn({ id: 8, session_id: 'token' });
  global.fetch = (async (address: string) => {
    // Keeps the path without its leading slash; host and query are dropped.
    calls.push(new URL(address).pathname.slice(1));
    return { status: answer.status, headers: new Headers(), text: async () => answer.body };
  }) as unknown as typeof fetch;
  dispatch(userInitialized({ id: 8, use_metric: false, personalTeam: { id: PERSONAL_TEAM } }));
  const { team, own, athlete } = sessions;
  // The athlete id holds for a whole call of deserializeSessions, so the athlete's session needs a
  // call of its own.
  for (const trees of [
    TrainingTransform.deserializeSessions([team, own]),
    TrainingTransform.deserializeSessions([athlete], 9),
  ]) {
    const { sessions: sessionsById, ...records } = flattenSessions(trees);
    dispatch({ type: ACTIONS.SESSIONS_LOADED, sessionsById, sessionsByDate: {}, ...records });
  }
});

const contexts = {
  "the user's own": unsetContext,
  "an athlete's": () => setAthleteContext(9),
  "a team's": () => setTeamContext(12),
};

/**
 * Raised before an edit so that the exercise gets a value it does not have yet. The nine
 * combinations below send 105 to 145.
 */
let weight = 100;

// A save may still be due when the coach has opened another calendar: the record tells whose it is.
describe.each(Object.entries(contexts))('with %s calendar open', (_calendar, open) => {
  test.each([
    [1020, '1.0/athlete/savedworkoutsetexercise/1020'],
    [2020, 'v5/personalCalendar/programAndLog'],
    [3020, '1.0/coach/savedworkoutsetexercise/3020/9'],
  ])('exercise %i is saved by %s', async (id, path) => {
    dispatch(open());
    // Emptied in place, because the replaced `fetch` pushes to this same array.
    calls.length = 0;
    weight += 5;
    await dispatch(updateExerciseAction({ id, param_2_data_1: weight }));
    expect(calls).toEqual([path]);
  });
});

// A 404 means that the record is gone only when the server's own JSON says so; then the save is
// given up. With an HTML page it stays unsaved, like a refused one. Every row edits exercise 1020,
// so what one row leaves unsaved does not raise the next count to 2.
test.each([
  ['refused', { status: 500, body: '{"status":500}' }, 1],
  ['answered by the sign-in page of a wireless', { status: 404, body: '<html>' }, 1],
  ['for a record that is gone', { status: 404, body: '{"status":404,"message":"Not found"}' }, 0],
  ['taken', { status: 200, body: '{}' }, 0],
])('a save that is %s', async (_case, reply, unsavedItemCount) => {
  answer = reply;
  weight += 5;
  await dispatch(updateExerciseAction({ id: 1020, param_2_data_1: weight }));
  expect(getUnsavedItems(getState().training)).toMatchObject({ unsavedItemCount });
  // The entered value stays on the device whatever the answer was, even for a record that is gone.
  expect(find(getState().training.exerciseLookup, 1020)?.param_2_data_1).toBe(weight);
});

test.each([
  ['found no connection', () => Promise.reject(new TypeError('Failed to fetch'))],
  [
    'was refused',
    async () => ({ status: 502, headers: new Headers(), text: async () => '<html>' }) as Response,
  ],
])('what %s goes out with the next call that is answered', async (_case, fail) => {
  const working = global.fetch;
  global.fetch = fail;
  weight += 5;
  await dispatch(updateExerciseAction({ id: 2020, param_2_data_1: weight }));
  expect(getUnsavedItems(getState().training)).toMatchObject({ exercises: [2020] });

  global.fetch = working;
  // The save of another exercise gets through, and 2020 has to follow without an edit of its own.
  // That may happen after this dispatch has resolved, hence the wait.
  await dispatch(updateExerciseAction({ id: 1020, param_2_data_1: weight }));
  await waitFor(() => expect(getUnsavedItems(getState().training)).toMatchObject({ unsavedItemCount: 0 }), {
    timeout: 2000,
  });
});

test('what failed alone is tried again soon, and ever more rarely while it is in vain', async () => {
  jest.useFakeTimers();
  answer = { status: 500, body: '{"status":500}' };
  weight += 5;
  await dispatch(updateExerciseAction({ id: 1020, param_2_data_1: weight }));
  const triesIn = async (minutes: number) => {
    calls.length = 0;
    await jest.advanceTimersByTimeAsync(minutes * 60_000);
    return calls.length;
  };
  // The two run one after the other: `first` counts the tries of the first minute, `later` those
  // of the next sixty. At 50 to 60 tries, the pause has grown to about a minute.
  const [first, later] = [await triesIn(1), await triesIn(60)];
  expect(first).toBeGreaterThanOrEqual(4);
  expect(later).toBeGreaterThanOrEqual(50);
  expect(later).toBeLessThanOrEqual(60);

  answer = { status: 200, body: '{}' };
  await triesIn(6);
  expect(getUnsavedItems(getState().training)).toMatchObject({ unsavedItemCount: 0 });
  // Once the save is taken, the retries have to stop altogether.
  expect(await triesIn(60)).toBe(0);
  jest.useRealTimers();
});

test('sets that were logged beyond the plan of an own exercise stay when that is changed', async () => {
  answer = { status: 200, body: '{"exerciseTitle":"Back Squat","exerciseId":31,"setCount":1}' };
  await dispatch(editOwnExercise(2020, { param_1_type: PARAM_TYPE_CALORIES }));
  // The reply cuts the plan to one set, while the three sets of the instance remain.
  expect(find(getState().training.exerciseLookup, 2020)).toMatchObject({ setCount: 1, instanceSetCount: 3 });
});

test.each([
  ['the first answer', 1, undefined, PARAM_TYPE_CALORIES],
  ['every answer', 2, { reason: 'offline' }, PARAM_TYPE_REPS],
])('the plan of an own exercise is changed while %s is lost', async (_case, lost, failure, kind) => {
  const working = global.fetch;
  await dispatch(updateExerciseAction({ id: 2020, param_1_type: PARAM_TYPE_REPS, param_1_made: 1 }));
  answer = { status: 200, body: `{"exerciseTitle":"Back Squat","param_1_type":${PARAM_TYPE_CALORIES}}` };
  let tries = 0;
  global.fetch = (...call) => {
    tries += 1;
    // With `lost` at 1 the second call gets through and the change holds. With 2 both fail, and as
    // a third would succeed, the offline failure shows that none was made; the exercise then keeps
    // its old type.
    return tries > lost ? working(...call) : Promise.reject(new TypeError('Failed to fetch'));
  };
  expect(await dispatch(editOwnExercise(2020, { param_1_type: PARAM_TYPE_CALORIES }))).toEqual(failure);
  global.fetch = working;
  // The logged sets are not sent again with the change: on the server they may be of another kind already.
  expect(find(getState().training.exerciseLookup, 2020)).toMatchObject({ param_1_type: kind, saved: true });
});

test('a save tells which start the device knew from the server, whatever was chosen since', async () => {
  const knownStart = () => find(getState().training.sessionLookup, 2000)?.knownStart;
  answer = { status: 500, body: '{"status":500}' };
  await dispatch(updateSession({ id: 2000, startedAt: 1000 }));
  // Null, not 1000: the save with the new start failed, so the server is not known to have one.
  expect(knownStart()).toBeNull();
  answer = { status: 200, body: '{}' };
  await dispatch(updateSession({ id: 2000, rpe: 3 }));

  answer = { status: 500, body: '{"status":500}' };
  // None of these three reaches the server. The start known from it has to outlast them, including
  // the null in between.
  for (const startedAt of [2000, null, 3000]) await dispatch(updateSession({ id: 2000, startedAt }));
  expect(knownStart()).toBeTruthy();
  answer = { status: 200, body: '{}' };
  // Leaves session 2000 without a start, which the next test needs to see a note set one.
  await dispatch(updateSession({ id: 2000, startedAt: null }));
});

test('a note starts the clock of its session, but not once the session has ended', async () => {
  const readSession = (id: number) => find(getState().training.sessionLookup, id);
  await dispatch(updateSession({ id: 1000, endedAt: 1_710_000_000 }));
  // Finished the day after: nobody knows when it ended.
  await dispatch(updateSession({ id: 3000, completed: true }));
  for (const id of [1010, 2010, 3010]) await dispatch(updateBlock({ id, notes: 'Slow' }));
  expect([readSession(1000)?.startedAt, readSession(3000)?.startedAt]).toEqual([undefined, undefined]);
  // Starts are in seconds. A precision of -1 allows a difference of less than 5 of them.
  expect(readSession(2000)?.startedAt).toBeCloseTo(Date.now() / 1000, -1);
});
