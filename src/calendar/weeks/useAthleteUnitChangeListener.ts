/*
 * Loads two weeks again when the user's unit setting changes: that of the strip's visible day and
 * the one after it. The load is handed to checkForUnsavedDataAndRefresh as a function instead of
 * being started here, and a failure ends as a warning in the log.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { checkForUnsavedDataAndRefresh } from '@/calendar/synchronizeTraining';
import { useUpdateEffect } from '@/common/useUpdateEffect';
import { addDays } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { console } from '@/core/logger';
import { getWeek } from '@/training/loading';

const reloadInNewUnits = () => async (dispatch: AppDispatch, getState: () => RootState) => {
  const { visibleDate } = getState().calendarDates;
  const load = () =>
    Promise.all([dispatch(getWeek(visibleDate)), dispatch(getWeek(addDays(visibleDate, 7)))]);
  await dispatch(checkForUnsavedDataAndRefresh(load)).catch(console.warn);
};

/** The server sends weights in the user's unit: after a change, what is on the screen is loaded again. */
export function useAthleteUnitChangeListener() {
  const dispatch = useAppDispatch();
  // Comparing with true makes a missing setting equal to false, so the arrival of a false value is
  // no change of units.
  const isMetric = useAppSelector(({ user }) => user.use_metric === true);
  useUpdateEffect(() => {
    dispatch(reloadInNewUnits());
  }, [isMetric]);
}
