import type { NavigationProp } from '@react-navigation/native';

/** What the editor of a session opens, on the calendar and in the library. */
export type EditorRoutes = {
  ReorderWorkoutSets: { workoutId: number };
  AddPrescribedExerciseSelectionList: { workoutId: number; defaultNavigationIndex?: number };
};

export type EditorNavigation = NavigationProp<EditorRoutes>;
