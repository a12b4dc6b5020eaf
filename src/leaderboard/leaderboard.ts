export const ACTIONS = { LEADERBOARD_DATA_UPDATED: 'leaderboard-data-updated' } as const;

export type LeaderboardState = {
  leaderboardFilters: {
    globalFilter: boolean;
    genderFilter: number;
    leaderboardPage: number;
    rxFilter: number;
  };
  /** Results by workout set. */
  leaderboardData: Record<number, unknown[]>;
  /** The user's own result by workout set. */
  userResults: Record<number, unknown>;
  metaData: object;
};

type Action = { type: typeof ACTIONS.LEADERBOARD_DATA_UPDATED } & Omit<
  LeaderboardState,
  'leaderboardFilters'
>;

const initial: LeaderboardState = {
  leaderboardFilters: { globalFilter: true, genderFilter: 0, leaderboardPage: 1, rxFilter: 0 },
  leaderboardData: {},
  userResults: {},
  metaData: {},
};

export function leaderboard(state = initial, action: Action): LeaderboardState {
  if (action.type !== ACTIONS.LEADERBOARD_DATA_UPDATED) return state;
  const { type, ...loaded } = action;
  return { ...state, ...loaded };
}
