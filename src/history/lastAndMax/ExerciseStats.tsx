import { useNavigation } from '@react-navigation/native';
import { weightUnit } from '@/common/units';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useExerciseStatsQuery } from '@/history/api';
import type { HistoryScreen } from '@/history/routes';
import { useWorkingMax } from '@/history/workingMax/useWorkingMax';
import { Stats } from './Stats';
import { useGoToExerciseHistory } from './useGoToHistory';

type ExerciseStatsProps = {
  /** The exercise's id in the library. */
  exerciseId: number;
  exerciseTitle: string;
  /** The day of the session: the last time is looked for before it. */
  date: string;
  /** The athlete whose figures a coach looks at. */
  athleteId?: number;
};

/** What was done of an exercise the last time, and the working max or the record. */
export function ExerciseStats({ exerciseId, exerciseTitle, date, athleteId }: ExerciseStatsProps) {
  const { id: ownId = 0, use_metric } = useCurrentUser();
  const userId = athleteId ?? ownId;
  const navigation = useNavigation();
  const goToHistory = useGoToExerciseHistory(exerciseId, athleteId);
  const { currentData: stats, error } = useExerciseStatsQuery({ userId, exerciseId, date });
  const max = useWorkingMax(userId, exerciseId, stats?.isLift === true);

  function addWorkingMax() {
    const screen: HistoryScreen = {
      screen: 'EditWorkingMax',
      params: { exerciseId, exerciseTitle, userId },
    };
    navigation.navigate('HistoryNavModal', screen);
  }

  const record = stats?.personalRecord;
  // A working max in another unit than the account's is shown with its unit, or it would be misread.
  const isUnitClear = !max.workingMax || max.isMetric === (use_metric ?? false);
  const shownMax = isUnitClear ? max.workingMax : `${max.workingMax} ${weightUnit(max.isMetric)}`;
  const isMaxKnown = !max.isLoading && !max.error;
  return (
    <Stats
      title={exerciseTitle}
      goToHistory={goToHistory}
      isLoading={!error && !max.error}
      lastPerformance={stats && (stats.lastPerformance ?? null)}
      best={
        stats?.isLift
          ? {
              name: 'WORKING MAX',
              value: isMaxKnown ? shownMax : undefined,
              add: isMaxKnown && max.workingMax === 0 ? addWorkingMax : undefined,
            }
          : { name: 'PR', value: record ? `${record.value} ${record.units}` : stats && null }
      }
    />
  );
}
