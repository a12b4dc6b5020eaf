/*
 * Lists the video and points of those exercises that have either, or says that there are none.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import type { CircuitDetailRecord } from '@/history/api';
import { HowTo } from '@/library/exercises/HowTo';

/** How exercises are done: of one, or of all in a circuit. */
export function Instruction({ exercises }: Pick<CircuitDetailRecord, 'exercises'>) {
  // One of the two is enough. An empty string counts as missing, just like null.
  const explained = exercises.filter(({ videoUrl, pointsOfPerformance }) => videoUrl || pointsOfPerformance);
  if (explained.length === 0) {
    return (
      <EmptyState
        icon="file"
        headerText="No instructions"
        subText="There is no video or instructions for this exercise."
      />
    );
  }
  // Titles depend on the count before filtering: in a circuit of three with one explained
  // exercise, that one still gets its title.
  return (
    <ScrollView style={styles.page}>
      {explained.map(({ id, title, videoUrl, pointsOfPerformance }) => (
        <HowTo
          key={id}
          title={exercises.length > 1 ? title : undefined}
          videoUrl={videoUrl}
          points={pointsOfPerformance}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.WHITE },
});
