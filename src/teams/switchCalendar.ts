import type { AppDispatch } from '@/app/store';
import { reportFailure } from '@/core/feedback';
import type { InviteEntry } from '@/training/api';
import { setAthleteContext, setTeamContext, unsetContext } from '@/training/coachContext';
import { getTeamForAthlete } from './api';
import { calendarOfInvite } from './calendarListEntries';

/** The user's own calendar, or one that they plan. */
export type Calendar =
  { kind: 'self' } | { kind: 'team' | 'athlete'; id: number } | { kind: 'invite'; invite: InviteEntry };

/** Opens another calendar on the week that is shown, if it is still wanted by then; answers whether it did. */
export const switchCalendar =
  (calendar: Calendar, isStillWanted: () => boolean) => async (dispatch: AppDispatch) => {
    switch (calendar.kind) {
      case 'self':
        dispatch(unsetContext());
        return true;
      case 'team':
        dispatch(setTeamContext(calendar.id));
        return true;
      case 'invite': {
        // Somebody invited has no account yet, but the coach can already plan on their calendar.
        dispatch(setTeamContext(calendarOfInvite(calendar.invite).id));
        return true;
      }
      case 'athlete': {
        const { data: team, error } = await getTeamForAthlete(calendar.id);
        if (!isStillWanted()) return false;
        if (error) {
          dispatch(reportFailure('Calendar Not Opened', error));
          return false;
        }
        dispatch(setAthleteContext(calendar.id, team.id));
        return true;
      }
    }
  };
