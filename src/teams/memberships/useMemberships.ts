import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { useMembershipsQuery } from '@/teams/api';

/** The kinds of memberships that people see as such. A coach's calendar for one athlete is none of them. */
export const KINDS = { TEAM: 0, PROGRAM: 2 } as const;

/** The teams and programs of the signed-in user, also without a signal. */
export function useMemberships() {
  const dispatch = useAppDispatch();
  const { data: memberships = [], isFetching, error, refetch } = useMembershipsQuery();
  return {
    teams: memberships.filter(({ type }) => type === KINDS.TEAM),
    programs: memberships.filter(({ type }) => type === KINDS.PROGRAM),
    isLoading: isFetching,
    error,
    refresh: async () => {
      const { error: failure } = await refetch();
      if (failure) dispatch(reportFailure('Memberships Not Refreshed', failure as Failure));
    },
  };
}
