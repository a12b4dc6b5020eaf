/*
 * Loads the last result of a circuit and works out its best score, then hands both to Stats for
 * display. The query's answer also goes into the record selector, which gives no record until
 * there is one.
 */
import { useAppSelector } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import { useCircuitStatsQuery } from '@/history/api';
import { selectCircuitRecord } from '@/history/records/circuitRecord';
import { Stats } from './Stats';
import { useGoToCircuitHistory } from './useGoToHistory';

type CircuitStatsProps = {
  /** The circuit in the library. */
  comboId: number;
  title: string;
  /** What its score measures. */
  leaderboardType: number;
  date: string;
  athleteId?: number;
};

/** How a circuit went the last time, and the best score. */
export function CircuitStats({ comboId, title, leaderboardType, date, athleteId }: CircuitStatsProps) {
  const ownId = useUserId() ?? 0;
  const userId = athleteId ?? ownId;
  const goToHistory = useGoToCircuitHistory(comboId, athleteId);
  const answer = useCircuitStatsQuery({ userId, circuitId: comboId, date, type: leaderboardType });
  // Undefined while another circuit, person or day is loading, so figures of the one before are
  // not shown.
  const stats = answer.currentData;
  const record = useAppSelector((state) =>
    selectCircuitRecord(state, { comboId, leaderboardType, athleteId }, stats),
  );
  // Undefined means not known yet, null that the answer holds none.
  return (
    <Stats
      title={title}
      goToHistory={goToHistory}
      isLoading={!answer.error}
      lastPerformance={stats && (stats.lastPerformance ?? null)}
      best={{ name: 'PR', value: record ? `${record.value}${record.units}` : stats && null }}
    />
  );
}
