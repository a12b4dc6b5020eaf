import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';

/** Holds the focus of a text field: attach `inputRef`, and report its focus and blur. */
export function useFocusManager(hasInitialFocus = false) {
  const inputRef = useRef<React.ComponentRef<typeof TextInput>>(null);
  const [hasFocus, setHasFocus] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when first shown
  useEffect(() => {
    if (hasInitialFocus) inputRef.current?.focus();
  }, []);

  return {
    inputRef,
    hasFocus,
    setFocus: () => inputRef.current?.focus(),
    handleFocusChange(focused: boolean) {
      animateNextLayout();
      setHasFocus(focused);
    },
  };
}
