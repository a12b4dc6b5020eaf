/**
 * What one file of the benchmark measures. Files of `bench` are given a phone, those of `bench/modules` run in a
 * page without a screen.
 */
export type Row<Prepared, Place> = {
  name: string;
  unit: 'ms' | 'KB' | 'times';
  aim?: number;
  /** Whose phone it is given; Sam's, unless it says otherwise. */
  account?: string;
  /** Done once. What it returns is given to each measurement, in place of the phone. */
  prepare?: (place: Place) => Prepared | Promise<Prepared>;
  /** Several numbers are several things, of which the slowest counts. */
  measure: (prepared: Prepared) => Measured | Promise<Measured>;
};

type Measured = number | number[];

export type Result = { name: string; unit: string; aim?: number } & ({ value: number } | { failure: string });

/** What takes longer waits for something that never comes. */
const LONGEST_MS = 10 * 60_000;

/** Measures five times; of each thing the middle one counts. One that fails says why, and the others are still measured. */
export async function measureRow<Prepared, Place>(row: Row<Prepared, Place>, place: Place): Promise<Result> {
  const { name, unit, aim } = row;
  let limit: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, fail) => {
    limit = setTimeout(() => fail(new Error('It did not end')), LONGEST_MS);
  });
  try {
    return { name, unit, aim, value: await Promise.race([medianOf(row, place), late]) };
  } catch (error) {
    return { name, unit, aim, failure: error instanceof Error ? String(error.stack) : String(error) };
  } finally {
    clearTimeout(limit);
  }
}

async function medianOf<Prepared, Place>(row: Row<Prepared, Place>, place: Place) {
  const prepared = row.prepare ? await row.prepare(place) : (place as Prepared & Place);
  const rounds: number[][] = [];
  for (let round = 0; round < 5; round += 1) rounds.push([await row.measure(prepared)].flat());
  const medians = rounds[0].map((_, thing) => rounds.map((round) => round[thing]).sort((a, b) => a - b)[2]);
  return Math.max(...medians);
}

/** Names the types of a row that is measured in a page without a screen. */
export const moduleRow = <Prepared = undefined>(row: Row<Prepared, undefined>) => row;
