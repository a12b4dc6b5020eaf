import { createContext, use, useLayoutEffect, useState } from 'react';
import { IS_IOS } from '@/platform/device/flags';
import { arrive, type NativeWindow, removeWindow, setOpen } from './windowOrder';

/** The native window in which a component stands; none in the app's own. */
export const WindowContext = createContext<NativeWindow | undefined>(undefined);

/**
 * For a component that draws a native window: when the window's turn to open or close has come, `isShown` changes. The
 * component calls `arrive` when the window has done so.
 */
export function useNativeWindow(isOpen: boolean, isOnTop = false) {
  const parent = use(WindowContext);
  const [isShown, show] = useState(false);
  const [window] = useState<NativeWindow>(() => ({ isOpen: false, parent, isOnTop, show }));
  useLayoutEffect(() => setOpen(window, isOpen), [window, isOpen]);
  // On an iPhone dialogs and menus are no windows but views in front of them: these are gone at once.
  useLayoutEffect(() => () => removeWindow(window, IS_IOS && isOnTop), [window, isOnTop]);
  return { isShown, window, arrive: () => arrive(window) };
}
