import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { useNotificationSettingsQuery } from '../api';
import { useSettingSwitches } from './useSettingSwitches';

test('a switch stays as it was tapped last while the server answers one tap after the other', async () => {
  const server = fakeServer();
  const setting = (channel: string) => ({ key: `reply_${channel}`, enabled: true });
  server.answer('GET v5/notifications/settings', {
    body: [{ title: 'Replies', push: setting('push'), email: setting('email') }],
  });
  signIn({ id: 12, session_id: 'token' });
  const { result } = renderHook(() => useSettingSwitches(useNotificationSettingsQuery().data), {
    wrapper: ({ children }) => (
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      </Provider>
    ),
  });
  await waitFor(() => expect(result.current.isOn('reply_push')).toBe(true));

  const last = Promise.withResolvers<void>();
  server.answer('PUT v5/notifications/settings', {}, {}, { after: last.promise });
  for (const isOn of [false, true, false]) {
    act(() => result.current.turnOne('push', 'reply_push', isOn));
    expect(result.current.isOn('reply_push')).toBe(isOn);
  }
  await waitFor(() => expect(server.callsOf('PUT v5/notifications/settings')).toHaveLength(3));
  expect(result.current.isOn('reply_push')).toBe(false);
  await act(async () => last.resolve());
  expect(result.current.isOn('reply_push')).toBe(false);
});
