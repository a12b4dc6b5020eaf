import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { ChartFrame, useChartSize } from '@/common/charts/ChartFrame';
import { describeValues } from '@/common/charts/describeValues';
import { createLine } from '@/common/charts/paths';
import { createExactScaler, createScale, spread, yAxisLabelsFormatter } from '@/common/charts/scale';
import { COLORS } from '@/common/kit/look/theme';
import { getTrendDomain } from './trend';

const MARKS = 6;
/** The line's ends are round. */
const INSET = 2;

type TrendChartProps = {
  /** What the values are. */
  name: string;
  /** At least two, with their place in time. */
  points: { at: number; value: number }[];
  startDate: string;
  endDate: string;
  /** What lies further left than the first point; its own place without it. */
  from?: number;
};

/** A line through values over time. */
export function TrendChart({ name, points, startDate, endDate, from = points[0].at }: TrendChartProps) {
  const { plotWidth, plotHeight } = useChartSize();
  const values = points.map(({ value }) => value);
  const domain = getTrendDomain(values);
  const top = createExactScaler(domain, [plotHeight, 0]);
  const left = createExactScaler([from, points[points.length - 1].at], [INSET, plotWidth - INSET]);
  const marks = createScale(spread(domain, MARKS), top, yAxisLabelsFormatter);
  return (
    <ChartFrame
      description={describeValues(name, values, { from: startDate, to: endDate })}
      guides={marks.map((mark) => mark.top)}
      left={marks}
      startDate={startDate}
      endDate={endDate}
    >
      <Svg width={plotWidth} height={plotHeight}>
        <Path
          d={createLine(points.map(({ at, value }) => ({ x: left(at), y: top(value) })))}
          fill="none"
          stroke={COLORS.BLUE}
          strokeWidth={2}
          strokeLinecap="round"
        />
      </Svg>
      <Reveal width={plotWidth} height={plotHeight} />
    </ChartFrame>
  );
}

/** Uncovers a new chart from left to right. */
function Reveal({ width, height }: { width: number; height: number }) {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const reveal = Animated.timing(progress, {
      toValue: 1,
      delay: 200,
      duration: 1000,
      useNativeDriver: true,
    });
    reveal.start();
    return () => reveal.stop();
  }, [progress]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [0, width] });
  return <Animated.View style={[styles.cover, { width, height, transform: [{ translateX }] }]} />;
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', left: 0, top: 0, backgroundColor: COLORS.WHITE },
});
