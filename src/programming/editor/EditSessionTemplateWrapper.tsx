/*
 * Looks up the workout that the route names and opens the editor on it, or renders the bounce-back
 * screen when the lookup finds none.
 */
import { BounceBack } from '@/common/kit/screens/BounceBack';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';
import { EditSessionTemplate } from './EditSessionTemplate';

/** The screen of a library template. */
export function EditSessionTemplateWrapper({ route }: ScreenProps<{ workoutId: number }>) {
  const workout = useWorkoutLookup(route.params.workoutId);
  return workout ? <EditSessionTemplate workoutId={workout.id} /> : <BounceBack />;
}
