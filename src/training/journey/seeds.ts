const { JOURNEY_SEED } = process.env;

/** The first so many, or what is asked for: JOURNEY_SEED=7 repeats one walk, JOURNEY_SEED=1000-1019 takes new ones. */
export function seedsUpTo(count: number) {
  const [first, last = first] = JOURNEY_SEED ? JOURNEY_SEED.split('-').map(Number) : [1, count];
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

export async function walkAll(seeds: number[], walk: (seed: number) => Promise<void>) {
  for (const seed of seeds) {
    try {
      await walk(seed);
    } catch (error) {
      throw new Error(`Run it again with JOURNEY_SEED=${seed}`, { cause: error });
    }
  }
}
