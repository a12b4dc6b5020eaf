import { screen } from '@/common/kit/screens/screen';

export const sharingScreens = {
  root: {
    YearInReview: screen(() => import('./YearInReviewCarousel'), 'YearInReviewCarousel', {
      headerShown: false,
    }),
  },
  calendar: {
    SessionSummaryShareScreen: screen(() => import('./SessionShareCarousel'), 'SessionShareCarousel', {
      presentation: 'fullScreenModal',
      headerShown: false,
    }),
  },
};
