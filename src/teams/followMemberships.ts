import type { AppDispatch, RootState } from '@/app/store';
import { addDays, getToday, getWeekDays } from '@/common/weeks';
import { getMobileUser } from '@/core/server/api';
import { outdate } from '@/core/server/serverData';
import { ACTIONS, selectStartsOnMonday } from '@/core/user/user';
import { getTeamCalendarForWeek } from '@/planning/loading';
import { countStartedBlocks } from '@/training/completion';
import { getWeek } from '@/training/loading';
import { find } from '@/training/lookup';

type Change = {
  /** The team or program that came, went or moved. */
  teamId: number;
  /** The first day on which something new may stand. */
  from?: string;
};

/**
 * For a team or program that has just been joined, left, or put on other days: all that goes by the user's memberships
 * is loaded again, the calendar's open week first.
 */
export const followMemberships =
  ({ teamId, from = getToday() }: Change) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    outdate('Memberships', 'Coached', 'Streams', 'Figures', 'BlockBoards');
    await Promise.all([dispatch(reloadRights), dispatch(reloadWeeksOf(teamId, from))]);
    const { isCoach, personalTeam } = getState().user;
    if (isCoach && personalTeam) await dispatch(getTeamCalendarForWeek(personalTeam.id, from));
  };

/** To which teams the user belongs, and whom they coach one to one. */
export const reloadRights = async (dispatch: AppDispatch) => {
  const { data } = await getMobileUser();
  if (!data) return;
  const { teams, programs, onetoone: oneToOne, orgIds } = data;
  dispatch({ type: ACTIONS.BULK_UPDATE_PROFILE, user: { teams, programs, oneToOne, orgIds } });
};

/**
 * Loads the weeks again that may still show sessions of a team that was left, or lack those of one that was joined: the open
 * week first.
 */
const reloadWeeksOf =
  (teamId: number, from: string) => async (dispatch: AppDispatch, getState: () => RootState) => {
    const state = getState();
    const { dateLookup, sessionLookup, blockLookup, exerciseLookup } = state.training;
    const isOnlyPlanned = (id: number) => {
      const session = find(sessionLookup, id);
      if (session?.teamId !== teamId || session.completed) return false;
      return countStartedBlocks(session, blockLookup, exerciseLookup) === 0;
    };
    const today = getToday();
    const outdated = Object.keys(dateLookup).filter(
      (day) => day >= from || dateLookup[day].some(isOnlyPlanned),
    );
    const days = [state.calendarDates.selectedDate, today, addDays(today, 7), from, ...outdated];
    const weeks = new Set(days.map((day) => getWeekDays(day, selectStartsOnMonday(state))[0]));
    for (const week of weeks) if (await dispatch(getWeek(week))) return;
  };
