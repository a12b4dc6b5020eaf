import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { useSyncExternalStore } from 'react';
import { serverNow } from '@/core/server/serverClock';

dayjs.extend(relativeTime);

const TICK_MS = 10_000;

function onTick(listener: () => void) {
  const ticking = setInterval(listener, TICK_MS);
  return () => clearInterval(ticking);
}

/** How long ago a moment was, in words: "3 hours". Only a change of the words draws it again. */
export const useAge = (epochSeconds: number) =>
  useSyncExternalStore(onTick, () => dayjs.unix(epochSeconds).from(dayjs.unix(serverNow()), true));
