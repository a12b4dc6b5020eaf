import type { AppDispatch } from '@/app/store';
import type { PersonalCalendar } from '@/calendar/openCalendar';
import { checkForUnsavedDataAndRefresh } from '@/calendar/synchronizeTraining';
import type { Failure } from '@/core/ask';
import { reportFailure } from '@/core/feedback';
import { Megaphone } from '@/core/Megaphone';
import { outdate } from '@/core/serverData';
import { getTeamCalendarForWeek } from '@/programming/loading';
import { getWeek } from '@/training/loading';
import { EVENTS } from '@/training/training';

/**
 * Sends what is unsaved, then loads a day of a person's calendar again, and its week with it: what is gone from
 * the day may have been moved to the next.
 */
export const refreshDay =
  (date: string, { teamId, athleteId }: PersonalCalendar) =>
  async (dispatch: AppDispatch) => {
    let notLoaded: (Failure | undefined)[] = [];
    const notSent = await dispatch(
      checkForUnsavedDataAndRefresh(async () => {
        notLoaded = await Promise.all([
          // With an athlete's calendar open, this loads the athlete's week as well.
          teamId ? dispatch(getTeamCalendarForWeek(teamId, date)) : undefined,
          athleteId ? undefined : dispatch(getWeek(date)),
        ]);
      }),
    );
    const failure = notSent ?? notLoaded.find((reason) => reason !== undefined);
    if (failure) {
      dispatch(reportFailure('Calendar Not Refreshed', failure));
      return;
    }
    Megaphone.getInstance().emit(EVENTS.REFRESH_CALENDAR);
    outdate('Figures');
  };
