/*
 * Checks what synchronizeTraining sends, in what order, and when it lets the load run. A replaced
 * fetch writes each request path to the shared list of steps, and the load under test adds its own
 * entry there, so one comparison covers both. The store is taken once for all three tests, so the
 * setup plants fresh edits before each.
 */
import { getStore } from '@/app/store';
import { userInitialized } from '@/core/user/user';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { synchronizeTraining } from './synchronizeTraining';

jest.mock('@/core/logger');

const { dispatch } = getStore();

/** Each call of the flush, then "load". */
const steps: string[] = [];
/**
 * Set by each test before it flushes. An answer that throws makes fetch reject, as it does without
 * a network.
 */
let answer: (path: string) => { status: number; body: string };

beforeEach(() => {
  global.fetch = (async (address: string) => {
    // Drops the version and an "athlete/" after it: "/v5/athlete/savedworkout/1000" becomes
    // "savedworkout/1000".
    const path = new URL(address).pathname.replace(/^\/(v5|.\.0)\/(athlete\/)?/, '');
    // Noted before the answer is asked for, so a call that then fails is in the list, too.
    steps.push(path);
    const { status, body } = answer(path);
    return { status, headers: new Headers(), text: async () => body };
  }) as unknown as typeof fetch;
  steps.length = 0;

  // A session with something of every kind that the server has not heard.
  dispatch(userInitialized({ id: 8 }));
  const payload = sessionPayload({ id: 1000, blocks: [{ id: 1010, exercises: [{ id: 1020 }] }] });
  const { sessions, blocks, exercises } = flattenSessions([TrainingTransform.deserializeSession(payload)]);
  const days = { sessionsByDate: { '2024-03-11': [1000] } };
  dispatch({ type: ACTIONS.SESSIONS_LOADED, sessionsById: sessions, blocks, exercises, ...days });
  // Random values differ from what an earlier test left in the shared store, so there is something
  // new to save.
  dispatch({
    type: ACTIONS.SAVE_SESSION_DATA,
    session: { id: 1000, rpe: Math.random(), title: `${Math.random()}` },
  });
  dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block: { id: 1010, notes: `${Math.random()}` } });
  dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA, exercise: { id: 1020, notes: `${Math.random()}` } });
  const move = { newDate: '2024-03-12' };
  dispatch({ type: ACTIONS.RESCHEDULE_SESSION, session: sessions[1000], ...move });
});

const flush = () => dispatch(synchronizeTraining(() => steps.push('load')));

/**
 * The order matters: the exercise goes before its block, the block before its session, and the
 * move after these.
 */
const ALL = [
  'savedworkoutsetexercise/1020',
  'savedworkoutset/1010',
  'savedworkout/1000',
  'savedWorkouts/1000/reschedule',
  'workouts/1002',
];

test('sends each kind after the other, then loads; afterwards there is nothing to send', async () => {
  answer = () => ({ status: 200, body: '{}' });
  await flush();
  expect(steps).toEqual([...ALL, 'load']);
  steps.length = 0;
  await flush();
  expect(steps).toEqual(['load']);
});

// A 500 is no reason to withhold the load: only a failure that saveAll returns does that. The
// refused block edit stays unsent, so the second flush has just this one call.
test('goes on after a refusal, and sends that one again', async () => {
  answer = (path) => ({
    status: path === ALL[1] ? 500 : 200,
    body: path === ALL[1] ? '{"status":500}' : '{}',
  });
  await flush();
  expect(steps).toEqual([...ALL, 'load']);
  steps.length = 0;
  await flush();
  expect(steps).toEqual([ALL[1], 'load']);
});

test('stops without a connection, and does not load over what is unsent', async () => {
  answer = () => {
    throw new TypeError('Failed to fetch');
  };
  expect(await flush()).toEqual({ reason: 'offline' });
  expect(steps).toEqual([ALL[0]]);
});
