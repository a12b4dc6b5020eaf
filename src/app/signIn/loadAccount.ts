import type { AppDispatch, RootState } from '@/app/store';
import { console } from '@/core/logger';
import { getTeamCalendarForWeek } from '@/planning/loading';

/** Loads what the first screens need beside the training: of a coach what the own calendar plans. */
export const loadAccount = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { isCoach, personalTeam } = getState().user;
  if (!isCoach || !personalTeam) return;
  try {
    await dispatch(getTeamCalendarForWeek(personalTeam.id));
  } catch (error) {
    console.warn('The own plans did not load', error);
  }
};
