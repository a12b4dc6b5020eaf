import { useEffect, useRef, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { getToday } from '@/common/weeks';
import { currentAppState } from '@/platform/device/appState';

const MINUTE_MS = 60_000;

/** Today, "YYYY-MM-DD". The callback hears when the app comes back on another day than it was last opened on. */
export function useCurrentDate(onReturnOnNewDay?: (today: string) => void) {
  const [today, setToday] = useState(getToday);

  // Not the day on which it was left: in hand at midnight, the app still shows what was opened before.
  const openedOn = useRef(today);

  useForegroundEvent(() => {
    const now = getToday();
    setToday(now);
    if (now === openedOn.current) return;
    openedOn.current = now;
    onReturnOnNewDay?.(now);
  });

  useEffect(() => {
    // No timer set for midnight: it stands still while the device sleeps, and the clock may be changed.
    const ticking = setInterval(() => {
      // An app that slept through it wakes with this, and is on its way to the foreground.
      if (currentAppState() === 'active') setToday(getToday());
    }, MINUTE_MS);
    return () => clearInterval(ticking);
  }, []);

  return today;
}
