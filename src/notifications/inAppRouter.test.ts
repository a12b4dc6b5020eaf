/*
 * Follows a training link whose session cannot be fetched, and checks that the feedback in the
 * store names the reason. No screens are rendered.
 */
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { setOpening } from '@/core/navigation';
import { signIn } from '@/core/user/authStore';
import { routeForUrl } from './inAppRouter';

jest.mock('@/core/logger');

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
  // routeForUrl returns nothing that could be awaited, so the test gives the request and its
  // feedback a moment to finish.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(getState().userFeedback?.message).toMatch(message);
});
