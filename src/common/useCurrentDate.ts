import { useEffect, useRef, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { getToday } from '@/common/weeks';
import { currentAppState } from '@/platform/device/appState';

const MINUTE_MS = 60_000;

/** Today, "YYYY-MM-DD". The callback hears when the app comes back on another day than it was last opened on. */
export function useCurrentDate(onReturnOnNewDay?: (today: string) => void) {
  const [today, setToday] = useState(getToday);

  // The day on which the app was last opened, not the one on which it was left: an app that is in use at midnight still
  // shows what was opened the day before.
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
      // After a sleep this runs before the app is in the foreground again, and its return, handled above, brings the new
      // day.
      if (currentAppState() === 'active') setToday(getToday());
    }, MINUTE_MS);
    return () => clearInterval(ticking);
  }, []);

  return today;
}
