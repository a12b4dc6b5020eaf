import type { NavigationProp } from '@react-navigation/native';
import type { CalendarRoutes, RootRoutes } from '@/app/routeParams';
import type { Failure } from '@/core/server/ask';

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

/** For `useNavigation`: from the calendar the app's full-screen routes open as well. */
export type CalendarNavigation = NavigationProp<CalendarRoutes & RootRoutes>;
