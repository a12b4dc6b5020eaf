/*
 * Checks what the CalendarSwitcher does when the server answers late for a chosen athlete. The
 * answer is held back by a promise, which gives the test time to stay on the list or to go on to
 * another screen. Route and viewed athlete are then read from the navigation and the store.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { navigate, navigationRef } from '@/core/navigation';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { selectViewedAthleteId } from '@/training/coachContext';
import { CalendarSwitcher } from './CalendarSwitcher';

/**
 * Stands in for the screens around the switcher. It renders nothing, so the queries can't find
 * text of theirs.
 */
const Elsewhere = () => null;
const elsewhere = { component: Elsewhere };

// The columns are the end of the test's name, whether the coach leaves before the answer, the
// route expected at the end and the athlete expected in the store.
test.each([
  ['opens for who waits for it', false, 'Calendar', 18],
  ['closes no form that was opened meanwhile', true, 'InviteAthlete', undefined],
])('a calendar that comes late %s', async (_, hasGoneOn, route, athleteId) => {
  const server = fakeServer();
  const call = 'GET v5/calendars/athletes/18/coachAthleteTeam';
  // Resolved by hand further down, so the order of events doesn't depend on timing.
  const answered = Promise.withResolvers<void>();
  server.answer('GET v5/athletes', { body: [{ id: 18, fullName: 'Brooks, Dana', imageProfile: null }] });
  server.answer(call, { after: answered.promise, body: { id: 900 } });
  signIn({ id: 12, session_id: 'token' });
  getStore().dispatch({ type: 'RESET_ALL' });
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer ref={navigationRef}>
          <ScreenStack
            screens={{
              Calendar: elsewhere,
              CalendarSwitcher: { component: CalendarSwitcher },
              InviteAthlete: elsewhere,
            }}
          />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  // Opened on top of Calendar, so that going back from the switcher leads there.
  act(() => navigate('CalendarSwitcher'));
  fireEvent.click(await screen.findByText('Brooks, Dana'));
  // Makes sure the request is under way before the coach moves on; otherwise the second case might
  // not test a late answer.
  await waitFor(() => expect(server.callsOf(call)).toHaveLength(1));
  if (hasGoneOn) fireEvent.click(screen.getByLabelText('Invite athletes'));
  await act(async () => answered.resolve());
  // Gives the work that follows the answer time to finish. Without it, the second case could pass
  // before an unwanted step back had happened.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(navigationRef.getCurrentRoute()?.name).toBe(route);
  expect(selectViewedAthleteId(getState())).toBe(athleteId);
});
