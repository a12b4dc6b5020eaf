/*
 * Combines the readiness score of a session's own survey, read from the store, with a trend of
 * daily values fetched for the month up to its day. A change of session, day, athlete or score
 * fetches the trend again. Records that were loaded stay until a good reply replaces them.
 */
import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { getMonitoringShortTermTrends, type ShortTermTrends } from '@/analytics/api';
import { isGood } from '@/core/client';
import { useAppSelector } from '@/core/hooks';
import { console } from '@/core/logger';
import { CONTEXT_TYPES } from '@/training/coachContext';
import { useSession } from '@/training/useSession';

type ReadinessPoint = { date: string; value: number };

/** How ready the athlete was over the month that ends with a session, and for that session. */
export function useSessionReadiness(sessionId: number) {
  const dateString = useSession(sessionId)?.dateString;
  const readiness = useAppSelector(({ training }) => training.surveyLookup[sessionId]?.averageReadinessScore);
  // Whoever looks at an athlete gets that athlete's trend; in any other context it is the user's
  // own.
  const userId = useAppSelector(({ coachContext: { context }, user }) =>
    context.type === CONTEXT_TYPES.ATHLETE ? context.id : user.id,
  );
  const [monitoringData, setMonitoringData] = useState<ShortTermTrends>();
  const [hasAnswered, setHasAnswered] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer to the survey changes the trend
  useEffect(() => {
    if (!dateString || !userId) return;
    // Belongs to this run of the effect alone: the cleanup clears it, so a late reply cannot
    // overwrite that of a newer run.
    let isCurrent = true;
    async function fetchMonitoringData(day: string, athlete: number) {
      // For 2024-03-15 the range starts at 2024-02-15; for 2024-03-31 at 2024-02-29, as dayjs
      // keeps to the last day of a shorter month.
      const monthBefore = dayjs(day).subtract(1, 'month').format('YYYY-MM-DD');
      const reply = await getMonitoringShortTermTrends(monthBefore, day, athlete).catch(console.warn);
      if (!isCurrent) return;
      if (reply && isGood(reply)) setMonitoringData(reply);
      // Set after a failed call too, so that nobody waits for a trend that will not come.
      setHasAnswered(true);
    }
    fetchMonitoringData(dateString, userId);
    return () => {
      isCurrent = false;
    };
  }, [userId, dateString, readiness, sessionId]);

  // A record whose value is null or 0 gives no point, and before the first good reply the list is
  // empty.
  const readinessGraphData = (monitoringData?.records ?? []).flatMap(
    ({ date, readiness: { value } }): ReadinessPoint[] => (value ? [{ date, value }] : []),
  );
  return { readiness, monitoringData, readinessGraphData, hasAnswered };
}
