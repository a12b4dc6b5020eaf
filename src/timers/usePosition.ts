import { useLayoutEffect, useState } from 'react';
import { now } from '@/core/device/clock';
import { useAppSelector } from '@/core/hooks';
import { positionAt } from './position';

/** Where the timer stands, to a tenth of a second. */
export function usePosition() {
  const timer = useAppSelector((state) => state.timer);
  const [moment, setMoment] = useState(now);
  // Before anything is drawn: the last reading may be from long before the timer was started.
  useLayoutEffect(() => {
    setMoment(now());
    if (timer.startsAt === null || timer.pausedAt !== null) return;
    const ticking = setInterval(() => setMoment(now()), 50);
    return () => clearInterval(ticking);
  }, [timer.startsAt, timer.pausedAt]);
  return positionAt(timer, moment);
}
