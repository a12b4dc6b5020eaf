/*
 * Plays through several minutes of the notification count being polled and checks when useNews
 * loads the week. The server's counts are 3, 2, 3 and 3, one for each request, and the fake clock
 * moves from one to the next. The steps build on each other, so their order and the seconds
 * between them matter.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { ACTIONS } from '@/core/user/user';
import { useNotificationCounts } from '@/notifications/useNotificationCounts';
import { occupy } from '@/platform/windows/occupation';
import { useNews } from './useNews';

jest.mock('@/core/logger');

/**
 * useNews only reads the count from the cache, so useNotificationCounts has to be mounted too for
 * it to be asked for.
 */
function Calendar() {
  useNotificationCounts();
  useNews();
  return null;
}

/**
 * The async form also lets promises settle between timers, which the fake server's answers need.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(1000 * seconds));

afterEach(() => jest.useRealTimers());

test('when the bell tells of more the week loads unseen, as soon as nobody is doing anything there', async () => {
  jest.useFakeTimers();
  const server = fakeServer();
  const count = (countNotificationNotViewed: number) => ({ body: { countNotificationNotViewed } });
  server.answer('GET v5/notifications/counts', ...[3, 2, 3, 3].map(count));
  signIn({ id: 12, session_id: 'token' });
  getStore().dispatch({ type: ACTIONS.INITIALIZED, value: { id: 12 } });
  const loads = () => server.callsOf('GET 3.0/athlete/programworkout/range').length;
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer>
          <ScreenStack screens={{ Calendar: { component: Calendar } }} />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  await pass(10);
  // The calendar may load at the start, so later loads are counted from here.
  const before = loads();
  // What was there at the start, and what was seen on another device, is no news.
  await pass(65);
  expect(loads()).toBe(before);

  // The third count rises from 2 to 3 and is news, but while the menu is open the load has to
  // wait.
  const closeMenu = occupy();
  await pass(60);
  expect(server.callsOf('GET v5/notifications/counts')).toHaveLength(3);
  expect(loads()).toBe(before);
  closeMenu();
  // The answer is held back until answer() is called, so that the store can be looked at while the
  // load is still running.
  let answer = () => {};
  server.answer('GET 3.0/athlete/programworkout/range', {
    body: [],
    after: new Promise<void>((resolve) => (answer = resolve)),
  });
  // Longer than the two quiet seconds that useNews waits for.
  await pass(3);
  expect(loads()).toBe(before + 1);
  // No day counts as loading: an empty one would show that in place of its page.
  expect(getState().trainingLoading).toEqual({});
  answer();
  // Long enough for the fourth count, which is 3 again: an unchanged count must not load the week
  // a second time.
  await pass(65);
  expect(loads()).toBe(before + 1);
});
