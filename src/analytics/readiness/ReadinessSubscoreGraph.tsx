/*
 * Draws one subscore over time on a card: the scale with its average band at the back, then the
 * recent average as a line and the single answers as dots. Line and dots share the same x scaler
 * and scoreScale, so a dot stands directly above or below the average of its own point. The
 * summary feeds only the scale; everything else comes from the points.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { TrendSummary } from '@/analytics/api';
import { describeValues } from '@/common/charts/describeValues';
import {
  createDots,
  createNonSmoothLine,
  getTrendLinesAccountingForIsTrendStart,
} from '@/common/charts/paths';
import { createExactScaler } from '@/common/charts/scale';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { useCardWidth } from './CardPager';
import { GraphDates } from './GraphDates';
import { GRAPH_HEIGHT, ScoreLabels, ScoreScale, scoreScale } from './ScoreScale';
import type { TrendPoint } from './trendPoints';

/** More than that are too close for dots. */
const MOST_DOTS = 49;
const MARGIN = 24;

/**
 * The name is not drawn; it goes into the description for screen readers.
 */
type ReadinessSubscoreGraphProps = { name: string; points: TrendPoint[]; summary: TrendSummary };

/** The answers as dots, their recent average as a line, and the band in which they mostly lie. */
export function ReadinessSubscoreGraph({ name, points, summary }: ReadinessSubscoreGraphProps) {
  const width = useCardWidth();
  // The first and last points sit on the margins and the others are spread evenly. With a card of
  // 344 and five points, they lie at 24, 98, 172, 246 and 320.
  const x = createExactScaler([0, points.length - 1], [MARGIN, width - MARGIN]);
  // At 49 points there are still dots and a dashed line; from 50 on the dots go and the line
  // becomes solid.
  const hasDots = points.length <= MOST_DOTS;
  // isTrendStart travels with each position because the line is split into separate trends before
  // it is drawn.
  const averages = points.map(({ recentAverage, isTrendStart }, index) => ({
    x: x(index),
    y: scoreScale(recentAverage),
    isTrendStart,
  }));
  const dots = points.map(({ value }, index) => ({ x: x(index), y: scoreScale(value) }));
  // A single point is both first and last, so the same date appears at both ends.
  const [startDate, endDate] = [points.at(0), points.at(-1)].map((point) => formatDay(point?.date, 'short'));
  return (
    <View
      accessible
      role="img"
      aria-label={describeValues(
        name,
        points.map(({ value }) => value),
        { from: startDate, to: endDate },
      )}
    >
      <ScoreScale
        width={width}
        averageValue={summary.longTermAverage}
        standardDeviation={summary.longTermAverageStandardDeviation}
      />
      <ScoreLabels />
      <Svg width={width} height={GRAPH_HEIGHT} style={[styles.graph]}>
        <Path
          d={getTrendLinesAccountingForIsTrendStart(averages).map(createNonSmoothLine).join('')}
          fill="none"
          stroke={COLORS.BLUE}
          strokeWidth={2}
          strokeDasharray={hasDots ? '5 5' : undefined}
        />
        {hasDots && (
          <Path d={createDots(dots)} stroke={COLORS.BLUE} strokeWidth={5.5} strokeLinecap="round" />
        )}
      </Svg>
      <GraphDates startDate={startDate} endDate={endDate} />
    </View>
  );
}

const styles = StyleSheet.create({ graph: { marginTop: 9 } });
