/*
 * Sets two averages from a trend summary side by side in equal halves, with trend marks after the
 * recent one. Nothing is calculated here: both numbers and the direction come ready in the
 * summary, and Average only formats and places them.
 */
import { StyleSheet, View } from 'react-native';
import type { TrendSummary } from '@/analytics/api';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TrendMarks } from './TrendMarks';

/** The long-term average of a score beside the recent one, and which way it goes. */
export function AverageScores({ summary }: { summary: TrendSummary }) {
  const { longTermAverage, recentAverage, direction } = summary;
  return (
    <View style={styles.row}>
      <Average label="Long-Term Average" value={longTermAverage} />
      <Average label="Recent Average" value={recentAverage}>
        <TrendMarks direction={direction} />
      </Average>
    </View>
  );
}

/**
 * The children stand in the same row as the number, to its right; the long-term average passes
 * none.
 */
type AverageProps = { label: string; value: number; children?: React.ReactNode };

/**
 * Two decimals are kept even for whole numbers, so 3 reads "3.00" and the two columns stay
 * comparable. The value must be a number, since toFixed is called on it without a check.
 */
const Average = ({ label, value, children }: AverageProps) => (
  <View style={styles.average}>
    <Paragraph maxFontSizeMultiplier={1.5} style={styles.label}>
      {label}
    </Paragraph>
    <View style={styles.value}>
      <Paragraph style={styles.number}>{value.toFixed(2)}</Paragraph>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 3 * PADDING_INCREMENT, marginTop: PADDING_INCREMENT },
  average: { flex: 1 },
  label: { fontSize: 14 },
  value: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
  number: { fontSize: 20, fontWeight: 'bold' },
});
