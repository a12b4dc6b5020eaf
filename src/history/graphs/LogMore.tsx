/*
 * Draws a made-up line over guide lines, with a band of text across it, in the size of a chart.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { GuideLines, useChartSize } from '@/common/charts/ChartFrame';
import { createLine } from '@/common/charts/paths';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/**
 * Shares of the height, measured from the top. Since y grows downwards, the falling numbers draw a
 * line that rises.
 */
const SAMPLE = [0.8, 0.7, 0.74, 0.5, 0.55, 0.3, 0.34, 0.15];

/** In place of a chart that has fewer than two values: what one will look like. */
export function LogMore() {
  const { width, height } = useChartSize();
  // Eight values have seven gaps, so the last one lands on the right edge: a width of 350 gives
  // steps of 50.
  const step = width / (SAMPLE.length - 1);
  // At a height of 200 the line begins at y 160 and ends at y 30.
  const line = createLine(SAMPLE.map((share, index) => ({ x: index * step, y: share * height })));
  return (
    <View style={{ width, height }}>
      <GuideLines tops={[0.1, 0.4, 0.7].map((share) => share * height)} width={width} height={height} />
      <Svg aria-hidden width={width} height={height}>
        <Path d={line} fill="none" stroke={COLORS.MEDIUM_GRAY} strokeWidth={2} />
      </Svg>
      <View style={styles.band}>
        <Paragraph style={styles.text}>LOG MORE TO SEE THIS TREND</Paragraph>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    ...Layout.columnJustifyCenter,
    position: 'absolute',
    left: 0,
    right: 0,
    top: '35%',
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
  text: { fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
});
