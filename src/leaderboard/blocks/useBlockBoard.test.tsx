/*
 * Checks that saving a block's score makes its board load again, with the real stores and a fake
 * server. The hook is rendered under both stores, a score is set twice, and the recorded order of
 * calls tells whether the board was asked for after each save.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import '@/app/resendUnsent';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { userInitialized } from '@/core/user/user';
import { setLeaderboardValue } from '@/training/editing';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { useBlockBoard } from './useBlockBoard';

jest.mock('@/core/logger');

test('the board is loaded again once a score has arrived, also at the second call, and when only its unit was wrong', async () => {
  const server = fakeServer();
  const { dispatch } = getStore();
  signIn({ id: 7, session_id: 'token' });
  dispatch(userInitialized({ id: 7 }));
  const payload = sessionPayload({ id: 100, blocks: [{ id: 10, is_test: true, exercises: [{ id: 11 }] }] });
  const trees = TrainingTransform.deserializeSessions([payload]);
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...flattenSessions(trees) });
  const board = 'GET 3.0/athlete/leaderboard/101';
  const save = 'PUT 1.0/athlete/savedworkoutset/10';
  server.answer(board, { body: { leaderboardData: {}, userResults: {} } });
  // The first save is lost and the second is answered, so the score arrives only with the repeat.
  server.answer(save, { isLost: true }, {});
  const { result } = renderHook(() => useBlockBoard(10), {
    wrapper: ({ children }) => (
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      </Provider>
    ),
  });
  // Puts the first load before any save; a board call after them can then only be a new one.
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  await act(() => dispatch(setLeaderboardValue({ id: 10 }, 50, 1)));
  // The repeat may take longer than the one second that `waitFor` allows by default.
  await waitFor(() => expect(server.callsOf(save)).toHaveLength(2), { timeout: 3000 });
  // Other calls are left out, so the last entry is the board only if it was requested after the
  // latest save.
  const order = () => server.calls.map(({ call }) => call).filter((call) => call === board || call === save);
  await waitFor(() => expect(order().at(-1)).toBe(board));

  // The value 50 and the type 1 stay the same; only the unit differs, and that alone has to cause
  // a third save.
  await act(() => dispatch(setLeaderboardValue({ id: 10, isMetric: true }, 50, 1)));
  await waitFor(() => expect(server.callsOf(save)).toHaveLength(3));
  await waitFor(() => expect(order().at(-1)).toBe(board));
});
