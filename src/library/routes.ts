import type { NavigationProp } from '@react-navigation/native';
import type { DateAndCalendarPickerParams } from '@/calendar/routes';
import type { EditorRoutes } from '@/programming/routes';

/** The screens of the library, with what their openers pass. */
export type LibraryRoutes = EditorRoutes & {
  CreateTeam: undefined;
  Library: { isInCalendarFabContext: boolean };
  DateAndCalendarPicker: DateAndCalendarPickerParams;
  EditSessionTemplate: { workoutId: number };
  FeaturedProgramList: { isInCalendarFABContext: boolean };
};

export type LibraryNavigation = NavigationProp<LibraryRoutes>;
