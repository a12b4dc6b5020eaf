import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { createDots, createNonSmoothLine } from '@/common/charts/paths';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { GRAPH_HEIGHT, scoreScale } from './ScoreScale';
import type { TrendPoint } from './trendPoints';

/** The distance from one session to the next. */
export const RECORD_WIDTH = 35;

/** So many sessions are one drawing: phones can't hold years as one. */
export const SECTION_LENGTH = 8;

type PlotSectionProps = {
  points: TrendPoint[];
  start: number;
  /** Where the first session of all begins. */
  left: number;
  selectedIndex: number;
};

/** Some sessions of a long plot, with their dates below. */
export function PlotSection({ points, start, left, selectedIndex }: PlotSectionProps) {
  const shown = points.slice(start, start + SECTION_LENGTH);
  const width = shown.length * RECORD_WIDTH;
  const getX = (index: number) => (index - start + 0.5) * RECORD_WIDTH;
  const dots = shown.map(({ value }, index) => ({ x: getX(start + index), y: scoreScale(value) }));
  // From the last point before to the first one behind, so that the lines of neighbours meet.
  const steps = points.slice(start, start + SECTION_LENGTH + 1).flatMap((point, index) => {
    const before = points[start + index - 1];
    if (!before || point.isTrendStart) return [];
    return createNonSmoothLine([
      { x: getX(start + index - 1), y: scoreScale(before.recentAverage) },
      { x: getX(start + index), y: scoreScale(point.recentAverage) },
    ]);
  });
  return (
    <View style={[styles.section, { left: left + start * RECORD_WIDTH, width }]}>
      <Svg width={width} height={GRAPH_HEIGHT + 18}>
        <Path
          d={steps.join('')}
          transform="translate(0 9)"
          stroke={COLORS.BLUE}
          strokeWidth={2}
          strokeDasharray="5 5"
        />
        <Path
          d={createDots(dots)}
          transform="translate(0 9)"
          stroke={COLORS.BLUE}
          strokeWidth={5.5}
          strokeLinecap="round"
        />
      </Svg>
      <View style={styles.dates}>
        {shown.map(({ date, record }, index) => (
          <Paragraph
            key={record.savedWorkoutId}
            allowFontScaling={false}
            style={[styles.date, start + index === selectedIndex && styles.selected]}
          >
            {formatDay(date, 'stacked')}
          </Paragraph>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { position: 'absolute', top: 0 },
  dates: { flexDirection: 'row' },
  date: { width: RECORD_WIDTH, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  selected: { fontWeight: 'bold' },
});
