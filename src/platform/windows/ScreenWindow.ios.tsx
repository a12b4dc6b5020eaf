import type { EventArg, NavigationAction } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import type { ScreenWindowProps } from './screenWindowProps';
import { beginMove, hasWindows } from './windowOrder';
import { afterWindows, closeWindows } from './windows';

/** They close this one screen, or it and those above it. */
const WAYS_BACK = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP'];

/**
 * Around every screen. A modal one is a native window here: it closes before the screens around it go, and whatever
 * lies above a screen closes before that.
 */
export function ScreenWindow({ navigation, isModal, resume, children }: ScreenWindowProps) {
  useEffect(() => {
    if (!isModal) return;
    beginMove();
    return () => beginMove();
  }, [isModal]);

  const hold = useEffectEvent((event: EventArg<'beforeRemove', true, { action: NavigationAction }>) => {
    const { action } = event.data;
    const goesWithOthers =
      isModal && navigation.getParent() !== undefined && !WAYS_BACK.includes(action.type);
    if (!goesWithOthers && !hasWindows()) return;
    event.preventDefault();
    closeWindows(() => {
      if (!goesWithOthers) return navigation.dispatch(action);
      beginMove();
      navigation.goBack();
      afterWindows(() => resume(action));
    });
  });
  useEffect(() => navigation.addListener('beforeRemove', (event) => hold(event)), [navigation]);
  return children;
}
