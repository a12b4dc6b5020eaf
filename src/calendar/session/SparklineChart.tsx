/*
 * Draws a list of numbers as a small line with a dot on the last one and a label under either end.
 * The width follows the column, and a helper turns the values into a path and an end point in
 * drawing coordinates. To a screen reader the whole chart is one image, described in words from
 * the same values and labels.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { describeValues } from '@/common/charts/describeValues';
import { createNonSmoothLine } from '@/common/charts/paths';
import { createExactScaler, getExtent } from '@/common/charts/scale';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useColumnSize } from '@/platform/windows/columnSize';

type SparklineChartProps = {
  /** What is drawn: "Readiness". */
  name: string;
  /**
   * Drawn from left to right in the order given and evenly spaced, since only the index sets the
   * horizontal position.
   */
  data: number[];
  lineColor?: string;
  leftLabel: string;
  rightLabel: string;
  /** The highest possible value. */
  scale: number;
  /** Units left free above the scale and below the smallest value. */
  headroom?: number;
};

/** How a value went, without axes. */
export function SparklineChart({
  name,
  data,
  lineColor = COLORS.BLUE,
  leftLabel,
  rightLabel,
  scale,
  headroom = 1,
}: SparklineChartProps) {
  // A column 400 wide gives a chart of 240, whose line ends at 235 because of the right margin.
  const width = useColumnSize().width - ROOM_BESIDE_LINE;
  const { linePath, last } = getSparkline(data, scale, width, headroom);
  return (
    <View
      accessible
      role="img"
      aria-label={describeValues(name, data, { from: leftLabel, to: rightLabel })}
      style={{ width }}
    >
      <Svg width={width} height={HEIGHT}>
        {linePath && (
          <Path d={linePath} fill="none" stroke={lineColor} strokeWidth={1.75} strokeLinecap="round" />
        )}
        {last && <Circle cx={last.x} cy={last.y} r={1} fill={lineColor} stroke={lineColor} strokeWidth={2} />}
      </Svg>
      <View style={styles.labels}>
        <Paragraph style={styles.label}>{leftLabel}</Paragraph>
        <Paragraph style={styles.label}>{rightLabel}</Paragraph>
      </View>
    </View>
  );
}

const ROOM_BESIDE_LINE = 160;
const HEIGHT = 35;
/** Leaves room for the dot at the end of the line. */
const LINE_HEIGHT = 30;
const RIGHT_MARGIN = 5;

/** The line through values on a scale that ends at `top`. */
function getSparkline(values: number[], top: number, width: number, headroom: number) {
  const [smallest] = getExtent(values);
  // The range runs from `LINE_HEIGHT` to 0 because vertical coordinates grow downwards in SVG.
  // With values 3 and 4, a top of 5 and a headroom of 1, the scale covers 2 to 6, so 3 lies at
  // 22.5 and 4 at 15.
  const y = createExactScaler([smallest - headroom, top + headroom], [LINE_HEIGHT, 0]);
  const x = createExactScaler([0, values.length - 1], [0, width - RIGHT_MARGIN]);
  const points = values.map((value, index) => ({ x: x(index), y: y(value) }));
  // An empty list has no last point, and then no dot is drawn.
  return { linePath: createNonSmoothLine(points), last: points.at(-1) };
}

/**
 * The right margin of the labels equals `RIGHT_MARGIN`, so the right label ends where the line
 * does.
 */
const styles = StyleSheet.create({
  labels: { ...Layout.rowRowSpaceBetween, marginTop: 3, marginRight: 5 },
  label: { fontSize: 12 },
});
