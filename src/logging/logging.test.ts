/*
 * Runs the logging actions against the app's real store and checks what ends up in the records. It
 * covers which page is shown when pages come and go, how single cells are written, and when typed
 * notes are saved. One store serves all the tests, so the sessions are loaded afresh before each,
 * and network answers are replaced by a stub.
 */
import { getState, getStore } from '@/app/store';
import { LEADERBOARD_TYPE_ENUM } from '@/common/parameterTypes';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { updateExerciseAction } from '@/training/editing';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { type Cell, readCell, writeCell } from './cell';
import { keepNotes, openNotes, saveNotes, typeNotes } from './editedNotes';
import {
  selectLoggingPage,
  selectLoggingPages,
  selectOpenSession,
  startLogging,
  turnToPage,
} from './openSession';

jest.mock('@/core/logger');

const { dispatch } = getStore();

/**
 * Replaces the sessions with number 100, made of the given blocks. Each block holds one exercise
 * whose id is one higher, so block 10 has exercise 11, the one that `exercise` reads.
 */
const load = (blockIds: number[], saved = {}) => {
  const blocks = blockIds.map((id) => ({ id, exercises: [{ id: id + 1 }] }));
  const trees = TrainingTransform.deserializeSessions([sessionPayload({ id: 100, blocks, saved })]);
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...flattenSessions(trees) });
};
const read = (cell: Cell) => readCell(getState().training, cell);
const exercise = () => find(getState().training.exerciseLookup, 11);

beforeEach(() => {
  // Answers each request with status 200 and an empty JSON object, so that saving succeeds without
  // a network.
  global.fetch = (async () => ({
    status: 200,
    headers: new Headers(),
    text: async () => '{}',
  })) as unknown as typeof fetch;
  load([10, 20]);
});

test('the logging screen stays on its page when a late survey or a change of the coach moves the others', () => {
  dispatch(startLogging(999));
  // Session 999 is not loaded, so it has no pages; the index becomes -1 and the page undefined.
  expect([selectOpenSession(getState()), selectLoggingPage(getState())]).toEqual([undefined, undefined]);

  dispatch(startLogging(100));
  // No page was chosen yet, so the first one is shown.
  expect(selectLoggingPage(getState())).toBe('instructions');
  dispatch(turnToPage(20));
  dispatch({
    type: ACTIONS.PRE_WORKOUT_SURVEY_DATA_LOADED,
    surveys: { questionLookup: {}, surveyLookup: { 100: { id: 100, questions: [] } as never } },
  });
  // The instruction is only a space, which counts as none: its page goes, while the survey comes
  // in at the front.
  load([30, 20, 10], { instruction: ' ' });
  expect(selectLoggingPages(getState())).toEqual(['survey', 30, 20, 10, 'end']);
  // The page is found by the block's id, so it holds although its index has changed.
  expect(selectLoggingPage(getState())).toBe(20);
  // The same page is turned to again to record its place, 2. Once block 20 is removed, the pages
  // are survey, 30, 10 and end, and index 2 is block 10.
  dispatch(turnToPage(20, 2));
  load([30, 10], { instruction: ' ' });
  expect(selectLoggingPage(getState())).toBe(10);
});

test('a cell is written into the record as it is by then, and nothing else of it', async () => {
  const reps: Cell = { exerciseId: 11, set: 2, param: 1 };
  const weight: Cell = { exerciseId: 11, set: 2, param: 2 };
  await dispatch(updateExerciseAction({ id: 11, notes: 'Chest up', param_1_data_1: 3 }));
  // The last argument carries the value on to set 3, but not the mark: only set 2 is made. Set 1
  // keeps its 3, and the notes stay.
  await dispatch(writeCell(reps, { value: '8', isMade: true }, true));
  expect(exercise()).toMatchObject({
    notes: 'Chest up',
    ...{ param_1_data_1: 3, param_1_data_2: '8', param_1_data_3: '8' },
    ...{ param_1_made: 0, param_2_made: 1, param_3_made: 0 },
  });
  await dispatch(writeCell(weight, { value: '60', isMetric: true, isMade: false }));
  expect(read(weight)).toMatchObject({ value: '60', isMetric: true, isMade: false, kind: 'weight' });
  // The other weights went over to kilograms with it.
  expect(read({ exerciseId: 11, set: 1, param: 2 })?.value).toBe(61.2);
  // Null takes the mark away and leaves the value, since only the given fields are written.
  await dispatch(writeCell(reps, { isMade: null }));
  expect(read(reps)).toMatchObject({ value: '8', isMade: null, kind: 'number' });
});

test("a block's score keeps what is not changed with it; a record that is gone has no cells", async () => {
  const block = { id: 10, hasLeaderboard: true, leaderboardType: LEADERBOARD_TYPE_ENUM.TIME };
  dispatch({ type: ACTIONS.SAVE_LEADERBOARD_DATA, block });
  await dispatch(writeCell({ blockId: 10 }, { value: 95.5, isRx: true }));
  // `isRx` is left out here, and must still be true afterwards.
  await dispatch(writeCell({ blockId: 10 }, { value: 90 }));
  expect(read({ blockId: 10 })).toMatchObject({ value: 90, isRx: true, kind: 'time' });

  // Neither id is loaded. Writing to them must neither throw nor create a record.
  const gone: Cell[] = [{ blockId: 7 }, { exerciseId: 7, set: 1, param: 1 }];
  for (const cell of gone) await dispatch(writeCell(cell, { value: 5 }));
  expect(gone.map(read)).toEqual([undefined, undefined]);
});

test('notes that are typed are kept when others are opened, and when the app is left', async () => {
  const track = jest.spyOn(EventTrackingService, 'track');
  dispatch(openNotes({ exerciseId: 11 }));
  dispatch(typeNotes('Slower'));
  // Opening the block's notes has to save what was typed for the exercise, as nothing else in this
  // test does.
  dispatch(openNotes({ blockId: 20 }));
  dispatch(typeNotes('Two rounds'));
  // `keepNotes` stores the text but leaves the notes open, so typing can go on; `saveNotes` also
  // closes them.
  await dispatch(keepNotes());
  expect(find(getState().training.blockLookup, 20)?.notes).toBe('Two rounds');
  dispatch(typeNotes('Two rounds, scaled'));
  await dispatch(saveNotes());
  expect(exercise()?.notes).toBe('Slower');
  expect(find(getState().training.blockLookup, 20)?.notes).toBe('Two rounds, scaled');
  expect(getState().editedNotes).toBeNull();
  // The block's notes are stored twice but tracked once, so keeping them must not count as a
  // comment of its own.
  expect(track.mock.calls.map(([event]) => event)).toEqual([
    'ExerciseCommentMade',
    'LoggingView-Circuit-CommentMade',
  ]);
});
