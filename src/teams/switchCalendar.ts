import type { AppDispatch } from '@/app/store';
import { isGood } from '@/core/client';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { setAthleteContext, setTeamContext, unsetContext } from '@/training/coachContext';
import { getTeamForAthlete } from './api';
import type { CalendarListEntry } from './calendarListEntries';

/** Opens another calendar on the week that is shown, if it is still wanted by then; answers whether it did. */
export const switchCalendar =
  (entry: CalendarListEntry, isStillWanted: () => boolean) => async (dispatch: AppDispatch) => {
    switch (entry.kind) {
      case 'self':
        dispatch(unsetContext());
        return true;
      case 'team':
        dispatch(setTeamContext(entry.team.id, entry.team));
        return true;
      case 'invite': {
        // There is no athlete yet, but a calendar to plan on.
        const { teamId } = entry.invite;
        dispatch(setTeamContext(teamId, { ...entry.invite, id: teamId }));
        return true;
      }
      case 'athlete': {
        const team = await getTeamForAthlete(entry.id).catch(() => undefined);
        if (!isStillWanted()) return false;
        if (!isGood(team) || !team.id) {
          dispatch(
            setFeedback(
              'Calendar Not Opened',
              `${entry.title}’s calendar could not be reached. Please try again.`,
              FEEDBACK_TYPES.ERROR,
            ),
          );
          return false;
        }
        dispatch(setAthleteContext(entry.id, { ...entry.athlete, team }));
        return true;
      }
    }
  };
