/*
 * Narrows short-term records to the points of one key, in their given order, for whoever needs
 * plain values.
 */
import type { ReadinessKey, ShortTermTrends, TrendRecord } from '@/analytics/api';

/** A session in which the question was answered. */
export type TrendPoint = {
  date: string;
  value: number;
  recentAverage: number;
  isTrendStart: boolean;
  record: TrendRecord;
};

export const getTrendPoints = ({ records }: Pick<ShortTermTrends, 'records'>, key: ReadinessKey) =>
  records.flatMap((record): TrendPoint[] => {
    const { value, recentAverage, isTrendStart } = record[key];
    // A value of 0 is left out like a missing one.
    return value
      ? [{ date: record.date, value, recentAverage: recentAverage ?? value, isTrendStart, record }]
      : [];
  });
