import type { AppDispatch, RootState } from '@/app/store';
import { setTeamFilter } from '@/training/training';

/** Brings the sessions of a team or program back to the calendar, where they were filtered out. */
export const showTeam = (teamId: number) => (dispatch: AppDispatch, getState: () => RootState) => {
  const { filtered } = getState().training;
  if (filtered.includes(teamId)) dispatch(setTeamFilter(filtered.filter((id) => id !== teamId)));
};
