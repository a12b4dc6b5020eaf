import { type ComponentRef, useRef } from 'react';
import type { View } from 'react-native';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { moveFocus } from '@/platform/touch/moveFocus';

/**
 * For two buttons that turn pages. On the first and the last page one of them is disabled, and the focus would be lost with
 * it: the other one gets it.
 */
export function useTurningFocus(isOnFirstPage: boolean, isOnLastPage: boolean) {
  const back = useRef<ComponentRef<typeof View>>(null);
  const forward = useRef<ComponentRef<typeof View>>(null);
  // Pages are also turned by a swipe, which leaves the focus where it is.
  const wasPressed = useRef(false);
  useUpdateEffect(() => {
    if (wasPressed.current && isOnLastPage) moveFocus(back);
    else if (wasPressed.current && isOnFirstPage) moveFocus(forward);
    wasPressed.current = false;
  }, [isOnFirstPage, isOnLastPage]);
  return {
    back,
    forward,
    notePress() {
      wasPressed.current = true;
    },
  };
}
