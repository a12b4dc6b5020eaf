import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { type BlockResult, toggleLike, useBlockBoardsQuery } from './api';

test('a like stays when a board arrives that was asked for before it', async () => {
  const server = fakeServer();
  signIn({ id: 12, session_id: 'token' });
  const result = { sws_id: 5, workoutSetId: 3, like_count: 0, liked: false } as BlockResult;
  const board = (liked: boolean) => ({
    body: { leaderboardData: { 3: [{ ...result, liked, like_count: Number(liked) }] }, userResults: {} },
  });
  const { promise, resolve } = Promise.withResolvers<void>();
  server.answer(
    'GET 3.0/athlete/leaderboard/7',
    board(false),
    { ...board(false), after: promise },
    board(true),
  );

  const shown = { programWorkoutId: 7, teamId: null, gender: 0 };
  const { result: query } = renderHook(() => useBlockBoardsQuery(shown), {
    wrapper: ({ children }) => (
      <Provider store={serverDataStore} context={ServerDataContext}>
        {children}
      </Provider>
    ),
  });
  const isLiked = () => query.current.data?.leaderboardData[3][0].liked;
  await waitFor(() => expect(isLiked()).toBe(false));
  act(() => void query.current.refetch());
  await act(() => toggleLike(shown, result));
  expect(isLiked()).toBe(true);
  await act(async () => resolve());
  await waitFor(() => expect(server.callsOf('GET 3.0/athlete/leaderboard/7')).toHaveLength(3));
  await waitFor(() => expect(isLiked()).toBe(true));
});
