/*
 * Renders a day that is loaded but empty, opens its menu, and then starts a load of that same day.
 * The day would normally give way to the loading state, but an open menu holds that back. Closing
 * the menu lets the loading state through, which proves that the load was really under way.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ACTIONS } from '@/training/training';
import { ACTIONS as LOADING_ACTIONS } from '@/training/trainingLoading';
import { AthleteCalendarDay } from './AthleteCalendarDay';

fakeServer();
const DAY = '2024-03-11';
const { dispatch } = getStore();
const navigation = { isFocused: () => true, addListener: () => () => {} };

test('the menu of an empty day stays open while the day is loaded again', () => {
  const nothing = { sessionsById: {}, sessionsByDate: { [DAY]: [] }, blocks: {}, exercises: {} };
  dispatch({ type: ACTIONS.SESSIONS_LOADED, ...nothing });
  render(
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <NavigationContext value={navigation as unknown as NavigationProp<ParamListBase>}>
          <AthleteCalendarDay date={DAY} teamId={7} />
        </NavigationContext>
      </SafeAreaInsetsContext>
    </Provider>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Add to this day' }));
  // `void` keeps the callback from returning the dispatch result, so `act` runs synchronously.
  act(() => void dispatch({ type: LOADING_ACTIONS.LOADING_TRAINING_RANGE_START, dates: [DAY] }));
  // getByRole throws when the button is missing, so this click is also the check that the menu
  // stayed open.
  fireEvent.click(screen.getByRole('button', { name: 'Close menu' }));
  screen.getByText(/Loading/);
});
