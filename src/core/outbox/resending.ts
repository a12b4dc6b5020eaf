import { onServerState } from '@/core/server/requestStore';
import { getAuthState, onUserChange } from '@/core/user/authStore';

/** Sends all of one kind that the server still lacks; answers whether nothing is left. */
type Sender = () => Promise<boolean>;

const FIRST_WAIT_MS = 3000;
const LONGEST_WAIT_MS = 60_000;

const senders = new Set<Sender>();
let waitMs = FIRST_WAIT_MS;
let timer: ReturnType<typeof setTimeout> | undefined;

/** For whoever keeps what the server lacks. */
export const resendWith = (sender: Sender) => void senders.add(sender);

/** A call got no answer: all that waits goes out after a while, or as soon as the server is back. */
export function resendLater() {
  if (timer !== undefined || !getAuthState().session) return;
  timer = setTimeout(resendNow, waitMs);
  waitMs = Math.min(LONGEST_WAIT_MS, 2 * waitMs);
}

/** When the app comes back, after a login, and once a call has succeeded again. */
export async function resendNow() {
  clearTimeout(timer);
  timer = undefined;
  if (!getAuthState().session) return;
  const results = await Promise.all([...senders].map((send) => send()));
  if (results.every(Boolean)) waitMs = FIRST_WAIT_MS;
  else resendLater();
}

onServerState((isThere) => {
  if (isThere) resendNow();
});
onUserChange((userId) => {
  waitMs = FIRST_WAIT_MS;
  if (userId === undefined) clearTimeout(timer);
  timer = undefined;
});
