import { ACTIONS } from '@/core/user';

export type AthleteSummaryStats = Record<string, unknown>;

type Action = { type: typeof ACTIONS.LOAD_ATHLETE_SUMMARY_STATS; stats: AthleteSummaryStats };

const none: AthleteSummaryStats = {};

export function athleteSummaryStats(state = none, action: Action): AthleteSummaryStats {
  switch (action.type) {
    case ACTIONS.LOAD_ATHLETE_SUMMARY_STATS:
      return { ...action.stats };
    default:
      return state;
  }
}
