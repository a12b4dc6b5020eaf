/*
 * Narrows React Navigation's navigation object to the routes of EditorRoutes.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { EditorRoutes } from '@/app/routeParams';

export type EditorNavigation = NavigationProp<EditorRoutes>;
