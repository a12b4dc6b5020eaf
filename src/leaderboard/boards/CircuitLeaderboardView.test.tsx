/*
 * Renders the circuit board for somebody who has a row on it while the answer with the comparison
 * gets lost. The row has to show all the same, and a way to try again has to stand where the
 * comparison would be. The user and the answers are set up before the render, because the queries
 * start with it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { CircuitLeaderboardView } from './CircuitLeaderboardView';

jest.mock('@/core/logger');

const screens = { Board: { component: CircuitLeaderboardView, initialParams: { circuitId: 31 } } };

test('who stands on the board is not told to have no results when the comparison does not come', async () => {
  getStore().dispatch(userInitialized({ id: 7, profile_validated: 1 }));
  const server = fakeServer();
  const filters = { filters: [], defaultFilters: {} };
  const userRow = { userId: 7, rank: 4, fullName: 'Sam', value: '3:12', date: '2026-05-05' };
  server.answer('GET v5/workoutCombos/31/circuitLeaderboard/filters', { body: filters });
  // With no sections the name can come only from `userRow`, which is also what makes the view ask
  // for the comparison.
  server.answer('GET v5/workoutCombos/31/circuitLeaderboard', { body: { title: '', sections: [], userRow } });
  server.answer('GET v5/circuits/31/revevOv/relationalStats', { isLost: true });
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer>
          <ScreenStack screens={screens} />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  expect(await screen.findByText('Sam')).toBeTruthy();
  // Looked up only after the name was found, so that the board has already arrived.
  expect(screen.queryByText(/any results/)).toBeNull();
  expect(await screen.findByText('Try Again')).toBeTruthy();
});
