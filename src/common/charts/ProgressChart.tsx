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
  type Scale,
  spread,
} from './scale';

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
  const points = getLinePoints(line, lineScale, plotWidth);
  return (
    <ChartFrame
      description={description}
      guides={spread(barDomain, 7).map(barScale)}
      left={createScale(spread(barDomain, 4), barScale, barLabelFormatter)}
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
      <Bars values={bars} scale={barScale} color={color} />
    </ChartFrame>
  );
}

/** Each value stands at the end of its part of the plot; before the first the line runs level. */
export function getLinePoints(values: number[], scale: Scale, width: number): Point[] {
  const points = values.map((value, index) => ({
    x: ((index + 1) * width) / values.length,
    y: scale(value),
  }));
  return points.length > 0 ? [{ x: 0, y: points[0].y }, ...points] : [];
}

/** They rise into their places when they are first shown. */
function Bars({ values, scale, color }: { values: number[]; scale: Scale; color: string }) {
  const { plotWidth, plotHeight } = useChartSize();
  const entrance = useEntrance(800);
  const translateY = entrance.interpolate({ inputRange: [0, 1], outputRange: [plotHeight, 0] });
  const room = plotWidth / values.length;
  const width = Math.max(0.5, Math.min(WIDEST_BAR, room - 2));
  const tops = values.map((value, index) => ({ x: (index + 0.5) * room, y: scale(value) }));
  return (
    <View style={styles.layer}>
      <Animated.View style={{ transform: [{ translateY }] }}>
        <Svg width={plotWidth} height={plotHeight}>
          <Path d={createBars(tops, width, plotHeight)} fill={color} />
        </Svg>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
});
