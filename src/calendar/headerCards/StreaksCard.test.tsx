/*
 * Follows the streaks card through a successful load, a failed reload and a retry by tap, with a
 * fake server behind it.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { endFirstFrame } from '@/core/device/firstFrame';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { StreaksCard } from './StreaksCard';

test('a streak that could not be loaded again shows no earlier one', async () => {
  endFirstFrame();
  const streak = {
    currentStreakLengthWeeks: 3,
    longestStreakLengthWeeks: 6,
    currentToLongestStreakRatio: 0.5,
    hasLoggedSessionInCurrentWeek: true,
  };
  const longer = { ...streak, currentStreakLengthWeeks: 4 };
  // Three answers to the same request, used up in this order: 3 weeks, a failure, then 4 weeks.
  fakeServer().answer('GET v5/sessions/streaks/summary', { body: streak }, { status: 500 }, { body: longer });
  // The server data store has its own context, so it does not hide the app's store for components
  // inside.
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <StreaksCard />
      </Provider>
    </Provider>,
  );
  await screen.findByText('3 weeks');
  // Makes the loaded summary stale, which triggers the second request.
  outdate('Figures');
  const failure = await screen.findByText('Failed to load streaks');
  expect(screen.queryByText('3 weeks')).toBeNull();
  // The message itself is the retry button.
  fireEvent.click(failure);
  await screen.findByText('4 weeks');
});
