/*
 * Lays out one session's figures as a large volume line, a row of three plain counts and a row of
 * four counts under drawn shapes. Everything comes from a single call of useSessionSummaryStats,
 * keyed by the session's id, and is passed down as props, so nothing is stored or computed from
 * the training data here. A shape and the number below it are fed from the same figure, which
 * keeps the two in agreement.
 */
import { StyleSheet, View } from 'react-native';
import { FinishScreenStat } from '@/analytics/FinishScreenStat';
import { useSessionSummaryStats } from '@/analytics/useSessionSummaryStats';
import { Dumbbell } from '@/common/kit/art/Dumbbell';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { DurationShape } from './DurationShape';
import { IntensityShape } from './IntensityShape';
import { JuiceShape } from './JuiceShape';
import { PieShape } from './PieShape';

/** The figures of a session, the volume first. */
export function SessionStats({ sessionId }: { sessionId: number }) {
  // Some of these are already text: minutesString and intensity are '-' where the session has no
  // value, while readinessScore is 0 in that case.
  const {
    stats,
    startedBlockCount,
    totalBlockCount,
    minutesString,
    volumeString,
    isMetric,
    intensity,
    readinessScore,
  } = useSessionSummaryStats(sessionId);
  // A readiness of 0 means that there is no score, so `||` turns it into a dash, while JuiceShape
  // still gets the 0. The minutes are parsed back into a number for DurationShape: "45" gives 45,
  // and "-" gives NaN.
  return (
    <View style={styles.container}>
      <View style={styles.volume}>
        <Dumbbell size={50} />
        <Paragraph maxFontSizeMultiplier={1.2} style={styles.weight}>
          {volumeString}
          <Paragraph style={styles.unit}>{isMetric ? ' KG' : ' LB'}</Paragraph>
        </Paragraph>
      </View>
      <View style={styles.row}>
        <FinishScreenStat label="Exercises" numerator={stats.exercises} style={styles.column} />
        <FinishScreenStat label="Sets" numerator={stats.completedSets} style={styles.column} />
        <FinishScreenStat label="Reps" numerator={stats.reps} style={styles.column} />
      </View>
      <View style={styles.row}>
        <View style={styles.column}>
          <PieShape completed={startedBlockCount} total={totalBlockCount} />
          <FinishScreenStat
            label="Blocks"
            numerator={startedBlockCount}
            denominator={totalBlockCount}
            style={styles.column}
          />
        </View>
        <View style={styles.column}>
          <JuiceShape readiness={readinessScore} />
          <FinishScreenStat
            label="Readiness"
            numerator={readinessScore || '-'}
            denominator="5"
            style={styles.column}
          />
        </View>
        <View style={styles.column}>
          <DurationShape minutes={Number.parseInt(minutesString, 10)} />
          <FinishScreenStat label="Minutes" numerator={minutesString} style={styles.column} />
        </View>
        <View style={styles.column}>
          <IntensityShape intensity={intensity} />
          <FinishScreenStat label="Intensity" numerator={intensity} denominator="10" style={styles.column} />
        </View>
      </View>
    </View>
  );
}

/**
 * Columns with flex 1 share the width of their row equally, so three figures or four fill it
 * without a fixed width.
 */
const styles = StyleSheet.create({
  container: { gap: 3 * PADDING_INCREMENT },
  volume: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT },
  weight: { fontFamily: FontStyles.boldItalicFont, fontSize: 40, lineHeight: 52 },
  unit: { fontFamily: FontStyles.boldItalicFont, fontSize: 16 },
  row: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center' },
});
