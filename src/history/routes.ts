import type { NavigationProp, NavigatorScreenParams } from '@react-navigation/native';
import type { RootRoutes } from '@/app/routeParams';

export type HistoryRoutes = {
  CompletedExercisesList: undefined;
  HistoryView: {
    /** Of an exercise or a circuit. */
    exerciseId: number;
    isExercise: boolean;
    /** That of the athlete whose calendar the coach has in view, not the coach's own. */
    useAthleteContext: boolean;
  };
  EditWorkingMax: { exerciseId: number; exerciseTitle: string; userId: number };
};

/** For `useNavigation` in the screens of the history, and for those who open one of them. */
export type HistoryNavigation = NavigationProp<HistoryRoutes & RootRoutes>;

export type HistoryScreen = NavigatorScreenParams<HistoryRoutes>;
