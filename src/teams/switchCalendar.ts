import type { AppDispatch } from '@/app/store';
import { reportFailure } from '@/core/feedback';
import { setAthleteContext, setTeamContext, unsetContext } from '@/training/coachContext';
import { getTeamForAthlete } from './api';
import { type CalendarListEntry, calendarOfInvite } from './calendarListEntries';

/** Opens another calendar on the week that is shown, if it is still wanted by then; answers whether it did. */
export const switchCalendar =
  (entry: CalendarListEntry, isStillWanted: () => boolean) => async (dispatch: AppDispatch) => {
    switch (entry.kind) {
      case 'self':
        dispatch(unsetContext());
        return true;
      case 'team':
        dispatch(setTeamContext(entry.team.id));
        return true;
      case 'invite': {
        // There is no athlete yet, but a calendar to plan on.
        dispatch(setTeamContext(calendarOfInvite(entry.invite).id));
        return true;
      }
      case 'athlete': {
        const { data: team, error } = await getTeamForAthlete(entry.id);
        if (!isStillWanted()) return false;
        if (error) {
          dispatch(reportFailure('Calendar Not Opened', error));
          return false;
        }
        dispatch(setAthleteContext(entry.id, team.id));
        return true;
      }
    }
  };
