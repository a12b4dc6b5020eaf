/*
 * Makes up trend answers from sine waves, without chance: the same count gives the same values,
 * and only the dates move with today. The short-term sample goes from the oldest record to the
 * newest and carries a smoothed average for each key along, from which it then builds the summary.
 * The long-term one has no such carry.
 */
import dayjs from 'dayjs';
import {
  type LongTermTrends,
  READINESS_KEYS,
  type ReadinessKey,
  type ShortTermTrends,
  type TrendEntry,
  type TrendSummary,
} from '@/analytics/api';

// What trends look like, for people without a score: slow waves, each key in its own time.

const byKey = <Value>(describe: (key: ReadinessKey, index: number) => Value) =>
  Object.fromEntries(READINESS_KEYS.map((key, index) => [key, describe(key, index)])) as Record<
    ReadinessKey,
    Value
  >;

/**
 * Stays between -1.5 and 1.5, so 3.4 plus a wave rounds to a score from 2 to 5.
 */
const wave = (place: number, index: number) =>
  Math.sin(place / (5 + index)) + Math.sin(place * 1.7 + index) / 2;

const dayBefore = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

export function getSampleShortTermTrends(count = 60): ShortTermTrends {
  const averages: Partial<Record<ReadinessKey, number>> = {};
  const records = Array.from({ length: count }, (_, place) => {
    const scores = byKey((_key, index) => Math.round(3.4 + wave(place, index)));
    // Drops the first key, so 'readiness' has to lead READINESS_KEYS. Its own wave is then
    // replaced by the mean of the others, before the averages below read it.
    const [, ...subscores] = READINESS_KEYS.map((key) => scores[key]);
    scores.readiness = subscores.reduce((sum, score) => sum + score, 0) / subscores.length;
    return {
      date: dayBefore(2 * (count - place)),
      savedWorkoutId: place,
      sessionReflection: null,
      intensity: { value: 7 },
      ...byKey((key): TrendEntry => {
        // The first record starts from its own score. Later an average of 3 and a score of 4 give
        // 3.4.
        const average = 0.6 * (averages[key] ?? scores[key]) + 0.4 * scores[key];
        averages[key] = average;
        return { value: scores[key], recentAverage: average, isTrendStart: place === 0 };
      }),
    };
  });
  // Has to follow the records, since building them fills `averages`.
  const summary = byKey(
    (key): TrendSummary => ({
      recentAverage: averages[key] ?? 0,
      longTermAverage: 3.4,
      longTermAverageStandardDeviation: 0.6,
      direction: 1,
      previousSessionDirection: 1,
    }),
  );
  return { startDate: dayBefore(2 * count), endDate: dayBefore(0), summary, records };
}

export function getSampleLongTermTrends(count = 30): LongTermTrends {
  const records = Array.from({ length: count }, (_, place) => ({
    date: dayBefore(count - place),
    savedWorkoutId: place,
    ...byKey((_key, index) => ({ value: wave(place / 2, index) / 1.5, isTrendStart: false })),
  }));
  return { startDate: dayBefore(count), endDate: dayBefore(0), records };
}
