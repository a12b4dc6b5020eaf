import { Refusal } from './errors.ts';

const FREE_TRIES = 5;
const LONGEST_WAIT = 60_000;
const FORGOTTEN_AFTER = 3_600_000;

/**
 * Slows down guessing: after five failures each further one doubles the time until the next try. It goes by the
 * time since the start: a clock that is set back would keep people waiting.
 */
export function createThrottle() {
  const failuresOf = new Map<string, { count: number; last: number }>();

  const waitAfter = (count: number) =>
    count < FREE_TRIES ? 0 : Math.min(LONGEST_WAIT, 1000 * 2 ** (count - FREE_TRIES));

  /** Refuses who has to wait; answers how often they have failed. */
  function mayTry(subject: string) {
    const { count, last } = failuresOf.get(subject) ?? { count: 0, last: 0 };
    if (performance.now() < last + waitAfter(count)) {
      throw new Refusal(429, 'Too many attempts. Please wait a minute.');
    }
    return count;
  }

  return {
    mayTry,

    /** Before the test, so that many tries at once count too. */
    tries(subject: string) {
      for (const [known, { last }] of failuresOf) {
        // The map keeps the order of the last tries.
        if (performance.now() - last < FORGOTTEN_AFTER) break;
        failuresOf.delete(known);
      }
      const count = mayTry(subject);
      failuresOf.delete(subject);
      failuresOf.set(subject, { count: count + 1, last: performance.now() });
    },

    succeeded: (subject: string) => failuresOf.delete(subject),
  };
}
