import { insistOn, refreshOpenCalendar } from '@/calendar/weeks/loadWeeks';
import { getWeeksBetween } from '@/common/weeks';
import { console } from '@/core/logger';
import { resendNow } from '@/core/outbox/resending';
import { getRequestState } from '@/core/server/requestStore';
import { outdate } from '@/core/server/serverData';
import { selectStartsOnMonday } from '@/core/user/user';
import { getTeamCalendarForWeek } from '@/planning/loading';
import { CONTEXT_TYPES } from '@/training/coachContext';
import { getWeek } from '@/training/loading';
import { getUnsavedItems } from '@/training/unsavedItems';
import { BaseRectifier } from './BaseRectifier';

const REFRESH_AFTER_MS = 2 * 60 * 60 * 1000;
const SYNC_DELAY_MS = 1000;

/** Loads the weeks that the calendar moves to, and sends unsaved training when the app comes back. */
export class TrainingRectifier extends BaseRectifier {
  private isSyncInProgress = false;

  protected override changed() {
    const state = this.getState();
    const { user, calendarDates, coachContext } = state;
    if (!user.personalTeam) return;
    const previous = this.previous;
    this.previous = state;

    // The weights that are stored on the device are still in the former unit.
    const isOtherUnit = user.id === previous.user.id && user.use_metric !== previous.user.use_metric;
    if (isOtherUnit) this.load(refreshOpenCalendar());

    const { visibleDate } = calendarDates;
    const isOtherKind = coachContext.type !== previous.coachContext.type;
    const lastDate = previous.calendarDates.visibleDate;
    const isOtherWeek =
      visibleDate !== lastDate && getWeeksBetween(lastDate, visibleDate, selectStartsOnMonday(state)) !== 0;
    const hasMoved = isOtherWeek || isOtherKind;
    if (!hasMoved && coachContext.id === previous.coachContext.id) return;

    if (hasMoved && coachContext.type === CONTEXT_TYPES.USER) this.load(insistOn(getWeek(visibleDate)));
    const teamId = coachContext.type === CONTEXT_TYPES.USER ? user.personalTeam.id : coachContext.teamId;
    if (teamId) this.load(insistOn(getTeamCalendarForWeek(teamId, visibleDate)));
  }

  private hasMetRefreshThreshold() {
    const { lastLoadedTimestamp } = this.getState().training;
    // A clock that was set back would make the last load look like one of the future.
    return lastLoadedTimestamp === null || Math.abs(Date.now() - lastLoadedTimestamp) > REFRESH_AFTER_MS;
  }

  private hasUnsaved() {
    return getUnsavedItems(this.getState().training).unsavedItemCount > 0;
  }

  protected override foregrounded() {
    if (!getRequestState().connectivity) return;
    resendNow();
    if (this.isSyncInProgress) return;
    // A last set that did not get through must not wait two hours for the coach to see it.
    if (this.hasMetRefreshThreshold() || this.hasUnsaved()) {
      setTimeout(() => this.synchronize(), SYNC_DELAY_MS);
    }
  }

  /** What waited for this user on the device goes out without waiting for the next return to the app. */
  sendUnsaved() {
    resendNow();
    if (this.hasUnsaved()) this.synchronize();
  }

  private async synchronize() {
    // Signed out, the login or sign-up form is open: a refused call would throw the user off it.
    if (!this.getState().user.id || this.isSyncInProgress) return;
    this.isSyncInProgress = true;
    try {
      await this.dispatch(refreshOpenCalendar());
      // Records and totals also count what was logged on other devices.
      outdate('Figures');
    } catch (error) {
      console.trace('Sync Failed', error);
    } finally {
      this.isSyncInProgress = false;
    }
  }
}
