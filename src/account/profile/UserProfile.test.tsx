/*
 * Checks that an edited profile reaches the store even when the server's first answer is lost. The
 * screen runs against a fake server with a signed-in user; the test changes the email, saves and
 * waits for the store.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { signIn } from '@/core/user/authStore';
import { userInitialized } from '@/core/user/user';
import { UserProfile } from './UserProfile';

jest.mock('@/core/logger');

test('a profile is saved though the first answer was lost', async () => {
  const server = fakeServer();
  // The path names user 12, so the ids given to `signIn` and `userInitialized` have to match it.
  server.answer('POST v5/users/12/profile', { isLost: true }, {});
  signIn({ id: 12, session_id: 'token' });
  // This email differs from the one typed below, so the last check can't pass before the save.
  getStore().dispatch(userInitialized({ id: 12, email: 'a@b.co' }));
  render(
    <Provider store={getStore()}>
      <NavigationContainer>
        <ScreenStack screens={{ UserProfile: { component: UserProfile } }} />
      </NavigationContainer>
    </Provider>,
  );
  fireEvent.change(await screen.findByLabelText('Email'), { target: { value: 'new@example.com' } });
  fireEvent.click(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(getState().user.email).toBe('new@example.com'));
});
