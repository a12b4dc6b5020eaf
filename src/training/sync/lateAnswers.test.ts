/*
 * Checks what the store holds when answers arrive late or in another order than their requests
 * went out. Requests hang in `calls` until a test answers them by hand, so each test decides the
 * order. The store is shared and not reset: the last two tests use session 5 and exercise 200,
 * which the second test has loaded, so they must run after it.
 */
import { getStore } from '@/app/store';
import { updateExerciseAction, updateSession } from '../editing';
import { getProgramsInRange } from '../loading';
import { find } from '../lookup';
import { sessionPayload } from '../testing';
import { ACTIONS } from '../training';

jest.mock('@/core/logger');

const { dispatch, getState } = getStore();
const days = ['2024-03-11', '2024-03-12'];
const squat = { id: 10, exercises: [{ id: 100 }] };
const press = { id: 20, exercises: [{ id: 200 }] };

type Call = { path: string; answer: (body: object) => Promise<void> };
let calls: Call[] = [];

beforeEach(() => {
  calls = [];
  global.fetch = ((address: string) =>
    new Promise((resolve) => {
      const answer = async (body: object) => {
        resolve({ status: 200, headers: new Headers(), text: async () => JSON.stringify(body) });
        // Lets the code that awaits the reply run on before the test looks at the store.
        await new Promise((settled) => setTimeout(settled));
      };
      const path = new URL(address).pathname.slice(1);
      // Surveys are answered at once and kept out of `calls`, so the indexes in the tests count
      // only the other requests.
      if (path.endsWith('surveys')) answer({});
      else calls.push({ path, answer });
    })) as unknown as typeof fetch;
});

const readSession = (id = 1) => find(getState().training.sessionLookup, id);

test('an answer from before a save undoes neither what was saved nor what was entered since', async () => {
  dispatch(getProgramsInRange(days));
  await calls[0].answer([sessionPayload({ id: 1, blocks: [squat] })]);

  // This load goes out before the save but is answered after it, so its record knows nothing of
  // the `rpe` of 7.
  dispatch(getProgramsInRange(days));
  dispatch(updateSession({ id: 1, rpe: 7 }));
  await calls[2].answer({});
  dispatch(updateSession({ id: 1, notes: 'Heavy' }));
  await calls[1].answer([sessionPayload({ id: 1, blocks: [squat] })]);
  expect(readSession()).toMatchObject({ rpe: 7, notes: 'Heavy', saved: false, unsavedFields: ['notes'] });
});

test('an answer that a later one has overtaken brings nothing back', async () => {
  dispatch(getProgramsInRange(days));
  dispatch(getProgramsInRange([days[0]]));
  const [older, newer] = calls;
  await newer.answer([sessionPayload({ id: 1, blocks: [press] })]);
  // For the first day a later load has already answered, so session 3 and the squats stay out. For
  // the second day this is still the latest answer, so session 5 comes in.
  await older.answer([
    sessionPayload({ id: 1, blocks: [squat, press] }),
    sessionPayload({ id: 3, blocks: [] }),
    sessionPayload({ id: 5, date: days[1], blocks: [] }),
  ]);
  expect(getState().training.dateLookup).toEqual({ [days[0]]: [1], [days[1]]: [5] });
  expect(readSession()?.blocks).toEqual([press.id]);
});

test('a save is confirmed though a load has changed the rest of its record meanwhile', async () => {
  dispatch(updateSession({ id: 5, rpe: 8 }));
  dispatch(getProgramsInRange(days));
  const [save, load] = calls;
  await load.answer([sessionPayload({ id: 5, workout_title: 'Lower B', blocks: [] })]);
  await save.answer({});
  expect(readSession(5)).toMatchObject({ title: 'Lower B', rpe: 8, saved: true });
});

test('an answer to one save confirms nothing that has come into doubt since', async () => {
  dispatch(updateExerciseAction({ id: 200, param_1_made: 1 }));
  // The doubt arises while the save is on its way, so the reply must leave `saved` at false.
  dispatch({ type: ACTIONS.EXERCISE_IN_DOUBT, id: 200 });
  await calls[0].answer({});
  expect(find(getState().training.exerciseLookup, 200)?.saved).toBe(false);
});
