import { Refusal } from './errors.ts';

const FREE_TRIES = 5;
const LONGEST_WAIT = 60_000;
const FORGOTTEN_AFTER = 3_600_000;

/** A whole gym may stand behind one address: a hundred may fail at once, and then one every ten seconds. */
const FREE_TRIES_OF_SENDER = 100;
const SENDER_PAUSE = 10_000;

/**
 * Slows down guessing: after five failures each further one doubles the time until the next try. It goes by the
 * time since the start: a clock that is set back would keep people waiting.
 */
export function createThrottle() {
  const failuresOf = new Map<string, { count: number; last: number }>();
  /** When a sender's failures are made up for: each takes a pause. */
  const senders = new Map<string, number>();

  const waitAfter = (count: number) =>
    count < FREE_TRIES ? 0 : Math.min(LONGEST_WAIT, 1000 * 2 ** (count - FREE_TRIES));

  function refuseUntil(moment: number) {
    if (performance.now() < moment) throw new Refusal(429, 'Too many attempts. Please wait a minute.');
  }

  /** Refuses who has to wait; answers how often they have failed. */
  function mayTry(subject: string) {
    const { count, last } = failuresOf.get(subject) ?? { count: 0, last: 0 };
    refuseUntil(last + waitAfter(count));
    return count;
  }

  function countSender(sender: string) {
    const now = performance.now();
    for (const [known, moment] of senders) if (moment <= now) senders.delete(known);
    const moment = senders.get(sender) ?? now;
    refuseUntil(moment - (FREE_TRIES_OF_SENDER - 1) * SENDER_PAUSE);
    senders.set(sender, moment + SENDER_PAUSE);
  }

  return {
    mayTry,

    /** Before the test, so that many tries at once count too. Those of a `sender` also count over all subjects. */
    tries(subject: string, sender?: string) {
      for (const [known, { last }] of failuresOf) {
        // The map keeps the order of the last tries.
        if (performance.now() - last < FORGOTTEN_AFTER) break;
        failuresOf.delete(known);
      }
      const count = mayTry(subject);
      if (sender) countSender(sender);
      failuresOf.delete(subject);
      failuresOf.set(subject, { count: count + 1, last: performance.now() });
    },

    succeeded(subject: string, sender?: string) {
      failuresOf.delete(subject);
      // Takes back only this try: logging in to an account of one's own must not wipe out the failures with others.
      if (sender) senders.set(sender, (senders.get(sender) ?? 0) - SENDER_PAUSE);
    },
  };
}
