import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { ChartFrame, useChartSize } from './ChartFrame';
import { createArea, createBars, createLine, type Point } from './paths';
import { Reveal } from './Reveal';
import {
  createExactScaler,
  createScale,
  getExtent,
  getNicedDomain,
  type LabelFormatter,
  spread,
} from './scale';
import { useMoving } from './useMoving';

type ProgressChartProps = {
  /** What the chart shows, in words. */
  description: string;
  /** At least one value; read on the left. */
  bars: number[];
  /** What they add up to; read on the right. */
  line: number[];
  barLabelFormatter: LabelFormatter;
  lineLabelFormatter: LabelFormatter;
  startDate: string;
  endDate: string;
  color: string;
  areaColor: string;
};

const WIDEST_BAR = 24;

/** What was done each time as bars, and what it adds up to as a line over its area. */
export function ProgressChart({
  description,
  bars,
  line,
  barLabelFormatter,
  lineLabelFormatter,
  startDate,
  endDate,
  color,
  areaColor,
}: ProgressChartProps) {
  const { plotWidth, plotHeight } = useChartSize();
  const barDomain = getNicedDomain([0, Math.max(...bars)]);
  const barScale = createExactScaler(barDomain, [plotHeight, 0]);
  const lineDomain = getNicedDomain(getExtent(line));
  const lineScale = createExactScaler(lineDomain, [plotHeight, 0]);
  const points = getLinePoints(useMoving(line.map(lineScale)), plotWidth);
  return (
    <ChartFrame
      description={description}
      guides={spread(barDomain, 7).map(barScale)}
      // No label at 0, the level on which the bars stand.
      left={createScale(spread(barDomain, 4), barScale, barLabelFormatter).filter(({ value }) => value !== 0)}
      right={createScale(spread(lineDomain, 4), lineScale, lineLabelFormatter)}
      startDate={startDate}
      endDate={endDate}
    >
      <Reveal width={plotWidth}>
        <Svg width={plotWidth} height={plotHeight}>
          <Path d={createArea(points, plotHeight)} fill={areaColor} />
          <Path
            d={createLine(points)}
            fill="none"
            stroke={color}
            strokeWidth={bars.length > 100 ? 1 : 2}
            strokeLinecap="round"
          />
        </Svg>
      </Reveal>
      <Bars tops={bars.map(barScale)} color={color} />
    </ChartFrame>
  );
}

/** Each value stands at the end of its part of the plot; before the first the line runs level. */
export function getLinePoints(tops: number[], width: number): Point[] {
  const points = tops.map((y, index) => ({ x: ((index + 1) * width) / tops.length, y }));
  return points.length > 0 ? [{ x: 0, y: points[0].y }, ...points] : [];
}

/** The bars rise into their places when they are first shown. */
function Bars({ tops, color }: { tops: number[]; color: string }) {
  const { plotWidth, plotHeight } = useChartSize();
  const entrance = useEntrance(800);
  const translateY = entrance.interpolate({ inputRange: [0, 1], outputRange: [plotHeight, 0] });
  const room = plotWidth / tops.length;
  const width = Math.max(0.5, Math.min(WIDEST_BAR, room - 2));
  const points = useMoving(tops).map((y, index) => ({ x: (index + 0.5) * room, y }));
  return (
    <View style={styles.layer}>
      <Animated.View style={{ transform: [{ translateY }] }}>
        <Svg width={plotWidth} height={plotHeight}>
          <Path d={createBars(points, width, plotHeight)} fill={color} />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
});
