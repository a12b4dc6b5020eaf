import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** For what happens away from the focus: a screen reader says it, once, after what it is saying. */
export const say = (text: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** The same for a text that shows: a browser reads that by itself, by its role or `aria-live`. */
export function useSayShown(text: string | false | null | undefined) {
  useEffect(() => {
    if (text) say(text);
  }, [text]);
}
