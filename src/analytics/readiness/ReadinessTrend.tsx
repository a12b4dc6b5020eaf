/*
 * Loads one person's short-term trends and draws the readiness card: averages, the way the
 * subscores go, an insight, and a plot with the chosen session below it. The dates and the user
 * are settled first, the hook turns them into an answer, and TrendsOrReason calls the drawing
 * function once there are trends. From there the points run oldest to newest through the whole
 * card, and the last one counts as the current state. The chosen session is the one piece of state
 * held here; the plot reports a new index, and the snapshot shows that point's record.
 */
import dayjs from 'dayjs';
import { startTransition, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ShortTermTrends } from '@/analytics/api';
import { getTrendLinesAccountingForIsTrendStart } from '@/common/charts/paths';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { H4 } from '@/common/kit/text/H4';
import { useCurrentDate } from '@/common/useCurrentDate';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { AverageScores } from './AverageScores';
import { InsightBubble } from './InsightBubble';
import { getReadinessInsight } from './insights';
import { ReadinessTrendSummary } from './ReadinessTrendSummary';
import { ScrollableScatterPlot } from './ScrollableScatterPlot';
import { SessionReadinessSnapshot } from './SessionReadinessSnapshot';
import { TrendsOrReason } from './TrendsOrReason';
import { getTrendPoints } from './trendPoints';
import { useShortTermTrends } from './useTrends';

type ReadinessTrendProps = {
  /** Two years before its end, unless given. */
  rangeStart?: string;
  /** Today, unless given. */
  rangeEnd?: string;
  /** The user, unless given. */
  athleteId?: number;
  /** The other trends. When this one fails they don't come either, and nobody needs to read so more than once. */
  children: React.ReactNode;
};

/** How ready the athlete has been lately, against the long run, and session by session. */
export function ReadinessTrend({ rangeStart, rangeEnd, athleteId, children }: ReadinessTrendProps) {
  const today = useCurrentDate();
  const endDate = rangeEnd ?? today;
  // Counted back from the end of the range, not from today, so a given end moves the whole window
  // with it.
  const startDate = rangeStart ?? dayjs(endDate).subtract(2, 'year').format('YYYY-MM-DD');
  const ownId = useUserId();
  const userId = athleteId ?? ownId;
  // The hook has to run on every render, so without a user it gets undefined in place of a query
  // instead of being skipped.
  const answer = useShortTermTrends(userId ? { startDate, endDate, userId } : undefined, hasReadiness);
  // The children are drawn while this trend is still loading, and also when an error comes
  // together with trends. They are left out just when there is an error and nothing to show.
  return (
    <>
      <View style={styles.card}>
        <View style={styles.title}>
          <H4>Short-Term Trend</H4>
          <H2>Readiness</H2>
        </View>
        <TrendsOrReason {...answer} height={790}>
          {(trends) => <Trend trends={trends} athleteId={athleteId} />}
        </TrendsOrReason>
      </View>
      {(answer.trends || !answer.error) && children}
    </>
  );
}

/**
 * Trend reads its newest point without a check, so an answer with no readiness points must not be
 * drawn as it is. Standing outside the component, this stays the same function from render to
 * render.
 */
const hasReadiness = (trends: ShortTermTrends) => getTrendPoints(trends, 'readiness').length > 0;

function Trend({ trends, athleteId }: { trends: ShortTermTrends; athleteId?: number }) {
  const points = getTrendPoints(trends, 'readiness');
  const { readiness } = trends.summary;
  const { longTermAverage, longTermAverageStandardDeviation: standardDeviation } = readiness;
  // With a single point this is 0, and the step back to the previous one is held at 0 too, so the
  // point's own recent average stands in for the previous trend. An empty list would give -1 and
  // fail on the read.
  const newest = points.length - 1;

  return (
    <>
      <AverageScores summary={readiness} />
      <ReadinessTrendSummary summary={trends.summary} />
      <InsightBubble
        {...getReadinessInsight({
          direction: readiness.direction,
          previousDirection: readiness.previousSessionDirection,
          currentScore: points[newest].value,
          previousTrend: points[Math.max(0, newest - 1)].recentAverage,
          standardDeviation,
          averageValue: longTermAverage,
          trendDataPointCount: getTrendLinesAccountingForIsTrendStart(points).at(-1)?.length ?? 0,
        })}
      />
      <Sessions
        // With a session more or less the plot begins anew, at the newest one.
        key={`${points.length} ${points[newest].record.savedWorkoutId}`}
        points={points}
        averageValue={longTermAverage}
        standardDeviation={standardDeviation}
        athleteId={athleteId}
      />
    </>
  );
}

/**
 * The selection is left out because Sessions keeps it itself; the rest goes on to the plot
 * unchanged.
 */
type SessionsProps = Omit<
  React.ComponentProps<typeof ScrollableScatterPlot>,
  'selectedIndex' | 'onSelection'
> & {
  athleteId?: number;
};

/** Session by session; below them the one that is chosen. */
function Sessions({ points, athleteId, ...average }: SessionsProps) {
  // The initial value counts at mounting only. That is why the parent's key changes with the
  // sessions: without it the old index would stay, and could point past the end of a shorter list.
  const [selectedIndex, setSelectedIndex] = useState(points.length - 1);

  function select(index: number) {
    // Redrawing the plot and the snapshot may be interrupted, so a new drag is not held up by it.
    startTransition(() => setSelectedIndex(index));
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-ScrollGraph-Date-Selected'].key, {
      dateSelected: points[index].date,
    });
  }

  return (
    <>
      <ScrollableScatterPlot
        points={points}
        {...average}
        selectedIndex={selectedIndex}
        onSelection={select}
      />
      <SessionReadinessSnapshot record={points[selectedIndex].record} athleteId={athleteId} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 12, backgroundColor: COLORS.WHITE },
  title: { marginHorizontal: 3 * PADDING_INCREMENT },
});
