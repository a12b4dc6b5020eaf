import { authenticatedFetch } from '@/core/client';

/** How ready an athlete was from session to session, the oldest first. */
export type ShortTermTrends = {
  startDate: string;
  endDate: string;
  records: { date: string; readiness: { value: number | null } }[];
};

export const getMonitoringShortTermTrends = (startDate: string, endDate: string, userId: number) =>
  authenticatedFetch<ShortTermTrends>(
    `v5/monitoring/trends/shortTerm?startDate=${startDate}&endDate=${endDate}&userId=${userId}`,
  );
