import { ActivityIndicator, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { useSetRecords } from '@/logging/records/useSetRecords';
import type { TrainingExercise } from '@/training/trainingTransform';
import { useExercise } from '@/training/useExercise';
import { useSessionLoad } from '@/training/useSessionLoad';
import { ExerciseTable } from './ExerciseTable';

type EditableExerciseTableProps = {
  teamId: number;
  programWorkoutId: number;
  savedWorkoutSetExerciseId: number;
  /** Whose session it is, when a coach looks at it. */
  athleteId?: number | null;
};

/** The sets of an exercise in a past session, to be corrected. */
export function EditableExerciseTable({
  teamId,
  programWorkoutId,
  savedWorkoutSetExerciseId: exerciseId,
  athleteId = null,
}: EditableExerciseTableProps) {
  const exercise = useExercise(exerciseId);
  const { failure, retry } = useSessionLoad({ teamId, programWorkoutId, athleteId });

  if (exercise) return <Table exercise={exercise} />;
  if (!failure) return <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />;
  return <LoadFailed what="Sets" error={failure} retry={retry} />;
}

const Table = ({ exercise }: { exercise: TrainingExercise }) => (
  <View style={{ marginTop: 2.5 * PADDING_INCREMENT }}>
    <ExerciseTable exerciseId={exercise.id} canEdit={false} records={useSetRecords(exercise)} />
  </View>
);
