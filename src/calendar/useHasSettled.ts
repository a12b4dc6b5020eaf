import { startTransition, useEffect, useState } from 'react';

const PAUSE_MS = 500;

/** False while a pager is first drawn, and for a moment after: what is out of sight can wait for it. */
export function useHasSettled() {
  const [hasSettled, setHasSettled] = useState(false);
  useEffect(() => {
    const waiting = setTimeout(() => startTransition(() => setHasSettled(true)), PAUSE_MS);
    return () => clearTimeout(waiting);
  }, []);
  return hasSettled;
}
