/*
 * Checks what happens when the server's 404 for a reset link arrives late, after the person has
 * already done something else. Each case opens a link, holds the answer back, acts, lets the
 * answer through and then looks at the current route.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { openLogin } from '@/account/signIn/handedCredentials';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { navigationRef } from '@/core/navigation';
import { ResetPassword } from './ResetPassword';
import { openResetPassword } from './resetLink';

const Elsewhere = () => null;
const elsewhere = { component: Elsewhere };

test.each([
  ['leads to a new link', () => {}, 'ForgotPassword'],
  [
    'leaves alone who has gone on to log in',
    () => {
      navigationRef.goBack();
      openLogin();
    },
    'Login',
  ],
  ['does not stand for the newer one that was opened since', () => openResetPassword('new'), 'ResetPassword'],
])('a link to a new password that turns out to be too old %s', async (_, goOn, route) => {
  const server = fakeServer();
  const call = 'POST public/v5/users/account/verifyForgotPasswordSecret';
  // The answer waits for this promise, so `goOn` runs while the check of the old link is still
  // pending.
  const answered = Promise.withResolvers<void>();
  server.answer(call, { after: answered.promise, status: 404 }, {});
  render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack
          screens={{
            Welcome: elsewhere,
            ResetPassword: { component: ResetPassword },
            ForgotPassword: elsewhere,
            Login: elsewhere,
          }}
        />
      </NavigationContainer>
    </Provider>,
  );
  act(() => openResetPassword('old'));
  await waitFor(() => expect(server.callsOf(call)).toHaveLength(1));
  act(goOn);
  await act(async () => answered.resolve());
  // Gives a wrong redirect 50 ms to happen. Two of the cases expect the route to stay as it is,
  // and a `waitFor` would pass for them at once without proving that.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(navigationRef.getCurrentRoute()?.name).toBe(route);
});
