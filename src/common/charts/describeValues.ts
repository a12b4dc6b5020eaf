import { getExtent } from './scale';

type Period = { from?: string; to?: string };

/** What a row of values shows, for those who can't see its chart. */
export function describeValues(
  name: string,
  values: number[],
  { from, to }: Period,
  format: (value: number) => string | number = (value) => Number(value.toFixed(2)),
) {
  const period = `${name}, ${from} to ${to}`;
  if (values.length === 0) return `${period}: no values`;
  const [lowest, highest] = getExtent(values).map(format);
  const [first, last] = [values[0], values[values.length - 1]].map(format);
  return `${period}: first ${first}, last ${last}, lowest ${lowest}, highest ${highest}`;
}
