import { Keyboard } from 'react-native';

/** Reports when the keyboard has come or gone; returns how to stop. */
export function onKeyboardChange(listener: (isShown: boolean) => void) {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', () => listener(true)),
    Keyboard.addListener('keyboardDidHide', () => listener(false)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
