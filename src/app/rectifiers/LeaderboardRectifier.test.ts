/*
 * Opens two sessions one after the other and holds back the leaderboard answer of the first until
 * that of the second is in the store. The late answer is then let through, and the boards must
 * stay those of the second session.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/AppReady';
import { startLogging } from '@/logging/openSession';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import './rectifiers';

const server = fakeServer();
const { dispatch } = getStore();

test('the boards are those of the session that is open, whichever answer comes last', async () => {
  await AppReady.getInstance().ready();
  // Their ids of the program workout are 11 and 21.
  const trees = TrainingTransform.deserializeSessions(
    [10, 20].map((id) => sessionPayload({ id, blocks: [] })),
  );
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...flattenSessions(trees) });
  const answered = Promise.withResolvers<void>();
  server.answer('GET 3.0/athlete/leaderboard/11', {
    after: answered.promise,
    body: { leaderboardData: { 11: [] } },
  });
  server.answer('GET 3.0/athlete/leaderboard/21', { body: { leaderboardData: { 22: [] } } });

  dispatch(startLogging(10));
  dispatch(startLogging(20));
  await waitFor(() => expect(getState().leaderboard.leaderboardData).toEqual({ 22: [] }));
  answered.resolve();
  // Gives the late answer time to reach the store. Without this wait the last expectation would
  // run before a wrong overwrite could show.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getState().leaderboard.leaderboardData).toEqual({ 22: [] });
});
