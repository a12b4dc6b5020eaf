import { type RouteProp, useRoute } from '@react-navigation/native';
import { CircuitHistoryTabView } from './circuit/CircuitHistoryTabView';
import { ExerciseHistoryTabView } from './exercise/ExerciseHistoryTabView';
import type { HistoryRoutes } from './routes';
import { useViewedUser } from './viewedUser';

/** What a person has done before of an exercise or a circuit. */
export function HistoryTabView() {
  const { params } = useRoute<RouteProp<HistoryRoutes, 'HistoryView'>>();
  const user = useViewedUser(params.useAthleteContext);
  return params.isExercise ? (
    <ExerciseHistoryTabView exerciseId={params.exerciseId} user={user} />
  ) : (
    <CircuitHistoryTabView circuitId={params.exerciseId} user={user} />
  );
}
