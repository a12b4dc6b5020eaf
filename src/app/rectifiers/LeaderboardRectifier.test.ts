import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/AppReady';
import { setCurrentSession } from '@/core/ui';
import type { TrainingSession } from '@/training/trainingTransform';
import './rectifiers';

const server = fakeServer();

test('the boards are those of the session that is open, whichever answer comes last', async () => {
  await AppReady.getInstance().ready();
  const openSession = (programWorkoutId: number) =>
    getStore().dispatch(setCurrentSession({ programWorkoutId } as TrainingSession));
  const answered = Promise.withResolvers<void>();
  server.answer('GET 3.0/athlete/leaderboard/1', {
    after: answered.promise,
    body: { leaderboardData: { 11: [] } },
  });
  server.answer('GET 3.0/athlete/leaderboard/2', { body: { leaderboardData: { 22: [] } } });

  openSession(1);
  openSession(2);
  await waitFor(() => expect(getState().leaderboard.leaderboardData).toEqual({ 22: [] }));
  answered.resolve();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(getState().leaderboard.leaderboardData).toEqual({ 22: [] });
});
