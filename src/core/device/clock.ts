import { onAppStateChange } from '@/platform/device/appState';

/** Milliseconds of two clocks: people and networks set the first, the second stands still while the device sleeps. */
export type Reading = { wall: number; steady: number };

/** The two clocks may differ by this much without anybody having set one. */
const TOLERANCE_MS = 500;

/**
 * How far the device's clock was set between two readings. It can run ahead for a good reason as well: the device
 * slept, which only happens behind a locked screen or other apps.
 */
function getChange(last: Reading, next: Reading, wasAwake: boolean) {
  const change = next.wall - last.wall - (next.steady - last.steady);
  const isSet = change < -TOLERANCE_MS || (change > TOLERANCE_MS && wasAwake);
  return isSet ? change : 0;
}

const read = (): Reading => ({ wall: Date.now(), steady: performance.now() });

let last = read();
let isAway = false;
let setByMs = 0;

/** The time by the device's clock, without the changes that people or networks have made to it since the app started. */
export function now() {
  const next = read();
  setByMs += getChange(last, next, !isAway);
  last = next;
  return next.wall - setByMs;
}

/** How far the clock has been set since the app started. */
export const clockSetBy = () => Date.now() - now();

// Reads the clocks when the app goes away, and again when it comes back. So only the time between these two may hold the
// device's sleep, and a clock that jumps ahead at any other time was set.
onAppStateChange((state) => {
  now();
  isAway = state !== 'active';
});
