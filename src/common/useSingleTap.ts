import { useRef } from 'react';

/** Taps that follow each other this fast are meant as one. */
export const DOUBLE_TAP_MS = 300;

/** A press by "Enter" is no touch. */
type Press = { nativeEvent?: { timestamp?: number }; timeStamp: number };

/** For what a second tap would undo. */
export function useSingleTap(act: () => void) {
  const tappedAt = useRef(Number.NEGATIVE_INFINITY);
  return ({ nativeEvent, timeStamp }: Press) => {
    // Of the finger: a busy phone may come to the second tap much later. Clicks in the browser have it outside.
    const time = nativeEvent?.timestamp ?? timeStamp;
    const isAnother = Math.abs(time - tappedAt.current) >= DOUBLE_TAP_MS;
    tappedAt.current = time;
    if (isAnother) act();
  };
}
