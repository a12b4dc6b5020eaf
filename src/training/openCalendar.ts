import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { CONTEXT_TYPES } from '@/training/coachContext';

/** One person's calendar: with an athlete id as a coach sees it, else the user's own. */
export type PersonalCalendar = { teamId?: number; athleteId?: number };

export type OpenCalendar = PersonalCalendar & { isTeam: boolean };

/** The calendar that is shown; a team's has an `athleteId` no more than the user's own. */
export function selectOpenCalendar({
  coachContext: { type, id, teamId },
  user,
}: Pick<RootState, 'coachContext' | 'user'>): OpenCalendar {
  switch (type) {
    case CONTEXT_TYPES.TEAM:
      return { teamId, isTeam: true };
    case CONTEXT_TYPES.ATHLETE:
      return { teamId, athleteId: id, isTeam: false };
    default:
      return { teamId: user.personalTeam?.id, isTeam: false };
  }
}

/** Whether nobody has opened another calendar since. */
export const isStillOpen = (state: RootState, calendar: OpenCalendar) =>
  isDeepEqual(selectOpenCalendar(state), calendar);
