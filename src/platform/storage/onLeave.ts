import { onAppStateChange } from '@/platform/device/appState';

/** Calls back when the app may be ended at any moment, without another word; returns how to stop. */
export const onLeave = (listener: () => void) =>
  onAppStateChange((state) => {
    if (state !== 'active') listener();
  });
