import { render, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { useLogout } from '@/account/useLogout';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { PushNotificationRegistration } from '@/calendar/PushNotificationRegistration';
import { AppReady } from '@/core/AppReady';
import { AUTH_ACTIONS, getAuthState, getAuthStore } from '@/core/authStore';
import { PushNotificationSetup } from './PushNotificationSetup';

const mockService = { stopPush: jest.fn() };
jest.mock('@/platform/push', () => ({
  startPush: () => {},
  registerForPush: async () => ({ token: 'of the phone', playerId: 'phone 1' }),
  stopPush: () => mockService.stopPush(),
}));

const server = fakeServer();
let logOut: () => void;

function Screen() {
  logOut = useLogout();
  return <PushNotificationRegistration />;
}

test('a phone gets the notifications of whoever is signed in, and none afterwards', async () => {
  await AppReady.getInstance().ready();
  getAuthStore().dispatch({ type: AUTH_ACTIONS.LOGIN, session: { id: 12, session_id: 'token' } });
  render(
    <Provider store={getStore()}>
      <PushNotificationSetup>
        <Screen />
      </PushNotificationSetup>
    </Provider>,
  );
  await waitFor(() => expect(getState().device.oneSignal.playerId).toBe('phone 1'));
  expect(server.callsOf('POST v5/userPushTokens')).toMatchObject([
    { token: 'token', body: '{"onesignalPlayerId":"phone 1"}' },
  ]);

  logOut();
  expect(getAuthState().session).toBeNull();
  expect(getState().device.oneSignal).toEqual({});
  expect(server.callsOf('DELETE v5/userPushTokens')).toMatchObject([{ token: 'token' }]);
  expect(mockService.stopPush).toHaveBeenCalled();
});
