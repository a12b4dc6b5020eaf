/*
 * Fetches a month of readiness scores that ends on the day of a session and draws them as a curve,
 * with the session's own score below. The hook at the end gathers everything from the session, the
 * survey answers in the store and the trends query; the component only chooses what to draw. With
 * fewer than two usable points, a faint sample curve stands in and says why.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useShortTermTrendsQuery } from '@/analytics/api';
import { FinishScreenStat } from '@/analytics/FinishScreenStat';
import { formatDay } from '@/common/dates';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { selectViewedAthleteId } from '@/training/coachContext';
import { useSession } from '@/training/useSession';
import { SparklineChart } from './SparklineChart';

/**
 * The real curve, the sample and the score line all share this, so they read on one scale.
 */
const HIGHEST_SCORE = 5;

export function ReadinessTrend({ sessionId }: { sessionId: number }) {
  const { readiness, monitoringData, readinessGraphData, hasAnswered } = useSessionReadiness(sessionId);
  // The labels are taken from the first and last points that have a value, not from the ends of
  // the requested month.
  const [first, last] = [readinessGraphData.at(0), readinessGraphData.at(-1)];
  return (
    <>
      {/* Keeps its place while the first answer is on its way. */}
      <View aria-hidden={!hasAnswered} style={!hasAnswered && { opacity: 0 }}>
        {readinessGraphData.length > 1 ? (
          <SparklineChart
            name="Readiness"
            data={readinessGraphData.map(({ value }) => value)}
            leftLabel={formatDay(first?.date, 'shortest')}
            rightLabel={formatDay(last?.date, 'shortest')}
            scale={HIGHEST_SCORE}
          />
        ) : (
          <SparklinePreview
            leftLabel={formatDay(monitoringData?.startDate, 'shortest')}
            rightLabel={formatDay(monitoringData?.endDate, 'shortest')}
            reason={monitoringData ? 'Keep Logging to See Trends' : 'Trends Did Not Load'}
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

type SparklinePreviewProps = {
  leftLabel: string;
  rightLabel: string;
  reason: string;
};

/** What a curve will look like once there is enough to draw one. */
function SparklinePreview({ reason, ...chart }: SparklinePreviewProps) {
  // Only the chart is hidden from screen readers; the reason lies outside the faint view, so it is
  // still read out and keeps its full opacity.
  return (
    <View>
      <View aria-hidden style={styles.faint}>
        <SparklineChart {...chart} name="A sample" data={FAKE_VALUES} scale={HIGHEST_SCORE} headroom={0} />
      </View>
      <Paragraph style={styles.label}>{reason}</Paragraph>
    </View>
  );
}

/**
 * These must stay between 0 and HIGHEST_SCORE, because the sample is drawn with no headroom.
 */
const FAKE_VALUES = [4, 2.3, 1, 4.6, 2.5, 3.4, 0.4];

type ReadinessPoint = { date: string; value: number };

/** How ready the athlete was over the month that ends with a session, and for that session. */
function useSessionReadiness(sessionId: number) {
  // Undefined until the session is in the store, in which case the query below is skipped.
  const dateString = useSession(sessionId)?.dateString;
  const readiness = useAppSelector(({ training }) => training.surveyLookup[sessionId]?.averageReadinessScore);
  // When a coach looks at an athlete, the athlete's id comes first; otherwise it is the user's
  // own.
  const userId = useAppSelector((state) => selectViewedAthleteId(state) ?? state.user.id);
  const monthBefore = dayjs(dateString).subtract(1, 'month').format('YYYY-MM-DD');
  // currentData, unlike data, is empty while a new session's answer loads, so the curve of another
  // session or athlete is not shown in its place. A skipped query is not loading, so hasAnswered
  // is then true.
  const { currentData: monitoringData, isLoading } = useShortTermTrendsQuery(
    dateString && userId ? { startDate: monthBefore, endDate: dateString, userId } : skipToken,
  );

  // Days without a score, or with a score of 0, are dropped instead of drawn as a fall to the
  // bottom. Scores of 4, null and 3 leave two points, which is just enough for a curve.
  const readinessGraphData = (monitoringData?.records ?? []).flatMap(
    ({ date, readiness: { value } }): ReadinessPoint[] => (value ? [{ date, value }] : []),
  );
  return { readiness, monitoringData, readinessGraphData, hasAnswered: !isLoading };
}

const styles = StyleSheet.create({
  faint: { opacity: 0.2 },
  label: { position: 'absolute', left: 10, top: 15, fontSize: 14, fontWeight: 'bold' },
});
