import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { MEMBERSHIP_KINDS } from '@/core/user/user';
import { useMembershipsQuery } from '@/teams/api';

/** The teams and programs of the signed-in user, also without a signal. Calendars for one athlete are neither. */
export function useMemberships() {
  const dispatch = useAppDispatch();
  const { data: memberships = [], isFetching, error, refetch } = useMembershipsQuery();
  return {
    teams: memberships.filter(({ type }) => type === MEMBERSHIP_KINDS.TEAM),
    programs: memberships.filter(({ type }) => type === MEMBERSHIP_KINDS.PROGRAM),
    isLoading: isFetching,
    error,
    refresh: async () => {
      const { error: failure } = await refetch();
      if (failure) dispatch(reportFailure('Memberships Not Refreshed', failure as Failure));
    },
  };
}
