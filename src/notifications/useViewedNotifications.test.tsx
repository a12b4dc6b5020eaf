/*
 * Mounts the hooks in a navigation stack, first offline and then online, and follows the calls
 * that tell the server what was seen.
 */
import { NavigationContainer } from '@react-navigation/native';
import { render, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { OnlineContext } from '@/common/OnlineContext';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { useNotificationsOf, useViewedNotifications } from './useViewedNotifications';

jest.mock('@/core/logger');

/**
 * Feeds the notifications of the query to the hook under test and draws nothing, as only the calls
 * matter.
 */
function List() {
  useViewedNotifications('list', useNotificationsOf('list').notifications);
  return null;
}

test('what was looked at in a dead spot counts as seen after it, also if the first answer is lost', async () => {
  const server = fakeServer();
  // Type 28 is not one of the chat's, so the notification belongs to the list whether or not the
  // chat is enabled.
  const event = { notificationEventEnum: 28 };
  server.answer('GET v5/notifications', {
    body: [{ id: 5, timestampViewed: null, notificationEvent: event }],
  });
  server.answer('PUT v5/notifications/viewed', { isLost: true }, {});
  signIn({ id: 12, session_id: 'token' });
  // Both renderings use the same tree, so only `online` changes and the list stays mounted with
  // its data.
  const app = (online: boolean) => (
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <OnlineContext value={{ online }}>
          <NavigationContainer>
            <ScreenStack screens={{ List: { component: List } }} />
          </NavigationContainer>
        </OnlineContext>
      </Provider>
    </Provider>
  );
  const { rerender } = render(app(false));
  // The list has to be there first; without an unseen notification, the missing call below would
  // prove nothing.
  await waitFor(() =>
    expect(serverDataStore.getState().serverData.queries['notifications(undefined)']?.data).toBeTruthy(),
  );
  expect(server.callsOf('PUT v5/notifications/viewed')).toEqual([]);
  rerender(app(true));
  // The first call goes out once the signal is back, the second because the answer to the first
  // was lost.
  await waitFor(() => expect(server.callsOf('PUT v5/notifications/viewed')).toHaveLength(2));
});
