import { onAppStateChange } from './appState';

/** Calls back when the app may be ended at any moment, without another word. */
export function onLeave(listener: () => void) {
  onAppStateChange((state) => {
    if (state !== 'active') listener();
  });
}
