import { Animated, StyleSheet, View } from 'react-native';
import { GuideLines } from '@/common/charts/ChartFrame';
import { createExactScaler } from '@/common/charts/scale';
import { COLORS } from '@/common/kit/look/theme';
import { useEntrance } from '@/common/kit/look/useEntrance';
import { Paragraph } from '@/common/kit/text/Paragraph';

export const GRAPH_HEIGHT = 150;

/** Scores from 1 to 5 in a plot of `GRAPH_HEIGHT`. */
export const scoreScale = createExactScaler([0, 5.1], [GRAPH_HEIGHT, 0]);

const SCORES = [5, 4, 3, 2, 1, 0];

type ScoreScaleProps = { width: number; averageValue: number; standardDeviation: number };

/** Lies behind a plot of scores: a line for each score, and the band in which the athlete's mostly lie. */
export function ScoreScale({ width, averageValue, standardDeviation }: ScoreScaleProps) {
  const bandHeight = (standardDeviation * GRAPH_HEIGHT) / 5;
  return (
    <View style={styles.layer}>
      <GuideLines tops={SCORES.map(scoreScale)} width={width} height={GRAPH_HEIGHT + 18} />
      {averageValue > 0 && <Band width={width} middle={scoreScale(averageValue)} height={bandHeight} />}
    </View>
  );
}

/** Opens from its middle when it is first shown. */
function Band({ width, middle, height }: { width: number; middle: number; height: number }) {
  const scaleY = useEntrance(600);
  return (
    <Animated.View
      style={[styles.band, { width, top: middle + 9 - height / 2, height, transform: [{ scaleY }] }]}
    />
  );
}

/** Beside the lines of every second score. */
export const ScoreLabels = () =>
  [5, 3, 1].map((score) => (
    <Paragraph key={score} allowFontScaling={false} style={[styles.score, { top: scoreScale(score) }]}>
      {score}
    </Paragraph>
  ));

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, top: 0 },
  band: { position: 'absolute', backgroundColor: COLORS.BLUE, opacity: 0.3 },
  score: { position: 'absolute', left: 5, fontSize: 12, lineHeight: 18 },
});
