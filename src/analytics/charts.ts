import { scaleLinear } from 'd3-scale';
import { curveMonotoneX, line } from 'd3-shape';

export type Point = { x: number; y: number };

export const getExtent = (values: number[]): [smallest: number, largest: number] => [
  Math.min(...values),
  Math.max(...values),
];

/** A straight-line scale. It is not clamped: what lies outside the domain lands outside the range. */
export const createExactScaler = (domain: [number, number], range: [number, number]) =>
  scaleLinear(domain, range);

const toPath = () =>
  line<Point>(
    ({ x }) => x,
    ({ y }) => y,
  );

const straight = toPath();
const smooth = toPath().curve(curveMonotoneX);

/** The path of a smooth curve that never overshoots its points; null without points. */
export const createLine = (points: Point[]) => smooth(points);

/** The path of straight segments through the points; null without points. */
export const createNonSmoothLine = (points: Point[]) => straight(points);
