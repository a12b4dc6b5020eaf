/*
 * Feeds sequences of app states to the hook and counts its callbacks: one for each "active" that
 * directly follows "background".
 */
import { act, renderHook } from '@testing-library/react';
import { AppState, type AppStateStatus } from 'react-native';
import { useForegroundEvent } from './useForegroundEvent';

test.each<[string, AppStateStatus[], number]>([
  ['to the background and back', ['background', 'active'], 1],
  ['a system dialog over the app', ['inactive', 'active'], 0],
  ['by way of "inactive", as iOS does', ['inactive', 'background', 'active'], 1],
  ['twice', ['background', 'active', 'background', 'active'], 2],
])('%s', (_way, states, calls) => {
  let change: (state: AppStateStatus) => void = () => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    // The hook subscribes anew whenever its callback changes, so this must hold the latest
    // listener.
    change = listener as typeof change;
    return { remove() {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const callback = jest.fn();
  // A new function at every drawing, as most callers pass.
  const { rerender } = renderHook(() => useForegroundEvent(() => callback()));
  for (const state of states) {
    act(() => change(state));
    // Drawing between two states replaces the listener; the "background" seen by the old one must
    // still be known to the new one.
    rerender();
  }
  expect(callback).toHaveBeenCalledTimes(calls);
});
