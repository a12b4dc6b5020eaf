import { useEffect, useEffectEvent } from 'react';
import { say } from '@/platform/text/say';

/**
 * For a field that may hold up its form. `attention` is another number with each attempt that it does: then it gets the
 * focus, and whoever does not see what is wrong hears it.
 */
export function useAttention(attention: number | undefined, focus: () => void, reason: string) {
  const draw = useEffectEvent(() => {
    focus();
    say(reason);
  });
  useEffect(() => {
    if (attention) draw();
  }, [attention]);
}
