import { useEffect, useEffectEvent } from 'react';
import { say } from '@/platform/text/say';

/**
 * For a field whose value may keep its form from being sent. With each such attempt `attention` is another number: then
 * the field gets the focus, and a screen reader says what is wrong.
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
