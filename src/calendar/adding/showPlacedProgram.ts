import type { AppDispatch } from '@/app/store';
import { showTeam } from '@/calendar/showTeam';
import { outdate } from '@/core/server/serverData';

/** For a program just put on the own calendar, where it is to be seen, also if it was filtered out before. */
export const showPlacedProgram = (programId: number) => (dispatch: AppDispatch) => {
  dispatch(showTeam(programId));
  // Putting a program on one's own calendar makes one a member.
  outdate('Memberships');
};
