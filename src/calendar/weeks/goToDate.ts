import dayjs from 'dayjs';
import type { AppDispatch, RootState } from '@/app/store';
import { getWeekOffset } from '@/common/weeks';
import { resetDate, setDate, setVisibleDate } from '@/core/ui';

/** Moves the calendar to a day, "YYYY-MM-DD": its page, and its week in the strip of dates. */
export function goToDate(day: string) {
  const date = dayjs(day).toDate();
  return resetDate(getWeekOffset(date), date);
}

/** Offsets count from the present week: the same days have others when a new week has begun. */
export const recountWeekOffsets = () => (dispatch: AppDispatch, getState: () => RootState) => {
  const { selectedDate, displayedOffset, visibleDate, weekOffset } = getState().ui.trainingView;
  const [displayed, visible] = [selectedDate, visibleDate].map(getWeekOffset);
  if (displayed !== displayedOffset) dispatch(setDate(displayed, selectedDate));
  if (visible !== weekOffset) dispatch(setVisibleDate(visible, visibleDate));
};
