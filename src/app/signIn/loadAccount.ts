import type { AppDispatch, RootState } from '@/app/store';
import { console } from '@/core/logger';
import { getTeamCalendarForWeek } from '@/programming/loading';
import { loadAthletes, loadInvites, loadTeams, setLoadingContextData } from '@/training/coachContext';

const loadOwnCoachCalendar = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { personalTeam } = getState().user;
  if (personalTeam) await dispatch(getTeamCalendarForWeek(personalTeam.id));
};

type Load = () => (dispatch: AppDispatch, getState: () => RootState) => Promise<unknown>;

/** A load that fails keeps none of the others from running: its screen shows what was there before. */
const loadInTurn = (loads: Load[]) => async (dispatch: AppDispatch) => {
  for (const load of loads) {
    try {
      await dispatch(load());
    } catch (error) {
      console.warn('A part of the account did not load', error);
    }
  }
};

/** Loads what the first screens need beside the training. */
export const loadAccount = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const isCoach = getState().user.isCoach ?? false;
  dispatch(setLoadingContextData(isCoach));
  if (isCoach) await dispatch(loadInTurn([loadTeams, loadAthletes, loadInvites]));
  dispatch(setLoadingContextData(false));
  if (isCoach) await dispatch(loadInTurn([loadOwnCoachCalendar]));
};
