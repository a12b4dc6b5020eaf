import type { AppDispatch, RootState } from '@/app/store';
import { console } from '@/core/logger';
import { getTeamCalendarForWeek } from '@/planning/loading';
import { askForMemberships } from '@/teams/api';
import { askForCoached } from '@/teams/coached';

/** Loads what the first screens need beside the training: the user's teams, and of a coach what they plan and for whom. */
export const loadAccount = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { isCoach, personalTeam } = getState().user;
  askForMemberships();
  if (!isCoach || !personalTeam) return;
  askForCoached();
  try {
    await dispatch(getTeamCalendarForWeek(personalTeam.id));
  } catch (error) {
    console.warn('The own plans did not load', error);
  }
};
