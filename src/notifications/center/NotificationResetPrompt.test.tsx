/*
 * Declines the reset question once, then mounts the prompt a second time and checks that the
 * question stays away. Both mounts share the same stores, so the second can see what the first
 * left behind.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { notificationData } from '../api';
import { NotificationResetPrompt } from './NotificationResetPrompt';

test('somebody who has answered is not asked again when the list is opened anew', async () => {
  const server = fakeServer();
  const path = 'v5/notifications/settings';
  server.answer(`GET ${path}/getReset`, { body: { resetDate: null } }, { body: { resetDate: '2026-03-02' } });
  signIn({ id: 12, session_id: 'token' });
  // The list that it stands above waits for it.
  const { upsertQueryData } = notificationData.util;
  // The prompt decides in its first render whether to ask. Without this entry in the cache it
  // would start closed, and the button would not be found.
  await serverDataStore.dispatch(upsertQueryData('notificationReset', undefined, { resetDate: null }));
  const open = () =>
    render(
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          <NavigationContainer>
            <NotificationResetPrompt />
          </NavigationContainer>
        </Provider>
      </Provider>,
    );
  const first = open();
  fireEvent.click(await screen.findByText('Keep my notifications'));
  await screen.findByText('Got it!');
  first.unmount();
  server.cut();
  open();
  // Looks at once instead of waiting, so the second prompt has to be closed from its first render
  // on.
  expect(screen.queryByText('Keep my notifications')).toBeNull();
});
