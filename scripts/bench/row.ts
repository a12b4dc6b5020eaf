export type Row = { name: string; value: number; unit: 'ms' | 'KB' | 'times'; aim?: number };

type Measure = () => number | Promise<number>;

/** The middle one of five measurements of each. They take turns: what slows the machine for a while slows all alike. */
export async function medians(measures: Measure[]) {
  const values = measures.map((): number[] => []);
  for (let round = 0; round < 5; round += 1) {
    for (const [index, measure] of measures.entries()) values[index].push(await measure());
  }
  return values.map((measured) => measured.sort((a, b) => a - b)[2]);
}

export const median = async (measure: Measure) => (await medians([measure]))[0];
