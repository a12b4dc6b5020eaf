/*
 * Groups the screens by the place that opens them. Each entry passes a function that imports its
 * module, so the import is not run by building the table. The shared pair is spread into two
 * groups and also stands alone.
 */
import { screen } from '@/common/kit/screens/screen';

/** What every editor of a session opens. */
const editor = {
  ReorderWorkoutSets: screen(() => import('./ReorderWorkoutSetViewWrapper'), 'ReorderWorkoutSetViewWrapper', {
    presentation: 'modal',
    headerShown: false,
  }),
  AddPrescribedExerciseSelectionList: screen(
    () => import('./AddPrescribedExerciseSelectionList'),
    'AddPrescribedExerciseSelectionList',
    { presentation: 'modal', title: 'EXERCISES' },
  ),
};

/**
 * The shared entries are spread last, so they would replace an earlier entry of the same name.
 */
export const programmingScreens = {
  editor,
  calendar: {
    EditProgramWorkout: screen(() => import('./EditProgramWorkout'), 'EditProgramWorkout', {
      presentation: 'fullScreenModal',
      headerShown: false,
    }),
    ...editor,
  },
  library: {
    EditSessionTemplate: screen(
      () => import('./editor/EditSessionTemplateWrapper'),
      'EditSessionTemplateWrapper',
      { headerShown: false },
    ),
    ...editor,
  },
};
