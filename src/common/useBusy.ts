import { useState } from 'react';

/** Runs one change at a time, and tells while it is under way: a second tap does nothing. */
export function useBusy() {
  const [isBusy, setIsBusy] = useState(false);

  async function run(change: () => Promise<unknown>) {
    if (isBusy) return;
    setIsBusy(true);
    await change().finally(() => setIsBusy(false));
  }

  return { isBusy, run };
}
