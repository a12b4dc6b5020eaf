import { useRef } from 'react';

/** Taps that follow each other this fast are meant as one. */
export const DOUBLE_TAP_MS = 300;

/** A press by "Enter" has no touch, and so no `timestamp`. */
type Press = { nativeEvent?: { timestamp?: number }; timeStamp: number };

/** For an action that a second tap would undo: of a double tap only the first one counts. */
export function useSingleTap(act: () => void) {
  const tappedAt = useRef(Number.NEGATIVE_INFINITY);
  return ({ nativeEvent, timeStamp }: Press) => {
    // The moment of the touch, not of this call: a busy phone may come to the second tap much later. Clicks in a browser
    // have it on the event itself.
    const time = nativeEvent?.timestamp ?? timeStamp;
    const isAnother = Math.abs(time - tappedAt.current) >= DOUBLE_TAP_MS;
    tappedAt.current = time;
    if (isAnother) act();
  };
}
