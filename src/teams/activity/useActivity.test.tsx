/*
 * Runs `useActivity` against a fake server through lost requests, a returning signal and a return
 * to the app. It checks that a reader of several pages keeps their place until a reload has
 * succeeded.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { useActivity } from './useActivity';

/**
 * Longer than the 2,000,000 ms for which `useActivity` takes a feed as fresh.
 */
const HOUR_MS = 3_600_000;

test('a coach who has read on stays there until what is new has come, by itself with the signal', async () => {
  const server = fakeServer();
  const page = (sessionId: number) => ({
    body: { pageSize: 1, activity: [{ sessionId, key: `${sessionId}` }] },
  });
  // The first request is lost and the next one gets session 2, so the first return of the signal
  // has something to mend.
  server.answer('GET v5/coaches/activity/teams/1', { isLost: true }, page(2));
  server.answer('GET v5/coaches/activity/teams/2', page(1));
  signIn({ id: 12, session_id: 'token' });
  const { result } = renderHook(useActivity, {
    wrapper: ({ children }) => (
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      </Provider>
    ),
  });
  // The hook ignores the loss of the signal and acts on its return.
  const comeBack = () =>
    act(async () => {
      for (const type of [ACTIONS.DISCONNECTED, ACTIONS.CONNECTED]) getRequestStore().dispatch({ type });
    });
  await waitFor(() => expect(result.current.error).toBeTruthy());
  await comeBack();
  await waitFor(() => expect(result.current.entries).toHaveLength(1));
  await act(async () => result.current.readOn());
  await waitFor(() => expect(result.current.entries).toHaveLength(2));
  await comeBack();
  // Still two: with two pages read and a fresh feed, the returning signal asks for nothing.
  expect(server.callsOf('GET v5/coaches/activity/teams/1')).toHaveLength(2);

  const { key } = result.current;
  server.answer('GET v5/coaches/activity/teams/1', { isLost: true }, page(3));
  const visibility = jest.spyOn(document, 'visibilityState', 'get');
  // The argument is worked out before the mock applies, so the clock stands still one hour ahead.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + HOUR_MS);
  await act(async () => {
    for (const state of ['hidden', 'visible'] as const) {
      visibility.mockReturnValue(state);
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });
  await waitFor(() => expect(server.callsOf('GET v5/coaches/activity/teams/1')).toHaveLength(3));
  // Lets the lost answer settle; otherwise the key might be compared before the failure arrived.
  await act(async () => {});
  expect(result.current.key).toBe(key);
  await comeBack();
  // The reload leaves one page, and only its success changes the key.
  await waitFor(() => expect(result.current.entries).toMatchObject([{ sessionId: 3 }]));
  await waitFor(() => expect(result.current.key).not.toBe(key));
});
