import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import { useCircuitStatsQuery } from '@/history/api';
import { selectCircuitPersonalRecord, setCircuitPersonalRecord } from '@/history/stats';
import { useAnswer } from '@/history/useAnswer';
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
  const dispatch = useAppDispatch();
  const ownId = useUserId() ?? 0;
  const userId = athleteId ?? ownId;
  const goToHistory = useGoToCircuitHistory(comboId, athleteId);
  const answer = useCircuitStatsQuery({ userId, circuitId: comboId, date, type: leaderboardType });
  const circuit = { userId, circuitId: comboId, circuitType: leaderboardType };
  // What was logged since may be better than what the server knows.
  useAnswer(answer, ({ personalRecord }) => dispatch(setCircuitPersonalRecord(circuit, personalRecord)));
  const logged = useAppSelector((state) => selectCircuitPersonalRecord(state, circuit));

  const stats = answer.currentData;
  const record = logged ?? stats?.personalRecord;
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
