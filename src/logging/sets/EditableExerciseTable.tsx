import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Failure } from '@/core/server/ask';
import { getProgramWorkout } from '@/training/loading';
import { find } from '@/training/lookup';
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
  const dispatch = useAppDispatch();
  const isThere = useAppSelector(({ training }) => find(training.exerciseLookup, exerciseId) !== undefined);
  const [failure, setFailure] = useState<Failure>();
  const [tries, setTries] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another try loads again
  useEffect(() => {
    let isWanted = true;
    dispatch(getProgramWorkout(teamId, programWorkoutId, athleteId)).then((error) => {
      // It may have come without the exercise: somebody has removed that.
      if (isWanted) setFailure(error ?? { reason: 'gone' });
    });
    return () => {
      isWanted = false;
    };
  }, [dispatch, teamId, programWorkoutId, athleteId, tries]);

  if (isThere) {
    return (
      <View style={{ marginTop: 2.5 * PADDING_INCREMENT }}>
        <ExerciseTable exerciseId={exerciseId} canEdit={false} />
      </View>
    );
  }
  if (!failure) return <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />;
  const retry = () => {
    setFailure(undefined);
    setTries(tries + 1);
  };
  return <LoadFailed what="Sets" error={failure} retry={retry} />;
}
