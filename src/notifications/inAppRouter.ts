import type { AppDispatch, RootState } from '@/app/store';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { reset } from '@/core/navigation';
import { getSavedWorkout } from '@/training/api';

const TRAINING_LINK = /\/#\/training\?pwId=(\d+)/;

/** Shows what a link is about; one that the app does not know, or of nobody signed in, does nothing. */
export const routeForUrl = (link: string) => async (dispatch: AppDispatch, getState: () => RootState) => {
  const programWorkoutId = link.match(TRAINING_LINK)?.[1];
  if (!programWorkoutId || !getState().user.username) return;
  const { data: session } = await getSavedWorkout(programWorkoutId);
  const day = session?.date.match(/(\d\d)\.(\d\d)\.(\d\d)$/);
  if (!day) return;
  const [, month, date, year] = day;
  dispatch(goToDate(`20${year}-${month}-${date}`));
  reset('Home', { screen: 'CalendarNav', params: { screen: 'Calendar' } });
};
