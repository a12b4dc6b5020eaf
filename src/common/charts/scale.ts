export type Range = readonly [from: number, to: number];

export type Scale = (value: number) => number;

export const getExtent = (values: number[]): [smallest: number, largest: number] => [
  Math.min(...values),
  Math.max(...values),
];

/** A straight-line scale. It is not clamped: what lies outside the domain lands outside the range. */
export const createExactScaler =
  ([low, high]: Range, [start, end]: Range): Scale =>
  (value) =>
    low === high ? (start + end) / 2 : start + ((value - low) / (high - low)) * (end - start);

/** The domain, widened to multiples of a round step that parts it in about ten: 0 to 1234 becomes 0 to 1300. */
export function getNicedDomain([low, high]: Range): Range {
  let step = 0;
  while (high > low) {
    const power = Math.floor(Math.log10((high - low) / 10));
    const rest = (high - low) / 10 / 10 ** power;
    const factor = rest >= Math.sqrt(50) ? 10 : rest >= Math.sqrt(10) ? 5 : rest >= Math.sqrt(2) ? 2 : 1;
    const next = factor * 10 ** power;
    if (next === step) break;
    step = next;
    // 0.3 is no multiple of 0.1 to a computer, but 3 is one of 1.
    const perUnit = power < 0 ? 10 ** -power / factor : 1 / step;
    low = Math.floor(low * perUnit) / perUnit;
    high = Math.ceil(high * perUnit) / perUnit;
  }
  return [low, high];
}

/** So many values at equal distances, from the largest down. */
export const spread = ([low, high]: Range, count: number) =>
  Array.from({ length: count }, (_, index) => high - (index * (high - low)) / (count - 1));

/** What stands beside an axis, and how far below its top. */
export type AxisMark = { value: string | number; top: number };

/** Writes the label of a mark: `value` is rounded to a whole number, `index` counts the marks from the top. */
export type LabelFormatter = (value: number, index: number) => string | number;

export const createScale = (
  values: number[],
  scale: Scale,
  format: LabelFormatter = (value) => value,
): AxisMark[] =>
  values.map((value, index) => ({ value: format(Math.round(value), index), top: scale(value) }));

const shorten = (value: number, unit: number, digits: number) =>
  Number((Math.round((value / unit) * 10 ** digits) / 10 ** digits).toFixed(digits));

/** Large numbers in a few letters: 12,345 is "12.3K". */
export function yAxisLabelsFormatter(value: number) {
  const whole = Math.trunc(value);
  if (whole >= 1e9) return `${shorten(whole, 1e9, 0)}B`;
  if (whole >= 1e6) return `${shorten(whole, 1e6, 2)}M`;
  if (whole >= 1e4) return `${shorten(whole, 1e3, 1)}K`;
  if (whole >= 1e3) return `${shorten(whole, 1e3, 2)}K`;
  return whole;
}
