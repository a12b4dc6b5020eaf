/*
 * Walks through the exercise history as a person would: from a record to the comparison board, to
 * another number of reps there, and back to the same record. Real stores and navigation are used,
 * and only the server's answers are made up. The point is the second tap, which asks for the same
 * reps as the first and must still undo the choice made in between.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { setFeatures } from '@/core/features';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { HistoryTabView } from '@/history/HistoryTabView';

jest.mock('@/core/logger');

const initialParams = { exerciseId: 31, isExercise: true, useAthleteContext: false };

test('a record leads to the board of its reps, also after others were chosen there', async () => {
  const { dispatch } = getStore();
  dispatch(userInitialized({ id: 7, profile_validated: 1 }));
  // Without this feature the board's tab is left out, and records get no function that leads to
  // it.
  dispatch(setFeatures({ exercise_history_revevov_v2: true }));
  const server = fakeServer();
  // The record has 5 reps, which differs from the 1 that the view starts with.
  const liftPRs = [{ reps: 5, weight: 100, units: 'kg', dateCompleted: '2026-05-05', description: '' }];
  const reps = { key: 'reps', title: 'Reps', options: { 1: '1 Rep', 5: '5 Reps' } };
  server.answer('GET v5/exercises/31', { body: { id: 31, title: 'Squat', isLift: false } });
  server.answer('GET v5/exercises/31/history', { body: { history: [], liftPRs, singleParamPRs: [] } });
  server.answer('GET v5/exercises/31/liftLeaderboard/filters', {
    body: {
      filters: [reps],
      defaultFilters: { reps: '5' },
      sort: { key: 'sort', options: { value: 'Weight' } },
      defaultSort: { sort: 'value' },
    },
  });
  server.answer('GET v5/exercises/31/liftLeaderboard', { body: { title: '', sections: [] } });
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer>
          <ScreenStack screens={{ History: { component: HistoryTabView, initialParams } }} />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  fireEvent.click(await screen.findByText('Percentile'));
  fireEvent.click(await screen.findByRole('button', { name: '5 Reps' }));
  // The choice in the combobox takes effect with the tap on "Select"; the button then reads "1
  // Rep".
  fireEvent.change(screen.getByRole('combobox'), { target: { value: '1' } });
  fireEvent.click(screen.getByText('Select'));
  expect(await screen.findByRole('button', { name: '1 Rep' })).toBeTruthy();

  // The link is found at once, without waiting, so the history has to stay rendered while the
  // board is shown.
  fireEvent.click(screen.getByText('Percentile'));
  expect(await screen.findByRole('button', { name: '5 Reps' })).toBeTruthy();
});
