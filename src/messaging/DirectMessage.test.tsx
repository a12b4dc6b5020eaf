/*
 * Runs the direct message screen in a real navigator and with the real stores, against a fake
 * server. The tests type into the field and tap "Send" as a person would, and check what becomes
 * of the text: offline, after a change of person, above the length limit, after a double tap and
 * after a change of the clock.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { AppReady } from '@/core/device/AppReady';
import { navigate, navigationRef } from '@/core/navigation';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import * as flags from '@/platform/device/flags';
import { useStreamsQuery } from './api';
import { DirectMessage } from './DirectMessage';

jest.mock('@/core/logger');

const server = fakeServer();
// jsdom has no scrollTo on elements, so code that scrolls one would throw.
Element.prototype.scrollTo = () => {};

/**
 * Given by hand, because nothing is measured in jsdom and the provider would otherwise wait for
 * its insets.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

const screens = { DirectMessage: { component: DirectMessage, initialParams: { userId: 18 } } };

/**
 * Two stores are needed: the app's own under the default context, and the server data under a
 * context of its own, so that neither hides the other.
 */
const open = () =>
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          <NavigationContainer ref={navigationRef}>
            <ScreenStack screens={screens} />
          </NavigationContainer>
        </Provider>
      </Provider>
    </SafeAreaProvider>,
  );

/**
 * Waits for the field, and so also for the person's name, which is part of the label.
 */
const field = (name: string) => screen.findByLabelText(`Message ${name}`);

beforeEach(async () => {
  await AppReady.getInstance().ready();
  signIn({ id: 12, session_id: 'token' });
});

test('without a signal one can write to people in the list, also for the first time', async () => {
  const dana = { id: 18, userId: 18, title: 'Dana', logo: '' };
  server.answer('GET v5/messaging/streams', {
    body: { coaches: [dana], athletes: [], teams: [], programs: [] },
  });
  // Loads the list as the conversations screen would. The hook stays mounted, so its reply remains
  // in the store when the connection is cut.
  const list = renderHook(() => useStreamsQuery(), {
    wrapper: ({ children }) => (
      <Provider store={serverDataStore} context={ServerDataContext}>
        {children}
      </Provider>
    ),
  });
  await waitFor(() => expect(list.result.current.data).toBeTruthy());
  // From here the screen can learn about Dana from the list alone, since her own stream was never
  // answered.
  server.cut();
  open();
  fireEvent.change(await field('Dana'), { target: { value: 'I am in the cellar' } });
  fireEvent.click(screen.getByLabelText('Send'));
  expect(await screen.findByText('I am in the cellar')).toBeTruthy();
  server.reset();
});

test('what was typed for one person is not there for the next who is opened on the same screen', async () => {
  // Object.entries gives the ids as strings. The address can use them so, but the body needs a
  // number.
  for (const [id, title] of Object.entries({ 18: 'Dana', 19: 'Kim' })) {
    server.answer(`GET v5/messaging/streams/athletes/${id}`, { body: { id: Number(id), title, logo: '' } });
    server.answer(`GET v5/messaging/streams/${id}/comments`, { body: [] });
  }
  open();
  fireEvent.change(await field('Dana'), { target: { value: 'For Dana alone' } });
  // The same route with another userId, so what the screen holds for Dana must not leak to Kim.
  act(() => navigate('DirectMessage', { userId: 19 }));
  expect(await field('Kim')).toHaveProperty('value', '');
  // Going back shows that the draft was kept for Dana and not merely cleared.
  act(() => navigate('DirectMessage', { userId: 18 }));
  expect(await field('Dana')).toHaveProperty('value', 'For Dana alone');
});

test('a text that is too long for the server is kept whole until somebody shortens it', async () => {
  open();
  const type = async (length: number) =>
    fireEvent.change(await field('Dana'), { target: { value: 'x'.repeat(length) } });
  await type(9001);
  expect(screen.getByText('Too long: 9,001 of 9,000 characters.')).toBeTruthy();
  expect(screen.getByLabelText('Send')).toHaveProperty('disabled', true);
  // Exactly 9,000 is still allowed: the limit is inclusive.
  await type(9000);
  expect(screen.getByLabelText('Send')).toHaveProperty('disabled', false);
});

test('two taps on “Send” that come before a busy phone has emptied the field send one message', async () => {
  server.cut();
  open();
  const sendTwice = async (text: string) => {
    fireEvent.change(await field('Dana'), { target: { value: text } });
    const send = screen.getByLabelText('Send');
    // Both taps share one act, so React does not render between them and the second meets a button
    // that still looks ready.
    act(() => {
      fireEvent.click(send);
      fireEvent.click(send);
    });
  };
  // A second message follows, to show that the guard against double taps lets go again.
  await sendTwice('Done');
  await sendTwice('Done again');
  // One match for each text. A tap that counted twice would make it three or more.
  expect(screen.getAllByText(/^Done/)).toHaveLength(2);
  server.reset();
});

test('what is typed on an iPhone stays after its clock was set back', async () => {
  jest.replaceProperty(flags, 'IS_IOS', true);
  server.answer('GET v5/messaging/streams/athletes/19', { body: { id: 19, title: 'Kim', logo: '' } });
  server.answer('GET v5/messaging/streams/19/comments', { body: [] });
  open();
  act(() => navigate('DirectMessage', { userId: 19 }));
  const type = async (text: string) => fireEvent.change(await field('Kim'), { target: { value: text } });
  await type('At five?');
  server.cut();
  fireEvent.click(screen.getByLabelText('Send'));
  // Kept before the spy takes its place, or the mock would call itself without end.
  const { now } = Date;
  // One hour back, and after the tap: the time since sending now comes out negative, so a plain
  // check for "shortly after" would hold for the whole hour.
  jest.spyOn(Date, 'now').mockImplementation(() => now() - 3_600_000);
  // Typed until it stays: just after the tap on "Send" it is taken for a word that the iPhone has corrected.
  await waitFor(async () => {
    await type('Or at six');
    expect(await field('Kim')).toHaveProperty('value', 'Or at six');
  });
});
