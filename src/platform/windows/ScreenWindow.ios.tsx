import type { EventArg, NavigationAction } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import type { ScreenWindowProps } from './screenWindowProps';
import { beginMove, hasWindows } from './windowOrder';
import { afterWindows, closeWindows } from './windows';

/** Ways back, which close this screen, or it and those above it. By any other action it goes with the screens around it. */
const WAYS_BACK = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP'];

/** The modal screens of a tab's own stack, or of another inner one, in the order in which they were opened. */
const inner: ScreenWindowProps['navigation'][] = [];

/** For going elsewhere from outside the screens: inner modal screens would stay in front of what opens in other stacks. */
export function closeInnerModals(act: () => void) {
  const top = inner.at(-1);
  if (!top) return act();
  closeWindows(() => {
    beginMove();
    top.goBack();
    afterWindows(() => closeInnerModals(act));
  });
}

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

  const isInner = isModal && navigation.getParent() !== undefined;
  useEffect(() => {
    if (!isInner) return;
    inner.push(navigation);
    return () => void inner.splice(inner.indexOf(navigation), 1);
  }, [isInner, navigation]);

  const hold = useEffectEvent((event: EventArg<'beforeRemove', true, { action: NavigationAction }>) => {
    const { action } = event.data;
    const goesWithOthers = isInner && !WAYS_BACK.includes(action.type);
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
