/*
 * Follows the keyboard while a component is mounted, taking it as hidden at first.
 */
import { useEffect, useState } from 'react';
import { onKeyboardChange } from '@/platform/text/keyboard';

export function useKeyboardVisibility() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => onKeyboardChange(setIsShown), []);
  return isShown;
}
