import type { AppDispatch, RootState } from '@/app/store';
import { isGood } from '@/core/client';
import { getLeaderboardForSession } from './api';
import { ACTIONS } from './leaderboard';

/** Which boards the open session and the filters ask for. `sessionId` is that of the program workout. */
export function getFilterArgumentsFromState({ ui, leaderboard }: RootState) {
  const session = ui.trainingView.currentSession;
  const { globalFilter, genderFilter, leaderboardPage, rxFilter } = leaderboard.leaderboardFilters;
  return {
    sessionId: session?.programWorkoutId ?? null,
    teamId: globalFilter ? null : (session?.teamId ?? null),
    gender: genderFilter,
    page: leaderboardPage,
    rx: rxFilter,
  };
}

type FilterArguments = ReturnType<typeof getFilterArgumentsFromState>;

export const getLeaderboardData =
  ({ sessionId, teamId, gender, page }: FilterArguments) =>
  async (dispatch: AppDispatch) => {
    if (!sessionId) return;
    const reply = await getLeaderboardForSession(sessionId, teamId, gender, page);
    if (isGood(reply)) dispatch({ type: ACTIONS.LEADERBOARD_DATA_UPDATED, ...reply });
  };

/** Loads the boards of the open session again, with the filters as they are then. */
export const refreshLeaderboard = () => (dispatch: AppDispatch, getState: () => RootState) =>
  dispatch(getLeaderboardData(getFilterArgumentsFromState(getState())));
