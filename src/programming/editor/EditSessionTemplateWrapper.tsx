import { BounceBack } from '@/common/kit/screens/BounceBack';
import { useWorkoutLookup } from '@/programming/ProgramWorkoutContext';
import { EditSessionTemplate } from './EditSessionTemplate';

type EditSessionTemplateWrapperProps = { route: { params?: { workoutId?: number } } };

/** The screen of a library template. */
export function EditSessionTemplateWrapper({ route }: EditSessionTemplateWrapperProps) {
  const workout = useWorkoutLookup(route.params?.workoutId);
  return workout ? <EditSessionTemplate workoutId={workout.id} /> : <BounceBack />;
}
