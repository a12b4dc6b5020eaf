/*
 * Tests training links where navigation matters. One test checks the feedback when the session
 * cannot be fetched; the other renders a real stack, holds back the server's answer and opens
 * screens in the meantime. It covers the comparison of screens before and after the request.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { navigate, navigationRef, setOpening } from '@/core/navigation';
import { signIn } from '@/core/user/authStore';
import { routeForUrl } from './inAppRouter';

jest.mock('@/core/logger');

const Elsewhere = () => null;
const elsewhere = { component: Elsewhere };

test.each([
  ['without a connection', { isLost: true }, /Check your connection/],
  ['when its session was deleted', { status: 404 }, /no longer there/],
])('a link that leads nowhere says why: %s', async (_, answer, message) => {
  const server = fakeServer();
  server.answer('GET 3.0/athlete/savedworkout/7', answer);
  signIn({ id: 12, session_id: 'token' });
  setOpening('open');
  const { dispatch, getState } = getStore();
  dispatch(routeForUrl('https://vantorix.example/#/training?pwId=7'));
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(getState().userFeedback?.message).toMatch(message);
});

// The second case starts with a screen already over the tabs, so it shows that only screens added
// since the link was followed hold it back.
test.each([
  ['from the tabs', () => {}],
  ['from a conversation', () => navigate('Chat')],
])('a link that is answered late closes no session that was opened meanwhile: %s', async (_, begin) => {
  const server = fakeServer();
  const call = 'GET 3.0/athlete/savedworkout/7';
  const answered = Promise.withResolvers<void>();
  // The answer waits for the promise, so the test decides when it arrives. The date has to end in
  // month, day and year for the router to read it: 03.10.26 becomes 2026-03-10.
  server.answer(call, { after: answered.promise, body: { date: 'Tue 03.10.26' } });
  signIn({ id: 12, session_id: 'token' });
  render(
    <NavigationContainer ref={navigationRef}>
      <ScreenStack screens={{ Home: elsewhere, Chat: elsewhere, Logging: elsewhere }} />
    </NavigationContainer>,
  );
  act(begin);
  setOpening('open');
  getStore().dispatch(routeForUrl('https://vantorix.example/#/training?pwId=7'));
  // Once the call has been made, the router has already noted which screens were open. Navigating
  // earlier would put the new ones among those.
  await waitFor(() => expect(server.callsOf(call)).toHaveLength(1));
  act(() => {
    navigate('Home');
    navigate('Logging');
  });
  await act(async () => answered.resolve());
  // Leaves time for a late navigation to happen; without the pause the check could pass before
  // anything had a chance to go wrong.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(navigationRef.getCurrentRoute()?.name).toBe('Logging');
});
