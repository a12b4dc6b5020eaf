import { Refusal } from './errors.ts';

const FREE_TRIES = 5;
const LONGEST_WAIT = 60_000;
const FORGOTTEN_AFTER = 3_600_000;

type Failures = { count: number; last: number };

/** Slows down guessing: after five failures each further one doubles the time until the next try. */
export function createThrottle() {
  const failuresOf = new Map<string, Failures>();

  return {
    check(subject: string) {
      const failures = failuresOf.get(subject);
      if (!failures || failures.count < FREE_TRIES) return;
      const wait = Math.min(LONGEST_WAIT, 1000 * 2 ** (failures.count - FREE_TRIES));
      if (Date.now() < failures.last + wait)
        throw new Refusal(429, 'Too many attempts. Please wait a minute.');
    },

    failed(subject: string) {
      for (const [known, { last }] of failuresOf) {
        // The map keeps the order of the last failures.
        if (Date.now() - last < FORGOTTEN_AFTER) break;
        failuresOf.delete(known);
      }
      const count = (failuresOf.get(subject)?.count ?? 0) + 1;
      failuresOf.delete(subject);
      failuresOf.set(subject, { count, last: Date.now() });
    },

    succeeded: (subject: string) => failuresOf.delete(subject),
  };
}
