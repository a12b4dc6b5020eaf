/*
 * Shows one balance card for readiness and one for each subscore, over a period that the user can
 * choose. The chosen period index selects a date range, the range and the athlete form the query,
 * and the records that come back feed all the cards. TrendsOrReason stands between the query and
 * the cards and hands over the records, from which each card picks its own score by key.
 */
import { useState } from 'react';
import type { LongTermTrends, ReadinessKey } from '@/analytics/api';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { useCurrentDate } from '@/common/useCurrentDate';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useUserId } from '@/core/user/useUserId';
import { BalanceGraph } from './BalanceGraph';
import { InsightBubble } from './InsightBubble';
import { getBalanceInsight } from './insights';
import { getBalancePeriods } from './periods';
import { SUBSCORES } from './SubscoreColumns';
import { TrendCarousel } from './TrendCarousel';
import { TrendsOrReason } from './TrendsOrReason';
import { useLongTermTrends } from './useTrends';

/**
 * The order here is the order of the cards. Each key is also used to read a score out of every
 * record, so it has to be a field of the record.
 */
const ITEMS: { title: string; key: ReadinessKey }[] = [
  { title: 'Readiness', key: 'readiness' },
  ...SUBSCORES,
];

const ABOUT_BALANCE = [
  'Balance zooms out and looks at longer-standing patterns, and is based on an average of your last 10 scores. If balance shows a change from your norm, it means that pattern is more than just a short-term trend. ',
  'If the bar reaches into the green, this indicates a pattern of scores above your average.',
  'If the bar reaches into the red, this indicates a pattern of scores below your average.',
  'Bars in the white zone mean that, on average, your scores have been in your normal range.',
].join('\n\n');

type BalanceCarouselProps = {
  /** Today, unless given. */
  rangeEnd?: string;
  /** The user, unless given. */
  athleteId?: number;
};

/** How each score has stood against the athlete's own norm over months. */
export function BalanceCarousel({ rangeEnd, athleteId }: BalanceCarouselProps) {
  const today = useCurrentDate();
  const ownId = useUserId();
  // A given athlete takes precedence over the user who is signed in.
  const userId = athleteId ?? ownId;
  const [periodIndex, setPeriodIndex] = useState(0);
  // The periods are worked out again on each render, so they follow a new end date while the
  // chosen index stays.
  const periods = getBalancePeriods(rangeEnd ?? today);
  const { startDate, endDate, shouldShowInsight } = periods[periodIndex];
  // Without a user id the query is undefined instead of a request for nobody. The last argument is
  // the test for whether an answer holds enough scores.
  const answer = useLongTermTrends(userId ? { startDate, endDate, userId } : undefined, hasAllScores);

  // The label is read with the new index, because periodIndex still holds the old one until the
  // next render.
  function choosePeriod(index: number) {
    setPeriodIndex(index);
    EventTrackingService.track(
      SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Balance-Subscore-Range-Changed'].key,
      { range: periods[index].label },
    );
  }

  return (
    <TrendCarousel
      heading="Balance"
      info={<InfoButton title="Balance" body={ABOUT_BALANCE} segmentEventKey="Mobile-Info-Button-Opened" />}
      items={ITEMS}
      periods={periods}
      periodIndex={periodIndex}
      onPeriodChange={choosePeriod}
      swipeEvent={SEGMENT_EVENTS['Altivo-Readiness-Monitoring-Balance-Subscore-Carousel-Swiped'].key}
    >
      {(drawCards) => (
        <TrendsOrReason {...answer} height={410}>
          {({ records }) =>
            drawCards((key) => (
              <>
                {shouldShowInsight && (
                  <InsightBubble
                    {...getBalanceInsight(
                      key,
                      records.map((record) => record[key].value),
                    )}
                  />
                )}
                <BalanceGraph
                  name={`${key} balance`}
                  days={records.map((record) => ({ date: record.date, value: record[key].value }))}
                />
              </>
            ))
          }
        </TrendsOrReason>
      )}
    </TrendCarousel>
  );
}

/**
 * Every item needs at least one value, but not all on the same day: readiness on Monday and a
 * subscore on Tuesday both count. One item without any value fails the whole answer, as does an
 * empty list of records.
 */
const hasAllScores = ({ records }: LongTermTrends) =>
  ITEMS.every(({ key }) => records.some((record) => record[key].value !== undefined));
