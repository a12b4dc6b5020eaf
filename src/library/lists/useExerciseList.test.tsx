/*
 * Checks that recently used exercises and circuits disappear while a coach views an athlete's
 * calendar, and return afterwards. Both hooks run in one rendered hook that stays mounted
 * throughout, between two stores: the app's, and the server data's under its own context.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { setAthleteContext, unsetContext } from '@/training/coachContext';
import { useRecentCircuits, useRecentExercises } from './useExerciseList';

jest.mock('@/core/logger');

test('what a coach used lately is not offered for an athlete, though the list stays open behind the calendar', async () => {
  const server = fakeServer();
  const { dispatch } = getStore();
  dispatch(userInitialized({ id: 7 }));
  server.answer('GET v5/users/exercises/recent', { body: [{ id: 1, title: 'Squat' }] });
  server.answer('GET v5/users/circuits/recent', { body: [{ id: 2, title: 'Long Row' }] });
  const { result } = renderHook(() => [...useRecentExercises(), ...useRecentCircuits()], {
    wrapper: ({ children }) => (
      <Provider store={getStore()}>
        <Provider store={serverDataStore} context={ServerDataContext}>
          {children}
        </Provider>
      </Provider>
    ),
  });
  // One exercise and one circuit: both answers have to be in before the context changes, or the
  // empty list below would prove nothing.
  await waitFor(() => expect(result.current).toHaveLength(2));
  // `void` drops what `dispatch` returns, so `act` stays synchronous and the next line sees the
  // result at once.
  act(() => void dispatch(setAthleteContext(9)));
  expect(result.current).toEqual([]);
  // The items are expected back without waiting, so they have to come from what was already
  // loaded.
  act(() => void dispatch(unsetContext()));
  expect(result.current).toHaveLength(2);
});
