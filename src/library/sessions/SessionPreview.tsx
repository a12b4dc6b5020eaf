/*
 * Looks up a stored workout by its id, resolves it to blocks and shows them in a scrolling group.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useWorkoutSetsLookup } from '@/calendar/planned/useWorkoutSetsLookup';
import { Blocks } from '@/calendar/session/Blocks';
import { useWorkoutLookup } from '@/planning/ProgramWorkoutContext';

/** The blocks of a stored session, as they will stand on the calendar. */
export function SessionPreview({ workoutId }: { workoutId: number }) {
  const { blocks } = useWorkoutSetsLookup(useWorkoutLookup(workoutId));
  return (
    <ScrollView
      role="group"
      aria-label="Blocks"
      tabIndex={0}
      showsVerticalScrollIndicator={false}
      style={styles.blocks}
    >
      <Blocks prescribedBlocks={blocks} hasWorkoutSetExercises hasPrescriptions />
    </ScrollView>
  );
}

/**
 * Without growing, a short session takes only the height of its blocks; shrinking lets a long one
 * fit the space left and scroll.
 */
const styles = StyleSheet.create({ blocks: { flexGrow: 0, flexShrink: 1 } });
