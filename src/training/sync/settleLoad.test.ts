/*
 * Checks which parts of a newly read session reach the store while a person is logging it. Each
 * test starts from the same stored session with two blocks, opens a page or a cell, and then lets
 * `hear` bring in a changed version from the fake server. The expectations separate what others
 * have logged, which comes through, from changed plans, which wait until the page is turned. Typed
 * values, chosen units and unpublished sessions have rules of their own.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { closeCell } from '@/logging/editedCell';
import {
  selectLoggingPage,
  selectLoggingPages,
  startLogging,
  stopLogging,
  turnToPage,
} from '@/logging/openSession';
import { enterValue, openCell, saveValue, setMetric } from '@/logging/saveValue';
import type { SavedExercisePayload } from '../api';
import { updateExerciseAndBlock } from '../editing';
import { find } from '../lookup';
import { flattenSessions } from '../schemas';
import { sessionPayload } from '../testing';
import { ACTIONS } from '../training';
import { TrainingTransform } from '../trainingTransform';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch, getState } = getStore();
const [SQUATS, PRESSES] = [10, 20];

/**
 * A null `squat` leaves the whole first block out, as if it had been deleted. `payload` can set
 * fields of the session such as its date, but not the blocks, which are spread in after it.
 */
const payloadWith = (squat: Partial<SavedExercisePayload> | null, press = {}, payload = {}) =>
  sessionPayload({
    id: 1,
    ...payload,
    blocks: [
      ...(squat ? [{ id: SQUATS, exercises: [{ id: 100, ...squat }] }] : []),
      { id: PRESSES, exercises: [{ id: 200, ...press }] },
    ],
  });

/** What the server has by now, read again without anybody having asked for it. */
function hear(...news: Parameters<typeof payloadWith>) {
  // The answer has to be in place before the reload asks for it. The promise is returned so that a
  // test can act while the reading is still under way.
  server.answer('GET 3.0/athlete/savedWorkout/1', { body: [payloadWith(...news)] });
  return dispatch(reloadSession(1, { isAskedFor: false }));
}
const exercise = (id: number) => find(getState().training.exerciseLookup, id);

// The store outlives each test, so the open cell, the open page and the records are all cleared
// before session 1 is stored afresh.
beforeEach(() => {
  dispatch(closeCell());
  dispatch(stopLogging());
  dispatch({ type: ACTIONS.RESTORED, payload: { training: {} } });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payloadWith({})]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
});

test('on the page that a person is at only what others have logged changes, until they turn it', async () => {
  dispatch(startLogging(1, SQUATS));
  const corrected = { param_2_data_2: 145, param_2_data_3: 145 };
  // Set 1 comes as made, so it counts as logged by somebody and gets through. Sets 2 and 3 are
  // only corrected, so on the open page they stay at 135.
  const news = { ...corrected, param_1_made: 1, param_2_data_1: 175 };
  await hear(news, corrected, { date: '2024-03-18' });
  expect(exercise(100)).toMatchObject({ param_1_made: 1, param_2_data_1: 175, param_2_data_2: 135 });
  expect(exercise(200)).toMatchObject(corrected);
  expect(find(getState().training.sessionLookup, 1)).toMatchObject({ dateString: '2024-03-11' });

  // Leaving the page lets the same corrections in.
  dispatch(turnToPage(PRESSES));
  await hear(news, corrected);
  expect(exercise(100)).toMatchObject(corrected);
});

test('whoever starts a session gets what the coach has corrected since, but for the cell they type in', async () => {
  // Not awaited yet: the session is started while this answer is on its way, and still gets the
  // correction.
  let reading = hear({ param_2_data_1: 145 }, { param_2_data_1: 145 });
  dispatch(startLogging(1, SQUATS));
  await reading;
  expect(exercise(100)).toMatchObject({ param_2_data_1: 145 });

  reading = hear({}, { param_2_data_1: 155 });
  dispatch(turnToPage(PRESSES));
  // The open cell is the very one that the reading would change from 145 to 155. It keeps 145, and
  // that is what gets saved.
  dispatch(openCell({ exerciseId: 200, set: 1, param: 2 }));
  await reading;
  dispatch(saveValue({ marksSet: true }));
  expect(exercise(200)).toMatchObject({ param_2_data_1: 145, param_1_made: 1 });
});

test('the page of an exercise that somebody has deleted stays, with what is typed in it', async () => {
  dispatch(startLogging(1, SQUATS));
  dispatch(openCell({ exerciseId: 100, set: 2, param: 2 }));
  dispatch(enterValue(9));
  await hear(null);
  expect(selectLoggingPage(getState())).toBe(SQUATS);
  expect(selectLoggingPages(getState())).toEqual(['instructions', SQUATS, PRESSES, 'end']);
  // The 5 joins the 9 typed before the load, giving '95': the load has neither closed the cell nor
  // emptied it.
  dispatch(enterValue(5));
  dispatch(saveValue({ marksSet: true }));
  expect(exercise(100)).toMatchObject({ param_2_data_2: '95', param_2_made: 1 });
});

// In both cases the server moves the logged work to an added block. Either exercise 100 itself
// goes there and 101 takes its place, or 100 becomes another exercise and the work goes there as
// 102.
test.each([
  ['deleted', { id: 101 }, { id: 100 }],
  ['swapped', { id: 100, exercise_id: 32 }, { id: 102 }],
])(
  'what was logged in an exercise that somebody has %s counts once while its page is open',
  async (_case, left, apart) => {
    dispatch(startLogging(1, SQUATS));
    const logged = { param_1_made: 1 };
    dispatch(updateExerciseAndBlock({ id: 100, ...logged }));
    // Marked as saved, so that it is the open page that protects the exercise and not an unsaved
    // entry.
    dispatch({ type: ACTIONS.EXERCISE_SAVED, id: 100 });
    const news = sessionPayload({
      id: 1,
      blocks: [
        { id: SQUATS, exercises: [left] },
        { id: PRESSES, exercises: [{ id: 200 }] },
      ],
      addedBlocks: [{ id: 30, exercises: [{ ...apart, ...logged }] }],
    });
    const listen = async () => {
      server.answer('GET 3.0/athlete/savedWorkout/1', { body: [news] });
      await dispatch(reloadSession(1, { isAskedFor: false }));
      return find(getState().training.sessionLookup, 1)?.blocks;
    };
    // Read twice, as the added block must stay out on a repeated load too. Otherwise the same work
    // would show both on the page and in block 30.
    for (const _round of [1, 2]) expect(await listen()).toEqual([SQUATS, PRESSES]);
    expect(exercise(100)).toMatchObject({ exerciseId: 31, ...logged });
    dispatch(turnToPage(PRESSES));
    expect(await listen()).toEqual([SQUATS, PRESSES, 30]);
  },
);

test('the unit that was chosen for an exercise stays, and so do the weights as they were typed', async () => {
  dispatch(openCell({ exerciseId: 100, set: 1, param: 2 }));
  dispatch(setMetric(true));
  for (const key of [5, 2, '.', 2, 5] as const) dispatch(enterValue(key));
  dispatch(saveValue({ marksSet: true }));
  dispatch({ type: ACTIONS.EXERCISE_SAVED, id: 100 });
  // The server answers in pounds. 115.2 would convert back to about 52.3 kilograms, so '52.25'
  // shows that the typed text is kept, while the untouched 135 of set 2 becomes 61.2.
  await hear({ param_2_data_1: 115.2, param_1_made: 1 });
  expect(exercise(100)).toMatchObject({ isMetric: true, param_2_data_1: '52.25', param_2_data_2: 61.2 });
});

test('when another phone has changed the unit, the page goes along, but for what is typed in or was switched', async () => {
  const inKilograms = { isMetric: true, param_2_data_1: 61.2, param_2_data_2: 61.2, param_2_data_3: 61.2 };
  // `as const` makes this a tuple, which can be spread into the parameters of `hear`.
  const news = [{ ...inKilograms, param_2_data_1: 102.1, param_1_made: 1 }, inKilograms] as const;
  dispatch(startLogging(1, SQUATS));
  // With a cell open the exercise stays in pounds, and the newly logged 102.1 kilograms arrives
  // converted to 225.
  dispatch(openCell({ exerciseId: 100, set: 2, param: 2 }));
  await hear(...news);
  expect(exercise(100)).toMatchObject({ isMetric: false, param_2_data_1: 225, param_2_data_2: 135 });

  dispatch(closeCell());
  await hear(...news);
  expect(exercise(100)).toMatchObject({ isMetric: true, param_2_data_1: 102.1, param_2_data_2: 61.2 });

  // Now the unit is switched on this device. That choice outlasts the closed cell and the
  // confirmed save, so the next load is converted to pounds.
  dispatch(openCell({ exerciseId: 100, set: 2, param: 2 }));
  dispatch(setMetric(false));
  dispatch(closeCell());
  dispatch({ type: ACTIONS.EXERCISE_SAVED, id: 100 });
  await hear(...news);
  expect(exercise(100)).toMatchObject({ isMetric: false, param_2_data_1: 225, param_2_data_2: 135 });
});

test('while the coach works on a session again, the athlete keeps the one that was loaded, with what is logged in it', async () => {
  const logged = { param_2_data_2: 150, param_2_made: 1 };
  // No page is open here: it is `published` being false that holds back the 145 of set 1. The
  // logged set 2 and the new date come through all the same.
  await hear({ param_2_data_1: 145, ...logged }, {}, { published: false, date: '2024-03-18' });
  expect(exercise(100)).toMatchObject({ param_2_data_1: 135, ...logged });
  expect(find(getState().training.sessionLookup, 1)).toMatchObject({ dateString: '2024-03-18' });
  await hear({ param_2_data_1: 145 }, {}, { published: true });
  expect(exercise(100)).toMatchObject({ param_2_data_1: 145 });
});
