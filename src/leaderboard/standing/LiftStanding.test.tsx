/*
 * Checks LiftStanding against a fake server and the app's two stores, with the second answer held
 * back so that the state between two records can be looked at.
 */
import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { LiftStanding } from './LiftStanding';

jest.mock('@/core/logger');

test('a goal that counts from an earlier record is not added to a new one, also before its own has come', async () => {
  const goal = { weightIncrease: 10, weightIncreaseUnits: 'lb', numberOfPeople: 4 };
  const body = { percentile: 50, scaledPercentile: 60, goal };
  // The Promise runs its executor at once, so arrive is the real resolver before the server is set
  // up. The 500 waits until it is called.
  let arrive = () => {};
  const after = new Promise<void>((resolve) => (arrive = resolve));
  fakeServer().answer('GET v5/exercises/31/relationalStats', { body }, { status: 500, after });
  const draw = (weight: number) => (
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <LiftStanding exerciseId={31} userId={7} selection={{}} reps={5} weight={weight} />
      </Provider>
    </Provider>
  );
  const { rerender } = render(draw(100));
  expect(await screen.findByText(/Pass 4 people by hitting 5.@.110lb/)).toBeTruthy();
  act(() => void outdate({ type: 'Logged', id: 31 }));
  // The old goal of 10 lb must not be added to the new 110, which would promise 120 lb.
  rerender(draw(110));
  expect(screen.queryByText(/by hitting/)).toBeNull();
  arrive();
  expect(await screen.findByText('Try Again')).toBeTruthy();
  expect(screen.queryByText(/by hitting/)).toBeNull();
});
