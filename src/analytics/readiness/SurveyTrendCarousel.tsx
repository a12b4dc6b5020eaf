/*
 * Loads the short-term trends for a chosen period and shows a card for each survey question.
 * Choosing a period changes the query, and one answer serves all the cards, so turning them asks
 * for nothing new.
 */
import { useState } from 'react';
import type { ShortTermTrends } from '@/analytics/api';
import { useCurrentDate } from '@/common/useCurrentDate';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { getSubscorePeriods } from './periods';
import { SUBSCORES } from './SubscoreColumns';
import { SurveyTrendCard } from './SurveyTrendCard';
import { TrendCarousel } from './TrendCarousel';
import { TrendsOrReason } from './TrendsOrReason';
import { getTrendPoints } from './trendPoints';
import { useShortTermTrends } from './useTrends';

type CarouselProps = {
  /** Today, unless given. */
  rangeEnd?: string;
  /** The user, unless given. */
  athleteId?: number;
};

/** The answers to each question of the survey before training, and where they are going. */
export function SurveyTrendCarousel({ rangeEnd, athleteId }: CarouselProps) {
  const today = useCurrentDate();
  const ownId = useUserId();
  const userId = athleteId ?? ownId;
  // Kept here and not in TrendCarousel, since the period decides what is requested.
  const [periodIndex, setPeriodIndex] = useState(0);
  // Worked out anew from the end date on each render, while the index stays, so the same choice
  // moves along with the day.
  const periods = getSubscorePeriods(rangeEnd ?? today);
  const { startDate, endDate, sessionsConstraint } = periods[periodIndex];
  const answer = useShortTermTrends(
    userId ? { startDate, endDate, userId } : undefined,
    hasAllSubscores,
    sessionsConstraint,
  );

  function choosePeriod(index: number) {
    setPeriodIndex(index);
    EventTrackingService.track(SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Subscore-Range-Changed'].key, {
      range: periods[index].label,
    });
  }

  // TrendsOrReason sits inside the carousel, so the heading and the period picker stay in reach
  // while trends load or after they fail.
  return (
    <TrendCarousel
      heading="Short-Term Trend"
      items={SUBSCORES}
      periods={periods}
      periodIndex={periodIndex}
      onPeriodChange={choosePeriod}
      swipeEvent={SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Subscore-Carousel-Swiped'].key}
    >
      {(drawCards) => (
        <TrendsOrReason {...answer} height={555}>
          {(shown) => drawCards((key) => <SurveyTrendCard trends={shown} subscore={key} />)}
        </TrendsOrReason>
      )}
    </TrendCarousel>
  );
}

/**
 * One subscore without points is enough to fail, because each card reads its newest point
 * unchecked.
 */
const hasAllSubscores = (trends: ShortTermTrends) =>
  SUBSCORES.every(({ key }) => getTrendPoints(trends, key).length > 0);
