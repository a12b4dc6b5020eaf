import { useEffect, useRef } from 'react';
import { currentAppState, onAppStateChange } from '@/platform/device/appState';

/** Calls back each time the app returns from the background. */
export function useForegroundEvent(callback: () => void) {
  const lastState = useRef(currentAppState());
  useEffect(
    () =>
      onAppStateChange((state) => {
        if (lastState.current === 'background' && state === 'active') callback();
        lastState.current = state;
      }),
    [callback],
  );
}
