import { screen } from '@/common/kit/screens/screen';

/** A coach's first screen. Its script comes without those of joining, inviting and leaving. */
export const activityScreens = {
  activity: {
    Activity: screen(() => import('./activity/Activity'), 'Activity', { headerShown: false }),
  },
};
