/*
 * Shows the summary figures of a session in a row: blocks done out of the total, minutes,
 * intensity out of 10, and volume. The figures come ready from the hook by session id, and this
 * code adds the labels, including the unit of the volume.
 */
import { StyleSheet, View } from 'react-native';
import { FinishScreenStat } from '@/analytics/FinishScreenStat';
import { useSessionSummaryStats } from '@/analytics/useSessionSummaryStats';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';

export function CalendarSessionStats({ sessionId }: { sessionId: number }) {
  const { completedBlockCount, totalBlockCount, minutesString, intensity, isMetric, volumeString } =
    useSessionSummaryStats(sessionId);
  return (
    <View style={styles.row}>
      <FinishScreenStat
        label="Blocks"
        numerator={completedBlockCount}
        denominator={totalBlockCount}
        style={styles.cell}
      />
      <FinishScreenStat label="Minutes" numerator={minutesString} style={styles.cell} />
      <FinishScreenStat label="Intensity" numerator={intensity} denominator="10" style={styles.cell} />
      <FinishScreenStat
        label={isMetric ? 'KG' : 'LB'}
        numerator={volumeString}
        style={[styles.cell, styles.volume]}
      />
    </View>
  );
}

/**
 * The grow factors share out the spare width. With four cells on one line and 90 to spare, three
 * get 20 and the volume gets 30.
 */
const styles = StyleSheet.create({
  // Enlarged figures take a second row.
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING_INCREMENT },
  cell: { flexGrow: 1 },
  volume: { flexGrow: 1.5 },
});
