import { ACTIONS, getRequestState, getRequestStore } from './requestStore';

/** Epoch seconds by the server's clock. Of what two devices have entered, the later counts: theirs may be wrong. */
export const serverNow = () => (Date.now() + getRequestState().serverAheadMs) / 1000;

/**
 * Reads the server's clock off the `Date` of a reply, which has whole seconds. What is known changes only when it can't
 * be right, and as little as that takes: what was entered in turn stays in its order.
 */
export function compareClocks(date: string | null, sentAt: number) {
  const time = Date.parse(date ?? '');
  if (Number.isNaN(time)) return;
  const [least, most] = [time - Date.now(), time + 999 - sentAt];
  const { serverAheadMs: known } = getRequestState();
  const serverAheadMs = Math.min(Math.max(known, least), most);
  if (serverAheadMs !== known) getRequestStore().dispatch({ type: ACTIONS.CLOCKS_COMPARED, serverAheadMs });
}
