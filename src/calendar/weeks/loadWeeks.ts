import type { AppDispatch, RootState } from '@/app/store';
import { selectProgramWorkoutsOfDay, selectSessionsOfDay } from '@/calendar/day/dayItems';
import { selectOpenCalendar } from '@/calendar/openCalendar';
import { checkForUnsavedDataAndRefresh } from '@/calendar/synchronizeTraining';
import { getDatesOfWeek } from '@/common/weeks';
import { dayKey } from '@/core/marks';
import { getTeamCalendarForWeek } from '@/programming/loading';
import { getWeek } from '@/training/loading';
import { ACTIONS, isDayLoading } from '@/training/trainingLoading';

type GetState = () => RootState;

/** Sends what is unsaved, then loads the user's own weeks behind the day pages and in the strip of dates. */
export const refreshWeeksInView = () => async (dispatch: AppDispatch, getState: GetState) => {
  const { displayedOffset, weekOffset } = getState().ui.trainingView;
  const offsets = [...new Set([displayedOffset, weekOffset])];
  const dates = offsets.flatMap(getDatesOfWeek);
  // From here on, not only from the load on: the days are not known to be empty.
  dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_START, dates });
  try {
    // Without a server the calendar shows what is stored, and tries again with the next connection.
    const load = () => Promise.all(offsets.map((offset) => dispatch(getWeek(offset))));
    await dispatch(checkForUnsavedDataAndRefresh(load));
  } finally {
    dispatch({ type: ACTIONS.LOADING_TRAINING_RANGE_COMPLETE, dates });
  }
};

/** Loads a week of the calendar that is open, unless it is stored or on its way. */
export const loadUnknownWeek = (weekOffset: number) => (dispatch: AppDispatch, getState: GetState) => {
  const state = getState();
  const { teamId, athleteId, isTeam } = selectOpenCalendar(state);
  const [firstDay] = getDatesOfWeek(weekOffset);

  const areSessionsMissing =
    !isTeam && !selectSessionsOfDay(state, firstDay, athleteId) && !isDayLoading(state, firstDay, athleteId);
  const arePlansMissing =
    !selectProgramWorkoutsOfDay(state, firstDay, teamId) &&
    !(dayKey(firstDay, teamId) in state.template.loading);
  if (areSessionsMissing && !athleteId) dispatch(getWeek(weekOffset));
  // An athlete's sessions come along with the plans. These are not kept on the device: after a start both are loaded.
  if (teamId && (arePlansMissing || (athleteId && areSessionsMissing))) {
    dispatch(getTeamCalendarForWeek(teamId, weekOffset));
  }
};
