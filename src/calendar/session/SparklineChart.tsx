import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { LineGraph } from './LineGraph';
import { getSparkline, SPARKLINE_HEIGHT } from './sparkline';

type SparklineChartProps = {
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
  data,
  lineColor = COLORS.BLUE,
  leftLabel,
  rightLabel,
  scale,
  headroom = 1,
}: SparklineChartProps) {
  const width = useWindowDimensions().width - ROOM_BESIDE_LINE;
  const { linePath, last } = getSparkline(data, scale, width, headroom);
  return (
    <View style={{ width }}>
      <LineGraph
        linePath={linePath}
        graphHeight={SPARKLINE_HEIGHT}
        graphWidth={width}
        lineColor={lineColor}
        highlightedCoords={last}
      />
      <View style={styles.labels}>
        <Paragraph style={styles.label}>{leftLabel}</Paragraph>
        <Paragraph style={styles.label}>{rightLabel}</Paragraph>
      </View>
    </View>
  );
}

const ROOM_BESIDE_LINE = 160;

const styles = StyleSheet.create({
  labels: { ...Layout.rowRowSpaceBetween, marginTop: 3, marginRight: 5 },
  label: { fontSize: 12 },
});
