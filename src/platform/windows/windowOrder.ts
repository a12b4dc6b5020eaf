import { AppState, Keyboard } from 'react-native';
import { IS_IOS } from '@/platform/device/flags';

/**
 * One native window opens or closes at a time, and one that others stand in closes after them. Otherwise an iPhone
 * refuses to, without a word, and is left with an empty window that takes every touch.
 */
export type NativeWindow = {
  isOpen: boolean;
  /** The one that it stands in. */
  parent?: NativeWindow;
  /** Dialogs, menus and the system's own lie above all others, wherever they stand. */
  isOnTop: boolean;
  show: (isShown: boolean) => void;
};

/** Longer than any window takes to open or close. Not every one reports that it has done so. */
const LONGEST_MOVE_MS = 700;
/** Android reports when the app's own window is in front again, but not when another one is: then this has to do. */
const SHORT_MOVE_MS = 100;

const windows = new Set<NativeWindow>();
/** From the lowest to the topmost. */
let shown: NativeWindow[] = [];
const listeners = new Set<() => void>();
let moving: { window?: NativeWindow; timer: ReturnType<typeof setTimeout> } | undefined;
let isClearing = false;
let waiting: { act: () => void; isForNone: boolean }[] = [];

const isWanted = ({ isOpen, parent }: NativeWindow): boolean =>
  isOpen && !isClearing && (!parent || isWanted(parent));

function setShown(next: NativeWindow[]) {
  shown = next;
  for (const listener of listeners) listener();
}

/** The topmost window; none when only the app's own is open. */
export const getTopWindow = () => shown.at(-1);

export function onWindowChange(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function proceed() {
  if (moving) return;
  const top = shown.at(-1);
  if (top && !isWanted(top)) return change(top, false);
  const next = [...windows].find(
    (window) =>
      isWanted(window) && !shown.includes(window) && (window.isOnTop ? !top?.isOnTop : window.parent === top),
  );
  if (next) return change(next, true);
  const ready = waiting.filter(({ isForNone }) => !isForNone || !top);
  waiting = waiting.filter((other) => !ready.includes(other));
  for (const { act } of ready) act();
}

function change(window: NativeWindow, isShown: boolean) {
  // The keyboard would stay in front of a dialog.
  if (isShown) Keyboard.dismiss();
  setShown(isShown ? [...shown, window] : shown.filter((other) => other !== window));
  beginMove(window);
  window.show(isShown);
}

/** No other window opens or closes until this one has done so, or has had enough time for it. */
export function beginMove(window?: NativeWindow) {
  clearTimeout(moving?.timer);
  const longest = IS_IOS || shown.length === 0 ? LONGEST_MOVE_MS : SHORT_MOVE_MS;
  moving = { window, timer: setTimeout(endMove, longest) };
}

function endMove() {
  clearTimeout(moving?.timer);
  moving = undefined;
  proceed();
}

AppState.addEventListener('focus', endMove);

/** The window has opened or closed. */
export function arrive(window: NativeWindow) {
  if (moving?.window === window) endMove();
}

export function setOpen(window: NativeWindow, isOpen: boolean) {
  window.isOpen = isOpen;
  windows.add(window);
  proceed();
}

/** For a window whose component was removed. It closes with that: at once, or in a while, without a report of its end. */
export function removeWindow(window: NativeWindow, isAtOnce = false) {
  windows.delete(window);
  if (!shown.includes(window)) return;
  setShown(shown.filter((other) => other !== window));
  if (isAtOnce) endMove();
  else beginMove();
}

/** Calls back when nothing moves any more; with `isForNone`, when no window is open any more. */
export function waitForWindows(act: () => void, isForNone = false) {
  // A window that was just closed by a state is known to close only after the next drawing.
  setTimeout(() => {
    waiting.push({ act, isForNone });
    proceed();
  });
}

/** Whether a window is open that screens have opened: dialogs, menus and the system's own don't count. */
export const hasWindows = () => shown.some(({ isOnTop }) => !isOnTop);

/** While it is on, no window stays open. */
export function setClearing(isOn: boolean) {
  isClearing = isOn;
  proceed();
}
