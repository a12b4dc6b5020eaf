import type { AppDispatch } from '@/app/store';
import { console } from '@/core/logger';
import { Megaphone } from '@/core/Megaphone';
import { getTeamCalendarForDay } from '@/programming/loading';
import { getDay } from '@/training/loading';
import { EVENTS } from '@/training/training';
import type { PersonalCalendar } from './openCalendar';
import { checkForUnsavedDataAndRefresh } from './synchronizeTraining';

/** Sends what is unsaved, then loads one day of a person's calendar again. */
export const refreshDay =
  (date: string, { teamId, athleteId }: PersonalCalendar) =>
  async (dispatch: AppDispatch) => {
    try {
      await dispatch(
        checkForUnsavedDataAndRefresh(() => {
          // With an athlete's calendar open, this loads the athlete's day as well.
          if (teamId) dispatch(getTeamCalendarForDay(teamId, date));
          return athleteId ? undefined : dispatch(getDay(date));
        }),
      );
      Megaphone.getInstance().emit(EVENTS.REFRESH_CALENDAR);
    } catch (error) {
      console.warn('The day was not refreshed', date, error);
    }
  };
