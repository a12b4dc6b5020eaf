import { AppState, type AppStateStatus } from 'react-native';

export const currentAppState = () => AppState.currentState;

/** Calls back with "active", "background" or what else the platform reports; returns how to stop. */
export function onAppStateChange(listener: (state: AppStateStatus) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
