/*
 * Renders the channel screen against a fake server whose lists do not contain the team. The first
 * load succeeds and the reload fails, and the notice about having left must then give way to the
 * connection message. The answers are set up and the person is signed in before the render,
 * because the screen asks for the streams as soon as it is mounted.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { AppReady } from '@/core/device/AppReady';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { TeamChannel } from './TeamChannel';

jest.mock('@/core/logger');

const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

test('only the server tells that somebody is no longer in a team, not a list that could not be loaded anew', async () => {
  const server = fakeServer();
  const streams = { coaches: [], athletes: [], teams: [], programs: [] };
  // The first answer is for the first load and the lost one for the reload that `outdate` causes.
  server.answer('GET v5/messaging/streams', { body: streams }, { isLost: true }, { body: streams });
  await AppReady.getInstance().ready();
  signIn({ id: 12, session_id: 'token' });
  const screens = { TeamChannel: { component: TeamChannel, initialParams: { teamId: 7 } } };
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          <NavigationContainer>
            <ScreenStack screens={screens} />
          </NavigationContainer>
        </Provider>
      </Provider>
    </SafeAreaProvider>,
  );
  // Team 7 is in none of the empty groups, so a finished load without an error counts as gone.
  const gone = 'You Are No Longer in This Conversation';
  expect(await screen.findByText(gone)).toBeTruthy();
  // `void` drops the return value, so `act` stays synchronous. The wait for the reload is left to
  // `findByText` below.
  act(() => void outdate('Streams'));
  expect(await screen.findByText(/Check your connection/)).toBeTruthy();
  expect(screen.queryByText(gone)).toBeNull();
});
