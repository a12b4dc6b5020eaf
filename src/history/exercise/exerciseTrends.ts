import type { HistoryInstanceRecord } from '@/history/api';
import type { RepMaxPoint } from '@/history/graphs/trend';

/**
 * The points of an exercise's graphs, the oldest first, from a history that has the newest first. A day with several
 * sessions has one point: the best.
 */
export function exerciseTrends(history: HistoryInstanceRecord[]) {
  const estimated: RepMaxPoint[] = [];
  const byReps = new Map<number, RepMaxPoint[]>();
  for (const { dateCompleted: day, bestEstimated1RM, repMaxes } of [...history].reverse()) {
    if (bestEstimated1RM) add(estimated, { day, value: bestEstimated1RM });
    for (const { reps, weight } of repMaxes) {
      const points = byReps.get(reps) ?? [];
      add(points, { day, value: weight });
      byReps.set(reps, points);
    }
  }
  return { estimated, byReps };
}

function add(points: RepMaxPoint[], point: RepMaxPoint) {
  const last = points.at(-1);
  if (last?.day !== point.day) points.push(point);
  else if (point.value > last.value) points[points.length - 1] = point;
}
