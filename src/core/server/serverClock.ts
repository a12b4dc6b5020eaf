import { clockSetBy, now } from '@/core/device/clock';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';

/** How far the device's clock had been set when it was last compared. */
let setByThen = 0;

const serverAhead = () => getRequestState().serverAheadMs + setByThen;

/**
 * Epoch seconds by the server's clock, for the moments at which people enter something: of what two devices have entered
 * the later counts, and their own clocks may be wrong.
 */
export const serverNow = () => (now() + serverAhead()) / 1000;

/**
 * Reads the server's clock off the `Date` of a reply. `sentAt` is the moment of `now` at which its call was sent. As the
 * date has whole seconds and answers take time, it tells only within which limits the server is ahead. What was known before
 * changes only when it lies outside, and no further than needed: so the moments of entries stay in their order.
 */
export function compareClocks(date: string | null, sentAt: number) {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  const [least, most] = [time - now(), time + 999 - sentAt];
  const ahead = Math.min(Math.max(serverAhead(), least), most);
  setByThen = clockSetBy();
  const serverAheadMs = ahead - setByThen;
  if (serverAheadMs !== getRequestState().serverAheadMs) {
    getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
  }
}
