/*
 * Registers the share carousel of a session as a full-screen modal without a header, loaded
 * through a dynamic import.
 */
import { screen } from '@/common/kit/screens/screen';

export const sharingScreens = {
  calendar: {
    SessionSummaryShareScreen: screen(() => import('./SessionShareCarousel'), 'SessionShareCarousel', {
      presentation: 'fullScreenModal',
      headerShown: false,
    }),
  },
};
