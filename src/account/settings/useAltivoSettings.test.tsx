/*
 * Checks what a settings toggle leaves in the store once the server has accepted, refused or lost
 * the call. The tests render the hook against the app's own store and a fake server, tap through
 * the returned handler and then read the store.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { clearFeedback } from '@/core/feedback';
import { signIn } from '@/core/user/authStore';
import { useAltivoSettings } from './useAltivoSettings';

// Each row gives the server's answers in order, the taps, and what must show at the end. In the
// last row the first tap saves true and the second is refused, so the card returns to true and not
// to the false it began with.
test.each([
  ['goes again when the server refuses it', [{ status: 400 }], [true], false],
  ['stands as it did when two taps are refused', [{ status: 400 }], [true, false], false],
  ['stands when only the answer was lost', [{ isLost: true }, {}], [true], true],
  ['stands as it was tapped last', [{}], [true, false, true], true],
  ['goes back to what was saved when a later tap is refused', [{}, { status: 400 }], [true, false], true],
])('a card shows at once, and %s', async (_, answers, taps, expected) => {
  await AppReady.getInstance().ready();
  const server = fakeServer();
  server.answer('POST v5/altivo/settings', ...answers);
  signIn({ id: 12, session_id: 'token' });
  // The cases share one store. A message left from the previous case would end the wait below at
  // once, before this case's calls were answered.
  getStore().dispatch({ type: 'RESET_ALL' });
  getStore().dispatch(clearFeedback());
  const { result } = renderHook(useAltivoSettings, {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  const isShown = () => getState().user.altivoAccess?.settings?.isStreaksEnabled;

  for (const isOn of taps) {
    act(() => void result.current.handleStreaksToggle(isOn));
    // Read right after the tap, before any answer is awaited: the change must show without the
    // server.
    expect(isShown()).toBe(isOn);
  }
  await waitFor(() => expect(getState().userFeedback).not.toBeNull());
  expect(isShown()).toBe(expected);
});

test('a call that hangs holds up no other user, and an account that comes as it was turns nothing back', async () => {
  const server = fakeServer();
  const answered = Promise.withResolvers<void>();
  // The first call never settles and the second waits for the test, so user 13 can get through
  // only if calls do not queue across users.
  server.answer('POST v5/altivo/settings', { after: new Promise(() => {}) }, { after: answered.promise });
  const { result } = renderHook(useAltivoSettings, {
    wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
  });
  const turnOn = async (id: number) => {
    signIn({ id, session_id: `token of ${id}` });
    getStore().dispatch({ type: 'user-init', value: { id } });
    act(() => void result.current.handleStreaksToggle(true));
    // Waiting for the token makes sure that the hanging answer goes to user 12 before user 13
    // signs in.
    await waitFor(() =>
      expect(server.callsOf('POST v5/altivo/settings').at(-1)?.token).toBe(`token of ${id}`),
    );
  };
  await turnOn(12);
  await turnOn(13);
  // The account arrives again without settings while the call is still open. The toggle must stand
  // both then and after the answer.
  getStore().dispatch({ type: 'user-init', value: { id: 13 } });
  await act(async () => answered.resolve());
  expect(getState().user.altivoAccess?.settings?.isStreaksEnabled).toBe(true);
  expect(server.callsOf('POST v5/altivo/settings')).toHaveLength(2);
});
