import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { clearFeedback } from '@/core/feedback';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { refreshDay } from './reloadDays';

jest.mock('@/core/logger');

const server = fakeServer();
const { dispatch, getState } = getStore();

test.each([
  ['has no connection', () => server.cut(), 'Check your connection'],
  [
    'meets maintenance',
    () => server.answer('GET 3.0/athlete/programworkout/range', { status: 503 }),
    'We are working on Vantorix',
  ],
  [
    'is refused a part',
    () => server.answer('GET 3.0/athlete/programworkout/range', { status: 500 }),
    'The server could not do this',
  ],
  ['succeeds', () => {}, undefined],
])('a refresh that %s says so', async (_, prepare, message) => {
  server.reset();
  getRequestStore().dispatch({ type: ACTIONS.MAINTENANCE_MODE_OFF });
  dispatch(clearFeedback());
  prepare();
  await dispatch(refreshDay('2024-03-11', { teamId: 7 }));
  const { userFeedback } = getState();
  expect(userFeedback?.title).toBe(message && 'Calendar Not Refreshed');
  expect(userFeedback?.message ?? '').toContain(message ?? '');
});
