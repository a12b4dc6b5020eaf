import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { useActivity } from './useActivity';

test('a coach who has read on stays there when the signal comes back, and a feed that did not load comes by itself', async () => {
  const server = fakeServer();
  const page = (sessionId: number) => ({
    body: { pageSize: 1, activity: [{ sessionId, key: `${sessionId}` }] },
  });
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
  expect(server.callsOf('GET v5/coaches/activity/teams/1')).toHaveLength(2);
});
