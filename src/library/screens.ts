/*
 * Names the library's screens with their options, each as a function that imports it on call.
 */
import { screen } from '@/common/kit/screens/screen';

export const libraryScreens = {
  library: {
    Library: screen(() => import('./Library'), 'Library', { title: 'LIBRARY' }),
    FeaturedProgramList: screen(() => import('./programs/FeaturedProgramList'), 'FeaturedProgramList', {
      presentation: 'modal',
      title: 'FREE PROGRAMS',
    }),
  },
};
