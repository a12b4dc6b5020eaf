import { Keyboard } from 'react-native';
import { IS_IOS } from '@/platform/device/flags';

// An iPhone tells before the keyboard moves, so that what makes room can move along with it. Android tells only afterwards.
const TIME = IS_IOS ? 'Will' : 'Did';

/** Reports when the keyboard comes or goes; returns how to stop. */
export function onKeyboardChange(listener: (isShown: boolean) => void) {
  const subscriptions = [
    Keyboard.addListener(`keyboard${TIME}Show`, () => listener(true)),
    Keyboard.addListener(`keyboard${TIME}Hide`, () => listener(false)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
