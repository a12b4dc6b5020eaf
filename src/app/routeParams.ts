import type { NavigatorScreenParams } from '@react-navigation/native';
import type { ParamsOf } from '@/common/kit/screens/screen';
import type { account, calendar, editor, history, library, logging, root, tabs } from './screens';

// What openers pass, as the screens of each stack declare it.
export type AccountRoutes = ParamsOf<typeof account>;
export type CalendarRoutes = ParamsOf<typeof calendar>;
export type EditorRoutes = ParamsOf<typeof editor>;
export type HistoryRoutes = ParamsOf<typeof history>;
type HomeRoutes = ParamsOf<typeof tabs>;
export type LibraryRoutes = ParamsOf<typeof library>;
export type LoggingRoutes = ParamsOf<typeof logging>;

/** The full-screen routes. */
export type RootRoutes = ParamsOf<typeof root> & {
  Load: undefined;
  Home: NavigatorScreenParams<HomeRoutes> | undefined;
  Loading: { customText?: string } | undefined;
  Welcome: undefined;
};

declare global {
  namespace ReactNavigation {
    // What `useNavigation()` may open from anywhere.
    interface RootParamList extends RootRoutes {}
  }
}
