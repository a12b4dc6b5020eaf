/*
 * Checks how loaded training ends up in the day lists of the store, and what happens when the
 * server fails or an athlete has left. A fake server answers the thunks of loading.ts, and the
 * tests read the resulting state. They share one store and server, so they keep to different days,
 * session ids and athletes.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { setAthleteContext } from './coachContext';
import { updateExerciseAction } from './editing';
import { getDay, getProgramsInRange, getProgramWorkout } from './loading';
import { find } from './lookup';
import { sessionPayload } from './testing';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch, getState } = getStore();
const RANGE = 'GET 3.0/athlete/programworkout/range';
const days = ['2024-03-11', '2024-03-12'];

const session = (id: number, date = days[0]) => sessionPayload({ id, date, blocks: [] });

test('the days list their sessions as the server does, each once, and keep them when it fails', async () => {
  const [late, early] = [session(9), session(5)];
  // Four loads take these answers in turn. The first gives [9, 5]: the order is the server's, not
  // that of the ids, and the second 9 is dropped. An error status and a body that reports 503 both
  // leave the lists alone.
  server.answer(
    RANGE,
    { body: [late, early, late, session(7, '2024-03-20')] },
    { status: 500 },
    { body: { status: 503, message: 'Later' } },
    { body: [] },
  );
  server.answer('GET 3.0/athlete/savedworkout/surveys', { body: { 9: {} } });
  const load = async () => {
    await dispatch(getProgramsInRange(days));
    expect(getState().trainingLoading).toEqual({});
    return getState().training.dateLookup;
  };
  // One session stands on a day that was not asked for, and the surveys cannot be read.
  const loaded = { '2024-03-11': [9, 5], '2024-03-12': [], '2024-03-20': [7] };
  expect(await load()).toEqual(loaded);
  expect(await load()).toEqual(loaded);
  expect(await load()).toEqual(loaded);
  // An empty answer is a valid one: it clears the 11th, which was asked for, but not the 20th,
  // which was not. Session 9 leaves the list and stays in the look-up.
  expect(await load()).toEqual({ ...loaded, '2024-03-11': [] });
  expect(find(getState().training.sessionLookup, 9)).toBeDefined();
  // Only the first load brought sessions, and without ids no surveys are asked for.
  expect(server.callsOf('GET 3.0/athlete/savedworkout/surveys')).toHaveLength(1);
});

test('a session that comes with another day leaves the one where it stood', async () => {
  const [from, to] = ['2024-04-01', '2024-04-09'];
  server.answer(RANGE, { body: [session(20, from), session(21, from)] }, { body: [session(20, to)] });
  await dispatch(getProgramsInRange([from]));
  await dispatch(getProgramsInRange([to]));
  expect(getState().training.dateLookup).toMatchObject({ [from]: [21], [to]: [20] });
});

test('a session that a coach has moved is on its new day once its old one has loaded without it', async () => {
  const [from, to] = ['2024-05-06', '2024-05-08'];
  const moved = sessionPayload({ id: 30, date: to, blocks: [] });
  server.answer(RANGE, { body: [session(30, from)] }, { body: [] }, { body: [moved] });
  await dispatch(getProgramsInRange([from, to]));
  // The day comes back empty although session 30 is still stored under it, so loadDay goes on to
  // load the week. That takes the third answer, which has the session on Wednesday the 8th.
  await dispatch(getDay(from));
  expect(getState().training.dateLookup).toMatchObject({ [from]: [], [to]: [30] });
});

test('the calendar of an athlete who has left closes, and no other', async () => {
  const [left, other] = [4, 5];
  server.answer(`GET 3.0/coach/athlete/programworkout/range/${left}`, {
    status: 404,
    body: { status: 404, message: 'Not Found' },
  });
  dispatch(setAthleteContext(other, 900));
  // The same 404 arrives while another athlete's calendar is open, which must stay open.
  await dispatch(getProgramsInRange(days, left));
  expect(getState().coachContext.id).toBe(other);
  dispatch(setAthleteContext(left, 901));
  await dispatch(getProgramsInRange(days, left));
  expect(getState().coachContext.id).toBeNull();
  expect(getState().userFeedback).toMatchObject({ message: 'You don’t coach this athlete any more.' });
});

test('a coach who corrects an old set of an athlete who has left hears that it came to nothing', async () => {
  const left = 6;
  const gone = { status: 404, body: { status: 404, message: 'Not Found' } };
  const payload = sessionPayload({ id: 40, blocks: [{ id: 41, exercises: [{ id: 42 }] }] });
  server.answer('GET v5/programWorkouts/41/teams/12', { body: payload });
  dispatch(setAthleteContext(left, 902));
  // From the history: the day of the session is not loaded.
  await dispatch(getProgramWorkout(12, 41, left));
  server.answer(`PUT 1.0/coach/savedworkoutsetexercise/42/${left}`, gone);
  // A calendar is closed after a range load that answers “gone”, so the refused save alone is not
  // enough here.
  server.answer(`GET 3.0/coach/athlete/programworkout/range/${left}`, gone);
  await dispatch(updateExerciseAction({ id: 42, param_2_data_1: 140 }));
  await waitFor(() => expect(getState().coachContext.id).toBeNull());
});
