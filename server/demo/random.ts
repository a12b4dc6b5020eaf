export type Random = ReturnType<typeof createRandom>;

/** The same numbers in every run. Each part of the demo data has its own source, so that none shifts another's. */
export function createRandom(subject: string) {
  let state = 0;
  for (const letter of subject) state = (Math.imul(state, 31) + letter.charCodeAt(0)) >>> 0;

  /** From 0 up to, not including, 1. */
  function next() {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  return {
    next,
    /** A whole number, both ends included. */
    between: (lowest: number, highest: number) => lowest + Math.floor(next() * (highest - lowest + 1)),
    chance: (share: number) => next() < share,
    pick: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)],
    /** Around 0, mostly between -1 and 1. */
    spread: () => (next() + next() + next() + next() - 2) * 1.2,
  };
}
