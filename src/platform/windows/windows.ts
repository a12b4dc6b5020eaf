import { arrive, type NativeWindow, removeWindow, setClearing, setOpen, waitForWindows } from './windowOrder';

// A phone opens and closes one native window at a time (`windowOrder.ts` says why). `SlidingModal`, `TopLayer` and all
// that the kit makes of them, from sheets to dialogs, wait for their turn by themselves: open and close them by a state,
// in any order. One that opens from another one stands inside it; beside it, it waits until that one has closed. What
// else happens around windows goes through these:

/** For going to another screen from inside a window, or right after closing one: calls back when none is open. */
export const afterWindows = (act: () => void) => waitForWindows(act, true);

/** For going to another screen whatever is open: closes all windows, from the top down, and calls back. */
export function closeWindows(act: () => void) {
  setClearing(true);
  afterWindows(() => {
    act();
    // Windows whose screen is still there, and has not closed them, open again.
    setTimeout(() => setClearing(false));
  });
}

/** For what the system shows by itself, such as its camera, its gallery or the ways to share something. */
export async function showSystemWindow<Result>(open: () => Promise<Result>) {
  const window = await new Promise<NativeWindow>((resolve) => {
    const next: NativeWindow = { isOpen: false, isOnTop: true, show: () => resolve(next) };
    // The menu in which this was chosen is known to close only after the next drawing. It has to close first.
    setTimeout(() => setOpen(next, true));
  });
  arrive(window);
  try {
    return await open();
  } finally {
    removeWindow(window);
  }
}
