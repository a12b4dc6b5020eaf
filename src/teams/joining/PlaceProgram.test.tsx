/*
 * Plays through three visits to the screen that places a joined program, and compares the requests
 * sent to the server. The first visit places the program, the second moves that placement, and the
 * third adds a new one because the program has meanwhile left the calendar. Navigation is real, so
 * going back returns to the screen as a person would.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { navigationRef } from '@/core/navigation';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { PlaceProgram } from './PlaceProgram';

/**
 * An empty target for the welcome route: the test needs the route's name, not its content.
 */
const Elsewhere = () => null;

test('a program that was just joined moves when its first day is corrected, as long as it is on the calendar', async () => {
  const server = fakeServer();
  // The call ends in the chosen day and the id of the placement to move, where 0 asks for a new
  // one.
  const place = 'PUT 1.0/athlete/programming/updatePersonalCalendar/30';
  const program = { teamId: 30, type: 2, title: 'Base', logo: '', lengthWeeks: 6 };
  const placed = { id: 5, start_date: '2027-03-01' };
  server.answer('POST v5/teamAccess/code', { body: { team_id: 30, coach_name_last: 'Brooks' } });
  const programs = 'GET 1.0/athlete/programming/programs';
  // The first answer has the program without a placement, as after joining. The later one contains
  // placement 5, which the screen must find in the list before it can move it.
  server.answer(programs, { body: [program] }, { body: [{ ...program, calendarInstances: [placed] }] });
  // The first answer gets lost, so one press of Next leads to two equal calls before the placement
  // succeeds.
  server.answer(`${place}/2027-03-01/0`, { isLost: true }, { body: placed });
  server.answer(`${place}/2027-03-08/5`, { body: { ...placed, start_date: '2027-03-08' } });
  server.answer(`${place}/2027-03-15/0`, { body: { id: 6, start_date: '2027-03-15' } });
  signIn({ id: 12, session_id: 'token' });
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer ref={navigationRef}>
          <ScreenStack
            screens={{
              PlaceProgram: {
                component: PlaceProgram,
                initialParams: { accessCode: 'BASE1', skipWelcomeView: false },
              },
              WelcomeToTheFamFromAccessCode: { component: Elsewhere },
            }}
          />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  // Waiting for the welcome route makes sure that the placement has been answered and remembered
  // before the next visit begins.
  const startOn = async (day: string) => {
    fireEvent.change(await screen.findByLabelText('Set Start Date'), { target: { value: day } });
    fireEvent.click(screen.getByRole('button', { name: 'Next' }));
    await waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe('WelcomeToTheFamFromAccessCode'));
  };
  await startOn('2027-03-01');
  act(() => navigationRef.goBack());
  await startOn('2027-03-08');

  // From here the list has no placement any more. The remembered id 5 then matches nothing, and
  // the third visit has to send 0 again.
  server.answer(programs, { body: [program] });
  await act(async () => outdate('Memberships'));
  act(() => navigationRef.goBack());
  await startOn('2027-03-15');
  const calls = server.calls.map(({ call }) => call).filter((call) => call.startsWith(place));
  // The lost call and its repetition for March 1, the move of placement 5 to March 8, and the new
  // placement on March 15.
  const days = ['2027-03-01/0', '2027-03-01/0', '2027-03-08/5', '2027-03-15/0'];
  expect(calls).toEqual(days.map((day) => `${place}/${day}`));
});
