/*
 * Checks that a like survives the different orders in which answers can arrive. The tests run the
 * real board query against a fake server, whose board answers are listed in the order of the
 * requests. Promises hold an answer back until the test lets it go, which fixes the order of
 * events.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { type BlockResult, toggleLike, useBlockBoardsQuery } from './api';

jest.mock('@/core/logger');

const server = fakeServer();
const BOARD = 'GET 3.0/athlete/leaderboard/7';
const LIKE = 'POST 1.0/athlete/leaderboard/likeResult/null/7/5';
/**
 * Given to the query and to `toggleLike` alike, so that both mean the same board.
 */
const shown = { programWorkoutId: 7, teamId: null, gender: 0 };
const result = { sws_id: 5, workoutSetId: 3, like_count: 0, liked: false } as BlockResult;

/**
 * The rows are keyed by `workoutSetId`, here 3, where `isLiked` looks for them. The count follows
 * the like: 0 or 1.
 */
const board = (liked: boolean) => ({
  body: { leaderboardData: { 3: [{ ...result, liked, like_count: Number(liked) }] }, userResults: {} },
});

function openBoard() {
  const { result: query, rerender } = renderHook(
    (filters: object) => useBlockBoardsQuery({ ...shown, ...filters }),
    {
      wrapper: ({ children }) => (
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      ),
    },
  );
  // Reads the latest render at each call, and gives undefined while the board of new filters has
  // no data.
  return { query, rerender, isLiked: () => query.current.currentData?.leaderboardData[3][0].liked };
}

beforeEach(() => signIn({ id: 12, session_id: 'token' }));

test('a like stays when a board arrives that was asked for before it', async () => {
  const { promise, resolve } = Promise.withResolvers<void>();
  server.answer(BOARD, board(false), { ...board(false), after: promise }, board(true));
  const { query, isLiked } = openBoard();
  await waitFor(() => expect(isLiked()).toBe(false));
  // This request leaves before the like and is held back, so its answer will still say that
  // nothing is liked.
  act(() => void query.current.refetch());
  await act(() => toggleLike(shown, result));
  expect(isLiked()).toBe(true);
  // The outdated answer arrives only now, on top of the like that already shows.
  await act(async () => resolve());
  // The third request is the one whose answer has the like; waiting for it makes the last check
  // cover the state after all answers.
  await waitFor(() => expect(server.callsOf(BOARD)).toHaveLength(3));
  await waitFor(() => expect(isLiked()).toBe(true));
});

test('a like that is still on its way shows on the board of another filter, too', async () => {
  const { promise, resolve } = Promise.withResolvers<void>();
  server.answer(BOARD, board(false), board(false), board(true));
  server.answer(LIKE, { after: promise });
  const { rerender, isLiked } = openBoard();
  await waitFor(() => expect(isLiked()).toBe(false));
  // Not awaited, as the like has to be still open when the filter changes.
  act(() => void toggleLike(shown, result));
  rerender({ gender: 1 });
  // The other filter is first answered without the like; releasing the like then has to bring the
  // board that has it.
  await waitFor(() => expect(isLiked()).toBe(false));
  await act(async () => resolve());
  await waitFor(() => expect(isLiked()).toBe(true));
});

test('a like whose answer was lost shows as the server has it: the next tap takes it back', async () => {
  server.answer(BOARD, board(false), board(true));
  // Only the answer is lost: the second board shows that the server did record the like.
  server.answer(LIKE, { isLost: true });
  const { isLiked } = openBoard();
  await waitFor(() => expect(isLiked()).toBe(false));
  await act(() => toggleLike(shown, result));
  await waitFor(() => expect(isLiked()).toBe(true));
});
