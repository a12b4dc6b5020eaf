import type { AppDispatch, RootState } from '@/app/store';
import { formatDate } from '@/common/time';
import { getWeekWithOffset } from '@/common/weeks';
import { console } from '@/core/logger';
import { ACTIONS } from '@/core/ui';
import { getTeamCalendarForWeek } from '@/programming/loading';
import { CONTEXT_TYPES } from '@/training/coachContext';
import { getWeek } from '@/training/loading';
import { selectProgramWorkoutsOfDay, selectSessionsOfDay } from './dayItems';
import { checkForUnsavedDataAndRefresh } from './synchronizeTraining';

type GetState = () => RootState;

const getDates = (weekOffset: number) =>
  getWeekWithOffset(new Date(), weekOffset).map(({ date }) => formatDate(date));

/** Sends what is unsaved, then loads the week of the day pages. */
export const refreshDisplayedWeek =
  (teamId?: number) => async (dispatch: AppDispatch, getState: GetState) => {
    const { displayedOffset } = getState().ui.trainingView;
    const dates = getDates(displayedOffset);
    // From here on, not only from the load on: the days are not known to be empty.
    dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_START, dates });
    try {
      await dispatch(
        checkForUnsavedDataAndRefresh(() => {
          if (teamId) dispatch(getTeamCalendarForWeek(teamId, displayedOffset));
          return dispatch(getWeek(displayedOffset));
        }),
      );
    } catch (error) {
      // The calendar shows what is stored, and tries again with the next connection.
      console.warn('Unsaved training was not sent', error);
    } finally {
      dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates });
    }
  };

/** Loads a week of the calendar that is open if nothing is known of it, so that it is there when it is paged to. */
export const loadUnknownWeek = (weekOffset: number) => (dispatch: AppDispatch, getState: GetState) => {
  const state = getState();
  const { context } = state.coachContext;
  const [firstDay] = getDates(weekOffset);
  if (context.type === CONTEXT_TYPES.USER) {
    if (!selectSessionsOfDay(state, firstDay)) dispatch(getWeek(weekOffset));
  }
  const teamId =
    context.type === CONTEXT_TYPES.TEAM ? context.id : (context.athlete?.team ?? state.user.personalTeam)?.id;
  if (teamId && !selectProgramWorkoutsOfDay(state, firstDay, teamId)) {
    dispatch(getTeamCalendarForWeek(teamId, weekOffset));
  }
};
