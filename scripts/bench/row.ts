export type Row = { name: string; value: number; unit: 'ms' | 'KB' | 'times'; aim?: number };

/** The middle one of five measurements. */
export async function median(measure: () => number | Promise<number>) {
  const values: number[] = [];
  while (values.length < 5) values.push(await measure());
  return values.sort((a, b) => a - b)[2];
}
