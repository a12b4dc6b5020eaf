import type { NavigationProp } from '@react-navigation/native';
import type { CalendarRoutes, DateAndCalendarPickerParams } from '@/calendar/routes';

/** The screens of the library, with what their openers pass. */
export type LibraryRoutes = Pick<
  CalendarRoutes,
  'CreateTeam' | 'AddPrescribedExerciseSelectionList' | 'ReorderWorkoutSets'
> & {
  Library: { isInCalendarFabContext: boolean };
  DateAndCalendarPicker: DateAndCalendarPickerParams;
  EditSessionTemplate: { workoutId: number };
  FeaturedProgramList: { isInCalendarFABContext: boolean };
};

export type LibraryNavigation = NavigationProp<LibraryRoutes>;
