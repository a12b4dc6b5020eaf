export type Point = { x: number; y: number };

const write = (value: number) => Math.round(value * 100) / 100;
const at = ({ x, y }: Point) => `${write(x)},${write(y)}`;

/** The path of straight segments through the points; empty without points. */
export const createNonSmoothLine = (points: Point[]) =>
  points.length > 0 ? `M${points.map(at).join('L')}` : '';

/**
 * The path of a smooth curve through points from left to right that never rises or falls beyond them; empty
 * without points. (Monotone cubic interpolation by Steffen, A simple method for monotonic interpolation, 1990.)
 */
export function createLine(points: Point[]) {
  if (points.length < 3) return createNonSmoothLine(points);
  const steps = points.slice(1).map((to, index) => {
    const from = points[index];
    return { from, to, width: to.x - from.x, slope: (to.y - from.y) / (to.x - from.x) };
  });
  const inner = steps.slice(1).map((after, index) => {
    const before = steps[index];
    const parabola = (before.slope * after.width + after.slope * before.width) / (before.width + after.width);
    return (
      (Math.sign(before.slope) + Math.sign(after.slope)) *
      Math.min(Math.abs(before.slope), Math.abs(after.slope), Math.abs(parabola) / 2)
    );
  });
  const slopes = [
    (3 * steps[0].slope - inner[0]) / 2,
    ...inner,
    (3 * steps[steps.length - 1].slope - inner[inner.length - 1]) / 2,
  ];
  const curves = steps.map(({ from, to, width }, index) => {
    const third = width / 3;
    const leave = { x: from.x + third, y: from.y + third * slopes[index] };
    const arrive = { x: to.x - third, y: to.y - third * slopes[index + 1] };
    return `C${at(leave)} ${at(arrive)} ${at(to)}`;
  });
  return `M${at(points[0])}${curves.join('')}`;
}

/** The region between `createLine` and a level below it. */
export const createArea = (points: Point[], baseline: number) =>
  points.length > 0 ? `${createLine(points)}V${write(baseline)}H${write(points[0].x)}Z` : '';

/** Bars that stand on (or hang from) a level, centred at their points, as one path: a shape for each takes long. */
export const createBars = (points: Point[], width: number, baseline: number) =>
  points
    .map(
      ({ x, y }) =>
        `M${write(x - width / 2)},${write(baseline)}V${write(y)}h${write(width)}V${write(baseline)}Z`,
    )
    .join('');

/** A dot at each point as one path, to be stroked with round ends as wide as the dots. */
export const createDots = (points: Point[]) => points.map((point) => `M${at(point)}h0`).join('');

/** Follows a score from session to session: the points of each trend that has at least two. */
export function getTrendLinesAccountingForIsTrendStart<Entry extends { isTrendStart: boolean }>(
  points: Entry[] = [],
) {
  const lines: Entry[][] = [];
  for (const point of points) {
    if (lines.length === 0 || point.isTrendStart) lines.push([]);
    lines[lines.length - 1].push(point);
  }
  return lines.filter(({ length }) => length > 1);
}
