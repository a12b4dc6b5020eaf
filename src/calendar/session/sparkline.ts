import { createExactScaler, createNonSmoothLine, getExtent } from '@/analytics/charts';

export const SPARKLINE_HEIGHT = 35;

/** Leaves room for the dot at the end of the line. */
const LINE_HEIGHT = 30;
const RIGHT_MARGIN = 5;

/** The line through values on a scale that ends at `top`. */
export function getSparkline(values: number[], top: number, width: number, headroom: number) {
  const [smallest] = getExtent(values);
  const y = createExactScaler([smallest - headroom, top + headroom], [LINE_HEIGHT, 0]);
  const x = createExactScaler([0, values.length - 1], [0, width - RIGHT_MARGIN]);
  const points = values.map((value, index) => ({ x: x(index), y: y(value) }));
  return { linePath: createNonSmoothLine(points), last: points.at(-1) };
}
