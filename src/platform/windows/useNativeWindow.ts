import { createContext, use, useLayoutEffect, useState } from 'react';
import { IS_IOS } from '@/platform/device/flags';
import { arrive, type NativeWindow, removeWindow, setOpen } from './windowOrder';

/** Around the content of a native window. */
export const WindowContext = createContext<NativeWindow | undefined>(undefined);

/**
 * For whoever draws a native window: when its turn to open or close has come, `isShown` changes. It calls `arrive`
 * when it has done so.
 */
export function useNativeWindow(isOpen: boolean, isOnTop = false) {
  const parent = use(WindowContext);
  const [isShown, show] = useState(false);
  const [window] = useState<NativeWindow>(() => ({ isOpen: false, parent, isOnTop, show }));
  useLayoutEffect(() => setOpen(window, isOpen), [window, isOpen]);
  // On an iPhone dialogs and menus are no windows but views in front of them.
  useLayoutEffect(() => () => removeWindow(window, IS_IOS && isOnTop), [window, isOnTop]);
  return { isShown, window, arrive: () => arrive(window) };
}
