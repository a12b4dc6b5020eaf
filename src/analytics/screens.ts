/*
 * Lists the screens for the calendar and the account, each module behind a function that imports
 * it.
 */
import { screen } from '@/common/kit/screens/screen';

export const analyticsScreens = {
  calendar: {
    SessionSummaryScreen: screen(() => import('./PostSessionSummary'), 'PostSessionSummary', {
      presentation: 'modal',
      headerShown: false,
    }),
  },
  account: {
    Profile: screen(() => import('./AthleteProfile'), 'AthleteProfile', { headerShown: false }),
  },
};
