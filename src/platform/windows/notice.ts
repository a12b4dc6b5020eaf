import { type ReactNode, useSyncExternalStore } from 'react';
import { getTopWindow, type NativeWindow, onWindowChange } from './windowOrder';

let notice: ReactNode = null;
const listeners = new Set<() => void>();

export function setNotice(next: ReactNode) {
  if (next === notice) return;
  notice = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  const stop = onWindowChange(listener);
  listeners.add(listener);
  return () => {
    stop();
    listeners.delete(listener);
  };
}

/** What a window draws in front of all else that it holds: the notice, if no other window lies above it. */
export const useNoticeIn = (window: NativeWindow | undefined) =>
  useSyncExternalStore(subscribe, () => (getTopWindow() === window ? notice : null));
