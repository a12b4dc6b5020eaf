import { use, useState } from 'react';
import { OnlineContext } from '@/common/OnlineContext';

/**
 * Whether a lift or a circuit gets the card that compares it, by what was known when its page opened: a card that came or
 * went later would move the sets below it under the finger. It takes a connection.
 */
export function useHasCard(isSupported = false) {
  const { online } = use(OnlineContext);
  const [hasCard] = useState(online && isSupported);
  return hasCard;
}
