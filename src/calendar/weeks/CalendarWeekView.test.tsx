/*
 * Draws the calendar week for one athlete, opens the menu of the day, and draws the same tree for
 * another athlete. It guards the keys of the day pages, which hold the athlete as well as the
 * date.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { getToday } from '@/common/weeks';
import { ACTIONS } from '@/training/training';
import { CalendarWeekView } from './CalendarWeekView';

jest.mock('@/core/logger');

/**
 * Just enough navigation for the view to be drawn: it is focused, and each listener gets a
 * function to unsubscribe.
 */
const navigation = { isFocused: () => true, addListener: () => () => {} };

test('a menu that a coach has left open does not open on the day of the next athlete', () => {
  fakeServer().cut();
  // Today is stored as an empty day for both athletes.
  const nothing = { sessionsById: {}, sessionsByDate: { [getToday()]: [] }, blocks: {}, exercises: {} };
  for (const id of [18, 19]) {
    getStore().dispatch({ type: ACTIONS.CONTEXT_SESSIONS_LOADED, id, ...nothing });
  }
  // Both draws have the same components in the same places, so React updates them and keeps their
  // state wherever the keys match.
  const draw = (athleteId: number) => (
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <NavigationContext value={navigation as unknown as NavigationProp<ParamListBase>}>
          <CalendarWeekView athleteId={athleteId} teamId={athleteId + 100} />
        </NavigationContext>
      </SafeAreaInsetsContext>
    </Provider>
  );
  const { rerender } = render(draw(18));
  fireEvent.click(screen.getByRole('button', { name: 'Add to this day' }));
  screen.getByRole('button', { name: 'Close menu' });
  // getByRole throws when nothing matches, so the lookup after this is the check.
  rerender(draw(19));
  screen.getByRole('button', { name: 'Add to this day' });
});
