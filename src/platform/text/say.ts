import { AccessibilityInfo } from 'react-native';

/** For what happens away from the focus: a screen reader says it, once, after what it is saying. */
export const say = (text: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
