/*
 * Checks that going on after a join opens the person's own calendar at the given day, even if
 * another calendar was open before. The hook runs without a screen, against the real store.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { selectIsOwnCalendar, setTeamContext } from '@/training/coachContext';
import { useGoOn } from './useGoOn';

const { dispatch, getState } = getStore();

/**
 * The hook asks for a navigation object, so an empty one is provided. That is enough because
 * skipping the welcome never calls navigate.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext value={{} as NavigationProp<ParamListBase>}>
    <Provider store={getStore()}>{children}</Provider>
  </NavigationContext>
);

test('a coach who has joined a program sees it on their own calendar, whichever was open', async () => {
  fakeServer();
  // Opens another calendar first; without this the last expectation would prove nothing.
  dispatch(setTeamContext(12));
  const { result } = renderHook(() => useGoOn('BASE1', true), { wrapper });
  result.current('2027-03-01');
  await waitFor(() => expect(getState().calendarDates.selectedDate).toBe('2027-03-01'));
  expect(selectIsOwnCalendar(getState())).toBe(true);
});
