/*
 * Shows the reordering view for the workout in the route, or `BounceBack` when the params are
 * missing or the id is absent or 0.
 */
import { BounceBack } from '@/common/kit/screens/BounceBack';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { ReorderWorkoutSetView } from './reorder/ReorderWorkoutSetView';

type ReorderWorkoutSetViewWrapperProps = ScreenProps<{ workoutId: number }>;

export function ReorderWorkoutSetViewWrapper({ route }: ReorderWorkoutSetViewWrapperProps) {
  const workoutId = route.params?.workoutId;
  return workoutId ? <ReorderWorkoutSetView workoutId={workoutId} /> : <BounceBack />;
}
