/*
 * Checks how a new working max changes the loads of open sets in a stored session, and how these
 * hold against session answers that were asked for before the server heard of it. The tests share
 * one store and depend on their order: the second sends the saves that the first left in the
 * outbox. A load that follows the max is 80 % of it in pounds.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import '@/app/resendUnsent';
import { getStore } from '@/app/store';
import { reloadSession } from '@/calendar/session/reloadSession';
import { PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import { sendOutbox } from '@/core/outbox/post';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { addSet } from '@/logging/sets/logSets';
import type { SavedExercisePayload } from '@/training/api';
import { updateExerciseAction } from '@/training/editing';
import { find } from '@/training/lookup';
import { sessionPayload } from '@/training/testing';
import { saveWorkingMax } from './saveWorkingMax';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch, getState } = getStore();
const POST = 'POST v5/userWorkingMaxes';
const GET = 'GET 3.0/athlete/savedWorkout/1';
const SQUAT = 31;

/** Three sets of 80 %, as the server works them out of 200 lb. In the second one somebody has typed a load. */
const squats: Partial<SavedExercisePayload> = {
  param_2_type: PARAM_TYPE_WEIGHT_PERCENT,
  param_2_data_1: 160,
  param_2_data_2: 150,
  param_2_data_3: 160,
  followsMax: ['param_2_data_1', 'param_2_data_3'],
};
/**
 * The second set is planned at 80 % as well; its load stays at 150 because followsMax leaves it
 * out.
 */
const percentages = { param_2_data_1: 80, param_2_data_2: 80, param_2_data_3: 80 };
const answer = (exercise = squats) => ({
  body: [
    sessionPayload({
      id: 1,
      blocks: [{ id: 10, exercises: [{ id: 100, ...exercise, prescribed: percentages }] }],
    }),
  ],
});
const loads = () => {
  const exercise = find(getState().training.exerciseLookup, 100);
  return [exercise?.param_2_data_1, exercise?.param_2_data_2, exercise?.param_2_data_3];
};

test('without a signal open sets follow a new working max; what was typed or done stays', async () => {
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 12, use_metric: false } });
  server.answer(GET, answer());
  await dispatch(reloadSession(1));
  server.answer(POST, { isLost: true });

  dispatch(saveWorkingMax(12, SQUAT, 225, false));
  expect(loads()).toEqual([180, 150, 180]);
  // The first set now counts as done and keeps 180. The 110 kg are about 242.5 lb, and 80 % of
  // that gives 194 for the third.
  dispatch(updateExerciseAction({ id: 100, param_1_made: 1 }));
  dispatch(saveWorkingMax(12, SQUAT, 110, true));
  expect(loads()).toEqual([180, 150, 194]);
  // A typed load no longer follows the max: otherwise 250 would make it 200.
  dispatch(updateExerciseAction({ id: 100, param_2_data_3: '190' }));
  dispatch(saveWorkingMax(12, SQUAT, 250, false));
  expect(loads()).toEqual([180, 150, '190']);
  // The athletes of a coach have working maxes of their own.
  dispatch(saveWorkingMax(13, SQUAT, 300, false));
  expect(loads()).toEqual([180, 150, '190']);
});

test('no answer from before its arrival brings the old loads back, and one that was entered later stands', async () => {
  await waitFor(() => expect(find(getState().training.exerciseLookup, 100)?.saved).toBe(true));
  await dispatch(reloadSession(1));
  // The reloaded session has 160 again in the first and third set, without the mark and the typed
  // load of the test before. The max of 250, still waiting in the outbox, turns both into 200.
  expect(loads()).toEqual([200, 150, 200]);

  let arrive = () => {};
  // This answer is held back until arrive is called, so it is asked for before the saves are sent
  // and lands after them.
  server.answer(GET, { ...answer(), after: new Promise<void>((resolve) => (arrive = resolve)) });
  const late = dispatch(reloadSession(1));
  // There is one reply for each of the four saves left waiting, in the order of their entry. The
  // third belongs to 250 and says that 240 stands instead, and 80 % of 240 is 192. The last one is
  // for the athlete.
  server.answer(POST, {}, {}, { body: { stands: [{ exercise_id: SQUAT, value: 240 }] } }, {});
  await dispatch(sendOutbox());
  expect(getState().outbox).toEqual({});
  expect(loads()).toEqual([192, 150, 192]);
  arrive();
  await late;
  // The late answer still carries 160, worked out before the max arrived, and must not replace
  // 192.
  expect(loads()).toEqual([192, 150, 192]);
});

test('a set for which no percentage is planned stays empty', async () => {
  // The third load is still listed in followsMax, so it is the missing percentage alone that keeps
  // it null.
  const open = { ...squats, param_2_data_3: null };
  const session = sessionPayload({
    id: 1,
    blocks: [
      { id: 10, exercises: [{ id: 100, ...open, prescribed: { ...percentages, param_2_data_3: null } }] },
    ],
  });
  server.answer(GET, { body: [session] });
  await dispatch(reloadSession(1));
  dispatch(saveWorkingMax(12, SQUAT, 225, false));
  expect(loads()).toEqual([180, 150, null]);
});

test('a set that is added on the own calendar follows, too', async () => {
  // Team 7 is the user's personal team and also that of the session below.
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 12, use_metric: false, personalTeam: { id: 7 } } });
  const session = sessionPayload({
    id: 1,
    team_id: 7,
    team_org_id: null,
    blocks: [{ id: 10, exercises: [{ id: 100, ...squats, prescribed: percentages }] }],
  });
  server.answer(GET, { body: [session] });
  await dispatch(reloadSession(1));
  // The reply names the new fourth load as one that follows the max. The test waits until the set
  // is saved, so that this is known before the new max comes: 80 % of 300 is 240.
  server.answer('PUT v5/personalCalendar/programAndLog', { body: { followsMax: ['param_2_data_4'] } });
  dispatch(addSet(100));
  await waitFor(() => expect(find(getState().training.exerciseLookup, 100)?.saved).toBe(true));
  dispatch(saveWorkingMax(12, SQUAT, 300, false));
  expect(find(getState().training.exerciseLookup, 100)?.param_2_data_4).toBe(240);
});
