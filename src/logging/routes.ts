import type { NavigationProp } from '@react-navigation/native';
import type { RootRoutes } from '@/app/routeParams';

/** Opened from the calendar and from logging. */
export type AddExerciseParams = {
  sessionId: number;
  /** Shows the new block in the logging screen behind it. */
  navigateToLoggingView: boolean;
  /** 1 for the circuits. */
  defaultNavigationIndex?: number;
};

/** The screens of logging, with what their openers pass. */
export type LoggingRoutes = {
  LoggingModal: { sessionId: number };
  /** Of an exercise, with its working max. */
  Calculator: { exerciseId: number } | undefined;
  /** Of one exercise, or of all in the block. */
  Instructions: { blockId: number; exerciseId?: number };
  SwapExerciseSelectionList: { exerciseId: number };
  AddExerciseSelectionList: AddExerciseParams;
  BlockLeaderboard: { blockId: number };
  SessionReflection: { sessionId: number };
};

/** For `useNavigation`: from logging the app's full-screen routes open as well. */
export type LoggingNavigation = NavigationProp<LoggingRoutes & Omit<RootRoutes, keyof LoggingRoutes>>;
