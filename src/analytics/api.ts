import { serverData } from '@/core/serverData';

/** How ready an athlete was from session to session, the oldest first. */
export type ShortTermTrends = {
  startDate: string;
  endDate: string;
  records: { date: string; readiness: { value: number | null } }[];
};

type Period = { startDate: string; endDate: string; userId: number };

export const { useShortTermTrendsQuery } = serverData.injectEndpoints({
  endpoints: ({ query }) => ({
    shortTermTrends: query<ShortTermTrends, Period>({
      query: ({ startDate, endDate, userId }) => ({
        path: `v5/monitoring/trends/shortTerm?startDate=${startDate}&endDate=${endDate}&userId=${userId}`,
      }),
      providesTags: ['Figures'],
    }),
  }),
});
