/*
 * Follows one phone through signing in, registering for push and signing out, with the push
 * service mocked and the server faked. The store and its rectifiers are the real ones, so the test
 * covers how they work together.
 */
import { render, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore, resetStore } from '@/app/store';
import '@/app/rectifiers/rectifiers';
import { AppReady } from '@/core/device/AppReady';
import { getAuthState, signIn, signOut } from '@/core/user/authStore';
import { PushNotificationRegistration } from './PushNotificationRegistration';
import { PushNotificationSetup } from './PushNotificationSetup';

/**
 * Jest lifts the mock below above the imports and lets its factory use outer variables only if
 * their names begin with "mock". The arrow functions there read this object when called, by which
 * time it exists.
 */
const mockService = { stopPush: jest.fn(), tagPushUser: jest.fn() };
jest.mock('@/platform/services/push', () => ({
  startPush: () => {},
  registerForPush: async () => ({ token: 'of the phone', playerId: 'phone 1' }),
  stopPush: () => mockService.stopPush(),
  tagPushUser: (...tag: string[]) => mockService.tagPushUser(...tag),
}));

const server = fakeServer();

test('a phone gets the notifications of whoever is signed in, and none afterwards', async () => {
  await AppReady.getInstance().ready();
  // Two answers in turn: the first is lost, the second succeeds, so registering takes two calls.
  server.answer('POST v5/userPushTokens', { isLost: true }, {});
  signIn({ id: 12, session_id: 'token' });
  render(
    <Provider store={getStore()}>
      <PushNotificationSetup />
      <PushNotificationRegistration />
    </Provider>,
  );
  await waitFor(() => expect(getState().device.oneSignal.playerId).toBe('phone 1'));
  // The first call got no answer.
  const call = { token: 'token', body: '{"onesignalPlayerId":"phone 1"}' };
  // Matching against an array also fixes its length: a third call would fail the test.
  await waitFor(() => expect(server.callsOf('POST v5/userPushTokens')).toMatchObject([call, call]));

  signOut();
  expect(getAuthState().session).toBeNull();
  expect(getState().device.oneSignal).toEqual({});
  // The removal still carries the token of the session, although that session is already null.
  expect(server.callsOf('DELETE v5/userPushTokens')).toMatchObject([{ token: 'token' }]);
  expect(mockService.stopPush).toHaveBeenCalled();
  // Signing out also removes what the device has stored of the user: this ends after it.
  await resetStore();
});
