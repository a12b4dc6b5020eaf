import { ScrollView, StyleSheet, View } from 'react-native';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { useAppSelector } from '@/core/hooks';
import type { WorkoutSetExerciseRecord, WorkoutSetRecord } from '@/programming/template';
import { WorkoutSetExerciseVideoPreview } from './WorkoutSetExerciseVideoPreview';

/** What helps to prescribe an exercise: its video. */
export const ExerciseFacts = ({ exercise }: { exercise: WorkoutSetExerciseRecord }) => (
  <View style={styles.row}>
    <WorkoutSetExerciseVideoPreview exercise={exercise} />
  </View>
);

/** The videos of a circuit's exercises. */
export function CircuitFacts({ block }: { block: WorkoutSetRecord }) {
  const exercises = useAppSelector(
    ({ template }) => block.workoutSetExercises.flatMap((id) => template.workoutSetExerciseLookup[id] ?? []),
    isDeepEqual,
  );
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {exercises.map((exercise) => (
        <WorkoutSetExerciseVideoPreview key={exercise.id} exercise={exercise} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: PADDING_INCREMENT },
});
