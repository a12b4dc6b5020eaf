/*
 * Checks that the look-up function keeps its identity while the flags stay equal, since effects
 * depend on it, and is replaced once a flag changes.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { useFeatureFlag } from './useFeatureFlag';

test('the look-up changes with the flags, not with a copy of them', () => {
  const store = configureStore({
    // An action without `features`, such as the store's own first one, sets the starting flags.
    reducer: (_: unknown, action: { type: string; features?: object }) => ({
      features: action.features ?? { library: true },
    }),
  });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useFeatureFlag, { wrapper });
  const lookUp = result.current;
  expect([lookUp('library'), lookUp('streaks')]).toEqual([true, false]);

  // A new object with equal content: the shallow comparison keeps the earlier flags, and with them
  // the same function.
  act(() => void store.dispatch({ type: 'set', features: { library: true } }));
  expect(result.current).toBe(lookUp);

  act(() => void store.dispatch({ type: 'set', features: { library: false } }));
  expect(result.current('library')).toBe(false);
});
