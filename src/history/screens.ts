/*
 * Maps the route names of two groups, history and logging, to screens. A screen is given by a
 * dynamic import, the name of the component in that module, and its header and presentation
 * options.
 */
import { screen } from '@/common/kit/screens/screen';

export const historyScreens = {
  history: {
    CompletedExercisesList: screen(() => import('./ExerciseList'), 'ExerciseList', { title: 'HISTORY' }),
    HistoryView: screen(() => import('./HistoryTabView'), 'HistoryTabView', { title: 'HISTORY' }),
    EditWorkingMax: screen(() => import('./workingMax/WorkingMaxModal'), 'WorkingMaxModal', {
      title: 'WORKING MAX',
      presentation: 'modal',
    }),
  },
  logging: {
    Calculator: screen(() => import('./calculator/Calculator'), 'Calculator', {
      presentation: 'modal',
      animation: 'slide_from_bottom',
      title: '% CALCULATOR',
    }),
  },
};
