const { JOURNEY_SEED } = process.env;

/** The first so many, or what is asked for: JOURNEY_SEED=7 repeats one walk, JOURNEY_SEED=1000-1019 takes new ones. */
export function seedsUpTo(count: number) {
  const [first, last = first] = JOURNEY_SEED ? JOURNEY_SEED.split('-').map(Number) : [1, count];
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}

/** Goes on after a walk that fails, and tells the first one's reason. */
export async function walkAll(seeds: number[], walk: (seed: number) => Promise<void>) {
  const failures: { seed: number; cause: unknown }[] = [];
  for (const seed of seeds) {
    await walk(seed).catch((cause) => failures.push({ seed, cause }));
    jest.clearAllTimers();
  }
  if (failures.length === 0) return;
  const [{ cause }] = failures;
  const failed = failures.map(({ seed }) => seed).join(', ');
  throw new Error(`Of ${seeds.length} walks these fail, each again with JOURNEY_SEED: ${failed}`, { cause });
}
