/*
 * Checks that useCalendarNavigation acts on a late answer only if the screen still has the focus.
 * The server's reply is held back, the focus is set meanwhile, and then the reply is let go.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import '@/platform/device/withResolvers';
import { useCalendarNavigation } from './useCalendarNavigation';

const server = fakeServer();
/**
 * Having an athleteId sends the hook down the branch that asks the server for the team.
 */
const session = { athleteId: 40, teamId: 12, dateString: '2026-03-02' };

test.each([true, false])('a session opens on its calendar while its screen is shown: %s', async (isShown) => {
  // Read by the fake screen at each call, so changing it later changes what the hook sees.
  let isFocused = true;
  const screen = { isFocused: () => isFocused, navigate: jest.fn() };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={screen as unknown as NavigationProp<ParamListBase>}>
      <Provider store={getStore()}>{children}</Provider>
    </NavigationContext>
  );
  getStore().dispatch({ type: 'RESET_ALL' });
  const before = getStore().getState().coachContext;
  const answered = Promise.withResolvers<void>();
  server.answer('GET v5/calendars/athletes/40/coachAthleteTeam', {
    body: { id: 900, title: 'Kim', logo: null },
    after: answered.promise,
  });
  const { result } = renderHook(useCalendarNavigation, { wrapper });
  // Not awaited yet: the request is still open when the focus changes on the next line.
  const opened = result.current(session);
  isFocused = isShown;
  await act(async () => {
    answered.resolve();
    await opened;
  });
  expect(screen.navigate).toHaveBeenCalledTimes(isShown ? 1 : 0);
  // Compares by identity: an untouched context is the same object as before.
  expect(getStore().getState().coachContext === before).toBe(!isShown);
});
