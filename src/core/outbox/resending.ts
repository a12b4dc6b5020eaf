import { onServerState } from '@/core/server/requestStore';
import { getAuthState, onUserChange } from '@/core/user/authStore';

/** Sends all of one kind that the server still lacks, and calls `resendLater` if anything of it gets no answer. */
type Sender = () => Promise<unknown>;

const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 60_000;

const senders = new Set<Sender>();
let waitMs = FIRST_WAIT_MS;
let timer: ReturnType<typeof setTimeout> | undefined;

function stopWaiting() {
  clearTimeout(timer);
  timer = undefined;
}

/** Each store that keeps something the server lacks registers its sender here. */
export const resendWith = (sender: Sender) => void senders.add(sender);

/** A call got no answer: all that waits goes out after a while, or as soon as the server is back. */
export function resendLater() {
  if (timer !== undefined || !getAuthState().session) return;
  timer = setTimeout(resendNow, waitMs);
  waitMs = Math.min(LONGEST_WAIT_MS, 2 * waitMs);
}

/** A call got through: those that got no answer before need not wait much longer. */
export function resendSoon() {
  // The shortest wait is under way already.
  if (timer === undefined || waitMs === 2 * FIRST_WAIT_MS) return;
  stopWaiting();
  waitMs = FIRST_WAIT_MS;
  resendLater();
}

/** When the app comes back, after a login, and once the server is there again. */
export async function resendNow() {
  stopWaiting();
  if (!getAuthState().session) return;
  await Promise.all([...senders].map((send) => send()));
  const isAllSent = timer === undefined;
  if (isAllSent) waitMs = FIRST_WAIT_MS;
}

onServerState((isThere) => {
  if (isThere) resendNow();
});
onUserChange(() => {
  stopWaiting();
  waitMs = FIRST_WAIT_MS;
});
