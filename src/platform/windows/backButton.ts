import type { NavigationContainerRefWithCurrent, ParamListBase } from '@react-navigation/native';
import { BackHandler } from 'react-native';

/** Phones have a back button of their own, which the toolkit follows. */
export function followBackButton(_navigation: NavigationContainerRefWithCurrent<ParamListBase>) {}

/** For what opens over a screen and is no modal: the next press closes it. Returns how to stop that. */
export function closeOnBack(close: () => void) {
  const listening = BackHandler.addEventListener('hardwareBackPress', () => {
    close();
    return true;
  });
  return () => listening.remove();
}
