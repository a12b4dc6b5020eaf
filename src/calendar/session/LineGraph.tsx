/*
 * Paints a ready-made SVG path and, if asked, a dot on one point of it. No scaling happens here:
 * without a viewBox, the path and the coordinates must already be in the units of graphWidth and
 * graphHeight.
 */
import Svg, { Circle, Path } from 'react-native-svg';
import type { Point } from '@/analytics/charts';

type LineGraphProps = {
  /**
   * Null draws no line, though the SVG still takes up its full size.
   */
  linePath: string | null;
  graphHeight: number;
  graphWidth: number;
  lineColor: string;
  highlightedCoords?: Point;
};

export function LineGraph({
  linePath,
  graphHeight,
  graphWidth,
  lineColor,
  highlightedCoords,
}: LineGraphProps) {
  return (
    <Svg width={graphWidth} height={graphHeight} aria-hidden>
      {linePath && (
        <Path d={linePath} fill="none" stroke={lineColor} strokeWidth={1.75} strokeLinecap="round" />
      )}
      {highlightedCoords && (
        <Circle
          cx={highlightedCoords.x}
          cy={highlightedCoords.y}
          r={1}
          fill={lineColor}
          stroke={lineColor}
          strokeWidth={2}
        />
      )}
    </Svg>
  );
}
