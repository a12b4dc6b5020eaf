/*
 * Draws the card of one subscore from trends that are already loaded. The points feed the insight,
 * the graph and the histogram, while the averages and the direction come from the summary under
 * the same key.
 */
import type { ShortTermTrends } from '@/analytics/api';
import { getTrendLinesAccountingForIsTrendStart } from '@/common/charts/paths';
import { AverageScores } from './AverageScores';
import { Histogram } from './Histogram';
import { InsightBubble } from './InsightBubble';
import { getSubscoreInsight, type SubscoreKey } from './insights';
import { ReadinessSubscoreGraph } from './ReadinessSubscoreGraph';
import { getTrendPoints } from './trendPoints';

/**
 * The trends need at least one point for this subscore; the carousel tests for that with
 * hasAllSubscores.
 */
type SurveyTrendCardProps = { trends: ShortTermTrends; subscore: SubscoreKey };

export function SurveyTrendCard({ trends, subscore }: SurveyTrendCardProps) {
  const points = getTrendPoints(trends, subscore);
  const summary = trends.summary[subscore];
  // If there is one point only, it is both the newest and the previous one.
  const newest = points.length - 1;
  return (
    <>
      <AverageScores summary={summary} />
      <InsightBubble
        {...getSubscoreInsight(subscore, {
          direction: summary.direction,
          previousDirection: summary.previousSessionDirection,
          currentScore: points[newest].value,
          previousTrend: points[Math.max(0, newest - 1)].recentAverage,
          averageValue: summary.longTermAverage,
          trendDataPointCount: getTrendLinesAccountingForIsTrendStart(points).at(-1)?.length ?? 0,
        })}
      />
      <ReadinessSubscoreGraph name={subscore} points={points} summary={summary} />
      <Histogram values={points.map(({ value }) => value)} />
    </>
  );
}
