import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { signIn } from '@/core/user/authStore';
import { useAltivoSettings } from './useAltivoSettings';

test('a card shows at once, and goes again when the server refuses it', async () => {
  await AppReady.getInstance().ready();
  const server = fakeServer();
  server.answer('POST v5/altivo/settings', { status: 400 });
  signIn({ id: 12, session_id: 'token' });
  const { result } = renderHook(useAltivoSettings, {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  const isShown = () => getState().user.altivoAccess?.settings?.isStreaksEnabled;

  act(() => void result.current.handleStreaksToggle(true));
  expect(isShown()).toBe(true);
  await waitFor(() => expect(getState().userFeedback?.title).toBe('Whoops'));
  expect(isShown()).toBe(false);
});
