import type { NavigationProp } from '@react-navigation/native';
import type { RootRoutes } from '@/app/routeParams';
import type { Failure } from '@/core/ask';
import type { EditorRoutes } from '@/programming/routes';

/** Puts something on a calendar, the user's own if none is named; answers why it is not there, if so. */
export type AddToCalendar = (date: string, calendarId?: number) => Promise<Failure | undefined>;

export type DateAndCalendarPickerParams = {
  /** What is added. */
  title: string;
  onAddToCalendar: AddToCalendar;
  /** Of a program. */
  lengthWeeks?: number;
  isInCalendarFABContext?: boolean;
};

/** The screens of the calendar tab, with what their openers pass. */
export type CalendarRoutes = EditorRoutes & {
  Calendar: undefined;
  CalendarSwitcher: undefined;
  InviteAthlete: undefined;
  CreateTeam: undefined;
  CalendarDatePicker: { selectedDate?: Date };
  Filter: undefined;
  MyProgramming: undefined;
  SessionSummaryScreen: { sessionId: number };
  SessionSummaryShareScreen: { sessionId: number };
  EditProgramWorkout: { programWorkoutId: number };
  DateAndCalendarPicker: DateAndCalendarPickerParams;
  Library: { screen: 'Library'; params: { isInCalendarFabContext: boolean } };
  Notifications: undefined;
};

/** For `useNavigation`: from the calendar the app's full-screen routes open as well. */
export type CalendarNavigation = NavigationProp<CalendarRoutes & RootRoutes>;
