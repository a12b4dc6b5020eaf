import { onAppStateChange } from '@/platform/device/appState';

/** Milliseconds of two clocks: people and networks set the first, the second stands still while the device sleeps. */
export type Reading = { wall: number; steady: number };

/** What the two may differ by without a reason. */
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

/** The time by the device's clock, but for what that has been set by since the app started. */
export function now() {
  const next = read();
  setByMs += getChange(last, next, !isAway);
  last = next;
  return next.wall - setByMs;
}

/** How far the clock has been set since the app started. */
export const clockSetBy = () => Date.now() - now();

// Both readings of an absence are taken here: the clock before it was not set meanwhile, and sleep lies between them.
onAppStateChange((state) => {
  now();
  isAway = state !== 'active';
});
