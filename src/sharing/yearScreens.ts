import { screen } from '@/common/kit/screens/screen';

/** Opened once a year: it comes in a script of its own. */
export const yearScreens = {
  root: {
    YearInReview: screen(() => import('./YearInReviewCarousel'), 'YearInReviewCarousel', {
      headerShown: false,
    }),
  },
};
