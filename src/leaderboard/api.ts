import { ask } from '@/core/ask';
import type { LeaderboardState } from './leaderboard';

export type LeaderboardReply = Pick<LeaderboardState, 'leaderboardData' | 'userResults' | 'metaData'>;

/** The boards of all blocks of a program workout; with a team, among its athletes alone. */
export const getLeaderboardForSession = (
  programWorkoutId: number,
  teamId: number | null,
  gender: number,
  page: number,
) => {
  const board = teamId ? `${teamId}/${programWorkoutId}` : programWorkoutId;
  return ask<LeaderboardReply>(
    `3.0/athlete/leaderboard/${board}?page=${page}&pageSize=9999&gender=${gender}`,
  );
};
