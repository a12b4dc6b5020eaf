import { clockSetBy, now } from '@/core/device/clock';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';

/** How far the device's clock had been set when it was last compared. */
let setByThen = 0;

const serverAhead = () => getRequestState().serverAheadMs + setByThen;

/** Epoch seconds by the server's clock. Of what two devices have entered, the later counts: theirs may be wrong. */
export const serverNow = () => (now() + serverAhead()) / 1000;

/**
 * Reads the server's clock off the `Date` of a reply, which has whole seconds, to a call sent at that moment of `now`.
 * What is known changes only when it can't be right, and as little as that takes: what was entered in turn stays in its
 * order.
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
