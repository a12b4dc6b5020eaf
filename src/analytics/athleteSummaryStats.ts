import { ACTIONS } from '@/core/user/user';
import type { AthleteSummary } from './api';

/** The last summary that came, for the next start without a connection; empty before the first one. */
export type AthleteSummaryStats = Partial<AthleteSummary & { useMetric: boolean }>;

type Action = { type: typeof ACTIONS.LOAD_ATHLETE_SUMMARY_STATS; stats: AthleteSummaryStats };

const none: AthleteSummaryStats = {};

export function athleteSummaryStats(state = none, action: Action): AthleteSummaryStats {
  return action.type === ACTIONS.LOAD_ATHLETE_SUMMARY_STATS ? action.stats : state;
}
