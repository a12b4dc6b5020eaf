/*
 * Lists the screens for logging in two groups, each with its options. Every import sits inside a
 * function, so the list itself doesn't load the screens' modules.
 */
import { screen } from '@/common/kit/screens/screen';

/**
 * Shared by both groups, so the exercise list can be opened from either.
 */
const AddExerciseSelectionList = screen(
  () => import('./adding/ExerciseSelectionSearchList'),
  'ExerciseSelectionSearchList',
  { title: 'EXERCISES' },
);

export const loggingScreens = {
  root: {
    AddExerciseSelectionList: {
      ...AddExerciseSelectionList,
      options: { title: 'EXERCISES', presentation: 'modal' as const },
    },
  },
  logging: {
    LoggingModal: screen(() => import('./screen/LoggingModal'), 'LoggingModal', {
      animation: 'slide_from_bottom',
      headerShown: false,
    }),
    Instructions: screen(() => import('./cards/Instructions'), 'Instructions', {
      presentation: 'modal',
      animation: 'slide_from_bottom',
    }),
    SwapExerciseSelectionList: screen(
      () => import('./adding/SwapExerciseSelectionList'),
      'SwapExerciseSelectionList',
      { title: 'EXERCISE SWAP' },
    ),
    AddExerciseSelectionList,
    SessionReflection: screen(() => import('./finish/SessionReflection'), 'SessionReflection', {
      presentation: 'modal',
      title: '',
    }),
  },
};
