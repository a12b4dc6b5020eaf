import { BounceBack } from '@/common/kit/screens/BounceBack';
import { ReorderWorkoutSetView } from './reorder/ReorderWorkoutSetView';

type ReorderWorkoutSetViewWrapperProps = { route: { params?: { workoutId?: number } } };

export function ReorderWorkoutSetViewWrapper({ route }: ReorderWorkoutSetViewWrapperProps) {
  const workoutId = route.params?.workoutId;
  return workoutId ? <ReorderWorkoutSetView workoutId={workoutId} /> : <BounceBack />;
}
