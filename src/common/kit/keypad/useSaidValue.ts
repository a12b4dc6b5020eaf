import type { HostInstance } from 'react-native';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { isHeard } from '@/platform/text/keypad';
import { say } from '@/platform/text/say';

/** Says what the keys of a keypad make, one by one. `value` is where that stands, if it takes the focus. */
export const useSaidValue = (text: string, value?: React.RefObject<HostInstance | null>) =>
  useUpdateEffect(() => {
    if (!value || !isHeard(value)) say(text);
  }, [text]);
