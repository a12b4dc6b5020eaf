/** Chance that is the same for the same seed. */
export function createRandom(seed: number) {
  let state = seed * 2_654_435_769;
  /** From 0 up to 1. */
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned, so the quotient is at least 0 and stays below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    isTrue: (chance: number) => next() < chance,
    // `upTo(3)` gives 0, 1 or 2, so it fits as an index.
    upTo: (limit: number) => Math.floor(next() * limit),
    oneOf: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)],
  };
}

export type Random = ReturnType<typeof createRandom>;
