import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { BounceBack } from '@/common/kit/screens/BounceBack';
import { ReorderWorkoutSetView } from './reorder/ReorderWorkoutSetView';
import type { EditorRoutes } from './routes';

type ReorderWorkoutSetViewWrapperProps = NativeStackScreenProps<EditorRoutes, 'ReorderWorkoutSets'>;

export function ReorderWorkoutSetViewWrapper({ route }: ReorderWorkoutSetViewWrapperProps) {
  const workoutId = route.params?.workoutId;
  return workoutId ? <ReorderWorkoutSetView workoutId={workoutId} /> : <BounceBack />;
}
