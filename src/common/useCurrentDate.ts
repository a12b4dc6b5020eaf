import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useForegroundEvent } from '@/common/useForegroundEvent';
import { getToday } from '@/common/weeks';
import { currentAppState } from '@/platform/device/appState';
import { onQuietMoment } from '@/platform/windows/occupation';

const MINUTE_MS = 60_000;

/** Longer than anybody reads, or trains by a screen on the wall, without a touch. */
const LEFT_ALONE_MS = 60 * MINUTE_MS;

/**
 * Today, "YYYY-MM-DD". The callback hears when the app is opened on another day than the last time: when it comes back or,
 * as some screens never sleep, when nobody has touched it for an hour.
 */
export function useCurrentDate(onNewDay?: (today: string) => void) {
  const [today, setToday] = useState(getToday);

  // The day on which the app was last opened, not the one on which it was left: an app that is in use at midnight still
  // shows what was opened the day before.
  const openedOn = useRef(today);

  function openAnew() {
    const now = getToday();
    setToday(now);
    if (now === openedOn.current) return;
    openedOn.current = now;
    onNewDay?.(now);
  }
  useForegroundEvent(openAnew);

  const openWhenLeftAlone = useEffectEvent(openAnew);
  const isHeard = onNewDay !== undefined;
  useEffect(() => {
    if (!isHeard || today === openedOn.current) return;
    return onQuietMoment(() => openWhenLeftAlone(), LEFT_ALONE_MS);
  }, [isHeard, today]);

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
