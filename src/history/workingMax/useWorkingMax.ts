import { shallowEqual } from 'react-redux';
import { useAppSelector } from '@/core/hooks';
import { useWorkingMaxQuery } from '@/history/api';
import { waitingMaxes } from '@/training/workingMaxes';

/** What a person can lift once, also when the server has yet to hear of it. Some exercises go by the one of another. */
export function useWorkingMax(userId: number, exerciseId: number, isWanted = true) {
  const { currentData, error, refetch } = useWorkingMaxQuery({ userId, exerciseId }, { skip: !isWanted });
  const reference = currentData?.referenceMaxExercise ?? undefined;
  const maxExerciseId = reference?.id ?? exerciseId;
  const waiting = useAppSelector((state) => {
    const athleteId = userId === state.user.id ? undefined : userId;
    return waitingMaxes(state).findLast(
      (max) => max.exerciseId === maxExerciseId && max.athleteId === athleteId,
    );
  }, shallowEqual);
  const accountUnit = useAppSelector(({ user }) => user.use_metric === true);
  const known = waiting ?? currentData;
  return {
    /** The unit in which it came: without a signal it may not be that of the account any more. */
    isMetric: known?.isMetric ?? accountUnit,
    isLoading: !known && !error,
    error: known ? undefined : error,
    retry: refetch,
    /** 0 without one. */
    workingMax: known?.value ?? 0,
    referenceMaxExerciseTitle: reference?.title,
    /** The exercise whose working max it is. */
    maxExerciseId,
  };
}
