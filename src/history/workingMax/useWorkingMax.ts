import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useWorkingMaxQuery } from '@/history/api';

/** What a person can lift once. Some exercises go by the one of another. */
export function useWorkingMax(userId: number, exerciseId: number, isWanted = true) {
  const { use_metric = false } = useCurrentUser();
  const { currentData, error, refetch } = useWorkingMaxQuery({ userId, exerciseId }, { skip: !isWanted });
  const reference = currentData?.referenceMaxExercise ?? undefined;
  return {
    /** The unit in which it came: without a signal it may not be that of the account any more. */
    isMetric: currentData?.isMetric ?? use_metric,
    isLoading: !currentData && !error,
    error: currentData ? undefined : error,
    retry: refetch,
    /** 0 without one. */
    workingMax: currentData?.value ?? 0,
    referenceMaxExerciseTitle: reference?.title,
    /** The exercise whose working max it is. */
    maxExerciseId: reference?.id ?? exerciseId,
  };
}
