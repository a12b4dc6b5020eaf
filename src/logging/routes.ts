import type { NavigationProp } from '@react-navigation/native';
import type { LoggingRoutes, RootRoutes } from '@/app/routeParams';

/** For `useNavigation`: from logging the app's full-screen routes open as well. */
export type LoggingNavigation = NavigationProp<LoggingRoutes & Omit<RootRoutes, keyof LoggingRoutes>>;
