import { use, useState } from 'react';
import { OnlineContext } from '@/common/OnlineContext';

/**
 * Whether a lift or a circuit gets the card that compares it. That is decided when its page opens, and takes a connection: a
 * card that came or went later would move the sets below it under the finger.
 */
export function useHasCard(isSupported = false) {
  const { online } = use(OnlineContext);
  const [hasCard] = useState(online && isSupported);
  return hasCard;
}
