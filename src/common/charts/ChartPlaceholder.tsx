/*
 * Draws a made-up curve in the frame of a real chart, under a veil that carries the message. The
 * values are scaled to the plot, turned into points and then into a filled area and a line. While
 * loading, the message swells and shrinks.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isMotionReduced } from '@/platform/device/motion';
import { ChartFrame, useChartSize } from './ChartFrame';
import { getLinePoints } from './ProgressChart';
import { createArea, createLine } from './paths';
import { createExactScaler, spread } from './scale';

/**
 * Sample values within the scale of 0 to 10 used below; they stand for no data.
 */
const VALUES = [2, 3, 3.5, 4, 5, 6, 7, 7.2, 7.5, 8];

type ChartPlaceholderProps = {
  /** Why there is no chart: "LOG MORE TO SEE THIS TREND". */
  text: string;
  /** While it is being loaded. */
  isPulsing?: boolean;
};

/** What a chart will look like, in grey, and why it is not there yet. */
export function ChartPlaceholder({ text, isPulsing = false }: ChartPlaceholderProps) {
  // ChartFrame takes its size from the same hook, so the drawing fits its plot.
  const { plotWidth, plotHeight } = useChartSize();
  // The range is reversed because y grows downwards: in a window 400 wide the plot is 160 high, so
  // 0 lies at 160 and 10 at 0.
  const scale = createExactScaler([0, 10], [plotHeight, 0]);
  const points = getLinePoints(VALUES.map(scale), plotWidth);
  const pulse = usePulse(isPulsing);
  return (
    <ChartFrame description={text} guides={spread([0, 10], 7).map(scale)}>
      <Svg width={plotWidth} height={plotHeight}>
        <Path d={createArea(points, plotHeight)} fill={COLORS.LIGHT_GRAY} />
        <Path d={createLine(points)} fill="none" stroke={COLORS.GRAY} strokeWidth={2} />
      </Svg>
      <View style={styles.veil}>
        <Animated.View style={{ transform: [{ scale: pulse }] }}>
          <Paragraph allowFontScaling={false} style={styles.text}>
            {text}
          </Paragraph>
        </Animated.View>
      </View>
    </ChartFrame>
  );
}

/**
 * Returns the scale for the text: 1 at rest, between 1 and 1.3 while pulsing, with a full beat
 * every 1.5 seconds.
 */
function usePulse(isPulsing: boolean) {
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    // Whoever prefers reduced motion sees the text at rest.
    if (!isPulsing || isMotionReduced()) return;
    const swell = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: 750, useNativeDriver: true });
    const pulsing = Animated.loop(Animated.sequence([swell(1.3), swell(1)]));
    pulsing.start();
    return () => {
      pulsing.stop();
      // The loop can stop in mid-beat, which would leave the text enlarged.
      scale.setValue(1);
    };
  }, [isPulsing, scale]);
  return scale;
}

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: COLORS.SLIGHTLY_TRANSPARENT_BACKGROUND,
  },
  text: { fontFamily: FontStyles.boldFont, fontSize: 16, textAlign: 'center', color: COLORS.FOREGROUND },
});
