export const ACTIONS = { BOARD_FILTER_CHOSEN: 'board-filter-chosen' } as const;

/** Whose scores the boards of a session's blocks show; kept for the next session. */
type LeaderboardState = {
  /** Everybody who did the session, not the own team alone. */
  isGlobal: boolean;
  /** Of `GENDER_ENUM`. */
  gender: number;
};

type Action = { type: typeof ACTIONS.BOARD_FILTER_CHOSEN } & Partial<LeaderboardState>;

const everybody: LeaderboardState = { isGlobal: true, gender: 0 };

export function leaderboard(state = everybody, action: Action): LeaderboardState {
  if (action.type !== ACTIONS.BOARD_FILTER_CHOSEN) return state;
  const { type, ...chosen } = action;
  return { ...state, ...chosen };
}

export const chooseBoardFilter = (chosen: Partial<LeaderboardState>) => ({
  type: ACTIONS.BOARD_FILTER_CHOSEN,
  ...chosen,
});
