/*
 * Shows the readiness of an athlete around one session: a curve over time, and below it the score
 * of the session itself. The data comes from useSessionReadiness; this component only picks
 * between the real curve and the sample, and words the reason for the sample.
 */
import dayjs from 'dayjs';
import { View } from 'react-native';
import { FinishScreenStat } from '@/analytics/FinishScreenStat';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { ObfuscatedSparklineChartFakeDate } from './ObfuscatedSparklineChartFakeDate';
import { SparklineChart } from './SparklineChart';
import { useSessionReadiness } from './useSessionReadiness';

/**
 * Serves both as the scale of the curve and as the denominator of the score, so the two stay in
 * step.
 */
const HIGHEST_SCORE = 5;

/**
 * dayjs reads undefined as the present moment, so a missing date gives today's day instead of an
 * error.
 */
const formatDay = (date?: string) => dayjs(date).format('MMM D');

export function ReadinessGraphs({ sessionId }: { sessionId: number }) {
  const { readiness, monitoringData, readinessGraphData, hasAnswered } = useSessionReadiness(sessionId);
  // Both are undefined for an empty list, hence the optional chaining where the dates are read.
  const [first, last] = [readinessGraphData.at(0), readinessGraphData.at(-1)];
  return (
    <>
      {/* Keeps its place while the first answer is on its way. */}
      <View aria-hidden={!hasAnswered} style={!hasAnswered && { opacity: 0 }}>
        {readinessGraphData.length > 1 ? (
          <SparklineChart
            data={readinessGraphData.map(({ value }) => value)}
            leftLabel={formatDay(first?.date)}
            rightLabel={formatDay(last?.date)}
            scale={HIGHEST_SCORE}
          />
        ) : (
          <ObfuscatedSparklineChartFakeDate
            leftLabel={formatDay(monitoringData?.startDate)}
            rightLabel={formatDay(monitoringData?.endDate)}
            obfuscationLabel={monitoringData ? 'Keep Logging to See Trends' : 'Trends Did Not Load'}
          />
        )}
      </View>
      <FinishScreenStat
        label="Readiness"
        numerator={readiness || '-'}
        denominator={HIGHEST_SCORE}
        style={{ marginTop: PADDING_INCREMENT }}
      />
    </>
  );
}
