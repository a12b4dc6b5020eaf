/*
 * Types navigation within the library, so that route names and parameters are checked.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { LibraryRoutes } from '@/app/routeParams';

export type LibraryNavigation = NavigationProp<LibraryRoutes>;
