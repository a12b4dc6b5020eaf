/*
 * Checks that a menu item acts once however quickly it is tapped. The menu is drawn with the real
 * store and navigation around it, against a fake server whose answers and calls the test controls.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { OnlineContext } from '@/common/OnlineContext';
import { signIn } from '@/core/user/authStore';
import { userInitialized } from '@/core/user/user';
import { CalendarFloatingActionButton, useAthleteCalendarDayMenu } from './CalendarFloatingActionButton';

jest.mock('@/core/logger');

/**
 * A component, because the menu's hook can run only while one renders.
 */
const Day = () => (
  <CalendarFloatingActionButton {...useAthleteCalendarDayMenu(900, '2027-01-04', () => {})} />
);

test('two taps that come before the menu has closed ask for one session', async () => {
  const server = fakeServer();
  const call = 'POST v5/programWorkouts/personal';
  server.answer(call, { status: 500 });
  signIn({ id: 12, session_id: 'token' });
  getStore().dispatch(userInitialized({ id: 12 }));
  render(
    <Provider store={getStore()}>
      <OnlineContext value={{ online: true }}>
        <NavigationContainer>
          <ScreenStack screens={{ Day: { component: Day } }} />
        </NavigationContainer>
      </OnlineContext>
    </Provider>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Add to this day' }));
  const create = screen.getByRole('button', { name: 'Create Session' });
  // Both clicks fall into one `act`, so React draws the closed menu after the second. The item is
  // still there for it, and the count must stay at 1.
  await act(async () => {
    create.click();
    create.click();
  });
  expect(server.callsOf(call)).toHaveLength(1);
});
