import type { AppDispatch, RootState } from '@/app/store';
import { outdate } from '@/core/server/serverData';
import { setTeamFilter } from '@/training/training';

/** For a program just put on the own calendar, where it is to be seen, also if it was filtered out before. */
export const showPlacedProgram =
  (programId: number) => (dispatch: AppDispatch, getState: () => RootState) => {
    const { filtered } = getState().training;
    if (filtered.includes(programId)) dispatch(setTeamFilter(filtered.filter((id) => id !== programId)));
    // Who puts a program on their own calendar belongs to it.
    outdate('Memberships');
  };
