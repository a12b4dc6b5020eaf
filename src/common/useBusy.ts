import { useRef, useState } from 'react';

/** Runs one change at a time, and tells while it is under way: a second tap does nothing. */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false);
  // Not a state: a second tap may come before the button has been drawn as busy.
  const isUnderWay = useRef(false);

  async function run(change: () => Promise<unknown>) {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setIsBusy(true);
    await change().finally(() => {
      isUnderWay.current = false;
      setIsBusy(false);
    });
  }

  return { isBusy, run };
}
