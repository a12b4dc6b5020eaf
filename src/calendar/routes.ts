import type { NavigationProp } from '@react-navigation/native';
import type { CalendarRoutes, RootRoutes } from '@/app/routeParams';

/** For `useNavigation`: from the calendar the app's full-screen routes open as well. */
export type CalendarNavigation = NavigationProp<CalendarRoutes & RootRoutes>;
