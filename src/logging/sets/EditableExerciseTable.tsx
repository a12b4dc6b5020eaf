import { ActivityIndicator, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { useAppSelector } from '@/core/hooks';
import { find } from '@/training/lookup';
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
  const isThere = useAppSelector(({ training }) => find(training.exerciseLookup, exerciseId) !== undefined);
  const { failure, retry } = useSessionLoad({ teamId, programWorkoutId, athleteId });

  if (isThere) {
    return (
      <View style={{ marginTop: 2.5 * PADDING_INCREMENT }}>
        <ExerciseTable exerciseId={exerciseId} canEdit={false} />
      </View>
    );
  }
  if (!failure) return <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />;
  return <LoadFailed what="Sets" error={failure} retry={retry} />;
}
