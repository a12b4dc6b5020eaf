import { AppState } from 'react-native';

/** Longer than any window takes to close. */
const LONGEST_WAIT_MS = 1000;

let isCovered = false;
let actNext: (() => void) | undefined;
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Told when a window opens over the app's own, and when it is gone. */
export function setCovered(covered: boolean) {
  isCovered = covered;
  if (covered) return;
  clearTimeout(waiting);
  actNext?.();
  actNext = undefined;
}

// Android tells of every window, iOS of none: there `SlidingModal` does.
AppState.addEventListener('blur', () => setCovered(true));
AppState.addEventListener('focus', () => setCovered(false));

/** Calls back once the window that is closing is gone. Only the latest call counts. */
export function onceUncovered(act: () => void) {
  clearTimeout(waiting);
  actNext = act;
  waiting = setTimeout(() => setCovered(false), isCovered ? LONGEST_WAIT_MS : 0);
}
