import type { ScreenProps } from '@/common/kit/screens/screen';
import { CircuitHistoryTabView } from './circuit/CircuitHistoryTabView';
import { ExerciseHistoryTabView } from './exercise/ExerciseHistoryTabView';
import { useViewedUser } from './viewedUser';

type HistoryTabViewProps = ScreenProps<{
  /** The id of an exercise, or of a circuit. */
  exerciseId: number;
  isExercise: boolean;
  /** Whether to show the history of the athlete whose calendar the coach has in view, not the coach's own. */
  useAthleteContext: boolean;
}>;

/** What a person has done before of an exercise or a circuit. */
export function HistoryTabView({ route: { params } }: HistoryTabViewProps) {
  const user = useViewedUser(params.useAthleteContext);
  return params.isExercise ? (
    <ExerciseHistoryTabView exerciseId={params.exerciseId} user={user} />
  ) : (
    <CircuitHistoryTabView circuitId={params.exerciseId} user={user} />
  );
}
