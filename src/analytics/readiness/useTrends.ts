import { skipToken } from '@reduxjs/toolkit/query';
import {
  type LongTermTrends,
  type Period,
  READINESS_KEYS,
  type ReadinessKey,
  type ShortTermTrends,
  useLongTermTrendsQuery,
  useShortTermTrendsQuery,
} from '@/analytics/api';
import { getSampleLongTermTrends, getSampleShortTermTrends } from './sampleTrends';

type Asked = Period & { userId: number };

type Trends = { records: Record<ReadinessKey, { value?: number | null }>[] };

type Answer<Data> = { currentData?: Data; error?: object; refetch: () => void };

/** Before anybody's first score. */
const LONG_AGO = '2000-01-01';

const LAST_SHOWN = 30;

/** The latest records with scores, as many as it takes to have all that is shown; undefined without such scores. */
function getLastScored<Data extends Trends>(
  trends: Data,
  hasScores: (trends: Data) => boolean,
): Data | undefined {
  const scored = trends.records.filter((record) => READINESS_KEYS.some((key) => record[key].value != null));
  for (let count = LAST_SHOWN; ; count *= 2) {
    const latest = { ...trends, records: scored.slice(-count) };
    if (hasScores(latest)) return latest;
    if (count >= scored.length) return undefined;
  }
}

/** What there is to show of a period; dimmed, when that is not its own. */
function choose<Data extends Trends>(
  asked: Answer<Data>,
  earlier: Answer<Data>,
  hasScores: (trends: Data) => boolean,
  getSample: () => Data,
) {
  const trends = asked.currentData;
  if (!trends || hasScores(trends)) return { trends, error: asked.error, retry: asked.refetch };
  const { currentData, error, refetch } = earlier;
  const last = currentData && (getLastScored(currentData, hasScores) ?? getSample());
  return { trends: last, isDimmed: true, error, retry: refetch };
}

/** The trends of a period. Without scores in it they are the last ones before its end; a sample for who has none. */
export function useShortTermTrends(
  period: Asked | undefined,
  hasScores: (trends: ShortTermTrends) => boolean,
  sessionCount = 0,
) {
  const answer = useShortTermTrendsQuery(period ?? skipToken);
  const all = answer.currentData;
  const asked = { ...answer, currentData: all && { ...all, records: all.records.slice(-sessionCount) } };
  const isEmpty = asked.currentData !== undefined && !hasScores(asked.currentData);
  const earlier = useShortTermTrendsQuery(period && isEmpty ? { ...period, startDate: LONG_AGO } : skipToken);
  return choose(asked, earlier, hasScores, getSampleShortTermTrends);
}

/** The same over months. */
export function useLongTermTrends(period: Asked | undefined, hasScores: (trends: LongTermTrends) => boolean) {
  const asked = useLongTermTrendsQuery(period ?? skipToken);
  const isEmpty = asked.currentData !== undefined && !hasScores(asked.currentData);
  const earlier = useLongTermTrendsQuery(period && isEmpty ? { ...period, startDate: LONG_AGO } : skipToken);
  return choose(asked, earlier, hasScores, getSampleLongTermTrends);
}
