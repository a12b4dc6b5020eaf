import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useColumnSize } from '@/platform/windows/columnSize';
import { EdgeFade } from './EdgeFade';
import type { AxisMark } from './scale';

/** On each side of the plot, for the labels of its axis. */
const AXIS_WIDTH = 46;
/** The uppermost label and the thickest line have room above the plot. */
const ROOM_ABOVE = 9;
const ROOM_BELOW = 11;

/** A chart fills the width of the window; its plot is what the values are scaled to. */
export function useChartSize() {
  const { width } = useColumnSize();
  const height = Math.round(0.45 * width);
  return {
    width: width - 10,
    height,
    plotWidth: width - 10 - 2 * AXIS_WIDTH,
    plotHeight: height - ROOM_ABOVE - ROOM_BELOW,
  };
}

type ChartFrameProps = {
  /** What the chart shows, for those who can't see it. */
  description: string;
  /** Heights in the plot at which a dashed line crosses it. */
  guides: number[];
  left?: AxisMark[];
  right?: AxisMark[];
  startDate?: string;
  endDate?: string;
  /** Drawn in the plot, by its size. */
  children?: React.ReactNode;
};

/** What charts have around their plot: guide lines, the labels of the axes and the first and the last date. */
export function ChartFrame({
  description,
  guides,
  left = [],
  right = [],
  startDate,
  endDate,
  children,
}: ChartFrameProps) {
  const { width, height, plotWidth, plotHeight } = useChartSize();
  return (
    <View accessible role="img" aria-label={description} style={{ width }}>
      <View style={{ height }}>
        <GuideLines tops={guides} width={width} height={height} />
        <EdgeFade side="left" width={AXIS_WIDTH} height={height} />
        <EdgeFade side="right" width={AXIS_WIDTH} height={height} />
        <View style={[styles.plot, { width: plotWidth, height: plotHeight }]}>{children}</View>
        <Axis marks={left} />
        <Axis marks={right} isRight />
      </View>
      <View style={styles.dates}>
        <Paragraph style={styles.date}>{startDate}</Paragraph>
        <Paragraph style={styles.date}>{endDate}</Paragraph>
      </View>
    </View>
  );
}

/** Dashed lines at these heights of a plot. */
export function GuideLines({ tops, width, height }: { tops: number[]; width: number; height: number }) {
  return (
    <Svg width={width} height={height} style={[styles.layer]}>
      <Path
        d={tops.map((top) => `M0,${top + ROOM_ABOVE}H${width}`).join('')}
        stroke={currentTheme === 'dark' ? COLORS.MEDIUM_GRAY : COLORS.GRAY}
        strokeWidth={0.75}
        strokeDasharray="3 3"
      />
    </Svg>
  );
}

function Axis({ marks, isRight = false }: { marks: AxisMark[]; isRight?: boolean }) {
  return marks.map(({ value, top }, index) => (
    <Paragraph
      // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its place on the axis
      key={index}
      maxFontSizeMultiplier={1.2}
      numberOfLines={1}
      style={[styles.mark, isRight ? styles.right : styles.left, { top }]}
    >
      {value}
    </Paragraph>
  ));
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0 },
  plot: { position: 'absolute', left: AXIS_WIDTH, top: ROOM_ABOVE, overflow: 'hidden' },
  mark: { position: 'absolute', width: AXIS_WIDTH, fontSize: 12, lineHeight: 18 },
  left: { left: 0 },
  right: { right: 0, textAlign: 'right' },
  dates: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 12 },
  date: { fontSize: 14 },
});
