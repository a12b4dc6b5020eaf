import { openResetPassword } from '@/account/passwords/resetLink';
import type { AppDispatch } from '@/app/store';
import { openDayOf } from '@/calendar/openDay';
import { reportFailure } from '@/core/feedback';
import { navigationRef, whenAppIsOpen } from '@/core/navigation';
import { isOwnLink } from '@/platform/device/links';
import { getSavedWorkout } from '@/training/api';

const TRAINING_LINK = /\/#\/training\?pwId=(\d+)$/;
const RESET_LINK = /\/#\/resetPassword\?secret=([\w-]+)$/;

/** Shows what a link is about. One that the app does not know, or that is for another site, does nothing. */
export const routeForUrl = (link: string) => (dispatch: AppDispatch) => {
  if (!isOwnLink(link)) return;
  const secret = link.match(RESET_LINK)?.[1];
  if (secret) openResetPassword(secret);
  const programWorkoutId = link.match(TRAINING_LINK)?.[1];
  if (programWorkoutId) whenAppIsOpen(() => dispatch(showDayOf(programWorkoutId)));
};

/** The screens that lie over the tabs, such as a session that is being logged, or a conversation. */
const listScreensOverTabs = () => {
  const { routes = [] } = (navigationRef.isReady() && navigationRef.getRootState()) || {};
  return routes.slice(1).map(({ key }) => key);
};

const showDayOf = (programWorkoutId: string) => async (dispatch: AppDispatch) => {
  const before = listScreensOverTabs();
  const { data: session, error } = await getSavedWorkout(programWorkoutId);
  if (error) dispatch(reportFailure('Session Not Opened', error));
  const day = session?.date.match(/(\d\d)\.(\d\d)\.(\d\d)$/);
  // If the person has opened another screen meanwhile, that stays in front.
  if (!day || listScreensOverTabs().some((key) => !before.includes(key))) return;
  const [, month, date, year] = day;
  await dispatch(openDayOf({ kind: 'self' }, `20${year}-${month}-${date}`, () => true));
};
