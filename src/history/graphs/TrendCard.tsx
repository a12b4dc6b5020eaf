import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChartFrame } from '@/common/charts/ChartFrame';
import { ChartPlaceholder } from '@/common/charts/ChartPlaceholder';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { getDaysBetween, getToday } from '@/common/weeks';
import { SegmentedButton } from './SegmentedButton';
import { TrendChart } from './TrendChart';
import {
  DATE_RANGES,
  type DateRange,
  emptyRanges,
  pointsSince,
  type RepMaxPoint,
  rangeStarts,
} from './trend';

type TrendCardProps = {
  name: string;
  header: React.ReactNode;
  /** The oldest first. */
  points: RepMaxPoint[];
  range: DateRange;
  /** Without it the range can't be chosen. */
  setRange?: (range: DateRange) => void;
};

/** How a lift has developed. */
export function TrendCard({ name, header, points, range, setRange }: TrendCardProps) {
  const starts = rangeStarts(points, getToday());
  const start = starts[range];
  const shown = pointsSince(points, start);
  // A line through years takes a moment. What there is to read does not wait for it.
  const hasLine = useDeferredValue(true, false);
  return (
    <View style={styles.card}>
      {header}
      {setRange && (
        <SegmentedButton
          label={`Period of ${name}`}
          options={DATE_RANGES}
          selectedOption={range}
          setSelectedOption={setRange}
          disabledOptions={emptyRanges(points, starts)}
        />
      )}
      {shown.length < 2 ? (
        <ChartPlaceholder text="LOG MORE TO SEE THIS TREND" />
      ) : hasLine ? (
        <TrendChart
          key={`${name} ${range}`}
          name={name}
          points={shown.map(({ day, value }) => ({ at: getDaysBetween(start, day), value }))}
          from={0}
          startDate={start}
          endDate={shown[shown.length - 1].day}
        />
      ) : (
        <ChartFrame description={name} guides={[]} startDate={start} endDate={shown[shown.length - 1].day} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // This padding leaves exactly the width of a chart.
  card: { padding: 5, paddingVertical: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
});
