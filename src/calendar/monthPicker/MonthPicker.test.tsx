/*
 * Renders `MonthPicker` with a real store and checks which day it marks when the phone and the
 * server disagree about the date.
 */
import { render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { getStore } from '@/app/store';
import { formatDay } from '@/common/dates';
import { daysToMilliseconds } from '@/common/time';
import { getToday } from '@/common/weeks';
import { ACTIONS, getRequestStore } from '@/core/server/requestStore';
import { MonthPicker } from './MonthPicker';

test('a phone whose clock is a day ahead opens on today all the same', () => {
  // Negative, because the server is behind a phone that is ahead.
  const serverAheadMs = -daysToMilliseconds(1);
  getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
  const navigation = { goBack: jest.fn(), isFocused: () => true, setOptions: jest.fn() };
  render(
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <MonthPicker navigation={navigation} route={{ key: '', name: '', params: {} }} />
      </SafeAreaInsetsContext>
    </Provider>,
  );
  // This is the assertion: `getByRole` throws if no such button is there. The name has to match
  // the label that `MonthGrid` builds, with its ", selected" at the end.
  screen.getByRole('button', { name: `${formatDay(getToday(), 'name')}, selected` });
});
