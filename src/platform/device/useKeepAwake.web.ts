import { useEffect } from 'react';

/** The screen stays on while the component is there, in browsers that can do that. */
export function useKeepAwake() {
  useEffect(() => {
    let lock: WakeLockSentinel | undefined;
    let isOver = false;
    // The browser releases the lock whenever the page is out of sight: it is asked for again when the page is back.
    async function hold() {
      if (document.visibilityState !== 'visible') return;
      const next = await navigator.wakeLock?.request('screen').catch(() => undefined);
      if (isOver) next?.release();
      else lock = next;
    }
    hold();
    document.addEventListener('visibilitychange', hold);
    return () => {
      isOver = true;
      document.removeEventListener('visibilitychange', hold);
      lock?.release();
    };
  }, []);
}
