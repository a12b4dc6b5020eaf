/*
 * Runs `LoginAs` in a real navigation container and store against a fake server, to see whose
 * session is left at the end. The answer is held back until the test releases it, which leaves
 * time to walk away from the form. The rows cover a successful change, leaving before the answer,
 * and a refusal.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { AppReady } from '@/core/device/AppReady';
import { clearFeedback } from '@/core/feedback';
import { navigate, navigationRef } from '@/core/navigation';
import { getAuthState, signIn } from '@/core/user/authStore';
import { LoginAs } from './LoginAs';

/**
 * A blank screen, there only to be navigated to.
 */
const elsewhere = { component: () => null };

// The columns are the title, the server's answer, whether the admin leaves the form first, the
// user id expected in the session, and a part of the expected message, or undefined for no
// message.
test.each([
  ['becomes the other user', { body: { id: 55, session_id: 'other' } }, false, 55, 'Logging out'],
  ['stays after leaving the form', { body: { id: 55, session_id: 'other' } }, true, 1, undefined],
  [
    'stays and reads why',
    { status: 409, body: { status: 409, message: 'A child' } },
    false,
    1,
    'userId 55. A child',
  ],
])('an administrator %s', async (_, answer, isLeft, expected, told) => {
  await AppReady.getInstance().ready();
  const server = fakeServer();
  // Keeps the request open until `resolve`, so that leaving the form is sure to come before the
  // answer.
  const answered = Promise.withResolvers<void>();
  server.answer('GET 1.0/admin/user/55', { ...answer, after: answered.promise });
  signIn({ id: 1, session_id: 'own' });
  // The rows share one store, and a message from an earlier row would otherwise spoil the check
  // for none.
  getStore().dispatch(clearFeedback());
  render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigationRef}>
        <ScreenStack screens={{ LoginAs: { component: LoginAs }, Calendar: elsewhere }} />
      </NavigationContainer>
    </Provider>,
  );
  fireEvent.change(screen.getByRole('textbox'), { target: { value: '55' } });
  fireEvent.click(screen.getByRole('button', { name: 'Login As' }));
  if (isLeft) act(() => navigate('Calendar'));
  await act(async () => answered.resolve());
  // The button shows its activity while the form is sending, so its absence tells that the answer
  // has been dealt with.
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(getAuthState().session?.id).toBe(expected);
  // An undefined `told` passes through `&&` and demands that there be no message; a text has to
  // occur somewhere within the message.
  expect(getState().userFeedback?.message).toEqual(told && expect.stringContaining(told));
});
