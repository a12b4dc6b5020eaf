import type { AppDispatch, RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { selectOpenSession } from '@/logging/openSession';
import { getLeaderboardForSession } from './api';
import { ACTIONS } from './leaderboard';

/** Which boards the open session and the filters ask for. `sessionId` is that of the program workout. */
export function getFilterArgumentsFromState(state: RootState) {
  const session = selectOpenSession(state);
  const { globalFilter, genderFilter, leaderboardPage, rxFilter } = state.leaderboard.leaderboardFilters;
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
  (wanted: FilterArguments) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const { sessionId, teamId, gender, page } = wanted;
    if (!sessionId) return;
    const { data } = await getLeaderboardForSession(sessionId, teamId, gender, page);
    // Another session may be open by now, or another filter chosen.
    const isStillWanted = isDeepEqual(wanted, getFilterArgumentsFromState(getState()));
    if (data && isStillWanted) dispatch({ type: ACTIONS.LEADERBOARD_DATA_UPDATED, ...data });
  };

/** Loads the boards of the open session again, with the filters as they are then. */
export const refreshLeaderboard = () => (dispatch: AppDispatch, getState: () => RootState) =>
  dispatch(getLeaderboardData(getFilterArgumentsFromState(getState())));
