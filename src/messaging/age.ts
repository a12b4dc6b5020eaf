import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { useSyncExternalStore } from 'react';
import { serverNow } from '@/core/server/serverClock';

dayjs.extend(relativeTime);

const TICK_MS = 10_000;

const listeners = new Set<() => void>();
let ticking: ReturnType<typeof setInterval> | undefined;

/** One clock for all rows of a list. */
function onTick(listener: () => void) {
  listeners.add(listener);
  ticking ??= setInterval(() => {
    for (const tell of listeners) tell();
  }, TICK_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(ticking);
    ticking = undefined;
  };
}

/** How long ago a moment was, in words: "3 hours". Only a change of the words draws it again. */
export const useAge = (epochSeconds: number) =>
  useSyncExternalStore(onTick, () => dayjs.unix(epochSeconds).from(dayjs.unix(serverNow()), true));
