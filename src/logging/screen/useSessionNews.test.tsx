/*
 * Checks that the hook brings another person's logging into the store while it is mounted, and
 * sends no requests after unmounting. The session is put into the store directly, then the fake
 * server gets a version with a logged set, and fake timers carry the hook through its interval.
 */
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { useSessionNews } from './useSessionNews';

jest.mock('@/core/logger');

test('an open session shows what somebody else logs in it, and asks no more once it is left', async () => {
  const server = fakeServer();
  const { dispatch, getState } = getStore();
  const read = 'GET 3.0/athlete/savedWorkout/1';
  // Without an argument this is the session before anything is logged. The fields passed in are
  // laid over its one exercise.
  const payload = (set = {}) =>
    sessionPayload({ id: 1, blocks: [{ id: 10, exercises: [{ id: 100, ...set }] }] });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload()]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });

  // The fake timers must be in place before the hook renders, or its interval would run on the
  // real clock.
  jest.useFakeTimers();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={getStore()}>{children}</Provider>
  );
  const { unmount } = renderHook(() => useSessionNews(1), { wrapper });
  server.answer(read, { body: [payload({ param_2_made: 1, param_2_data_2: 175 })] });
  // Asking happens every 20 seconds, so 30 seconds hold exactly one round.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(find(getState().training.exerciseLookup, 100)).toMatchObject({
    param_2_made: 1,
    param_2_data_2: 175,
  });

  unmount();
  // Counted after unmounting and compared after two minutes, in which a live interval would have
  // fired six times.
  const asked = server.callsOf(read).length;
  await jest.advanceTimersByTimeAsync(120_000);
  expect(server.callsOf(read)).toHaveLength(asked);
});
