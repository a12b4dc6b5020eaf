import type { StreakSummary } from './api';

/** For the usage events of the streaks card. */
export const getStreakDetails = (summary?: StreakSummary) => [
  { currentToLongestStreakRatio: summary?.currentToLongestStreakRatio },
  { hasLoggedSessionInCurrentWeek: summary?.hasLoggedSessionInCurrentWeek },
];
