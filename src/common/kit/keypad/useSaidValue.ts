import type { HostInstance } from 'react-native';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { isHeard } from '@/platform/text/keypad';
import { say } from '@/platform/text/say';

/**
 * Has the typed value said after each key of a keypad. `value` is the element that shows it, if that can have the focus:
 * while it has, a screen reader may say the change by itself.
 */
export const useSaidValue = (text: string, value?: React.RefObject<HostInstance | null>) =>
  useUpdateEffect(() => {
    if (!value || !isHeard(value)) say(text);
  }, [text]);
