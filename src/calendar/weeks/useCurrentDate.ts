import { useEffect, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { currentAppState } from '@/platform/appState';

const getToday = () => new Date().toDateString();

function millisecondsToMidnight() {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  return midnight.getTime() - Date.now();
}

/** Today as a text. The callback hears when the app comes back on another day than it was left on. */
export function useCurrentDate(onReturnOnNewDay?: () => void) {
  const [today, setToday] = useState(getToday);

  useForegroundEvent(() => {
    if (getToday() === today) return;
    setToday(getToday());
    onReturnOnNewDay?.();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: every day has its own midnight
  useEffect(() => {
    const waiting = setTimeout(() => {
      // An app that slept through it wakes with this, and is on its way to the foreground.
      if (currentAppState() === 'active') setToday(getToday());
    }, millisecondsToMidnight());
    return () => clearTimeout(waiting);
  }, [today]);

  return today;
}
