import type { NavigationProp, NavigatorScreenParams } from '@react-navigation/native';
import type { HistoryRoutes, RootRoutes } from '@/app/routeParams';

/** For `useNavigation` in the screens of the history, and for those who open one of them. */
export type HistoryNavigation = NavigationProp<HistoryRoutes & RootRoutes>;

export type HistoryScreen = NavigatorScreenParams<HistoryRoutes>;
