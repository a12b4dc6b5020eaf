/*
 * Shows how exercises are done, for a single one or a whole block, depending on whether the route
 * has an exerciseId. selectExercises makes that choice and the screen draws one HowTo for each
 * result. The header carries the first exercise's title, so exercises get titles of their own only
 * when there are several.
 */
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { HowTo } from '@/library/exercises/HowTo';
import { find } from '@/training/lookup';

/** One exercise, or all in the block. */
type Shown = { blockId: number; exerciseId?: number };

/** Videos and points of performance: of one exercise, or of all in a circuit that have any. */
export function Instructions({ route, navigation }: ScreenProps<Shown>) {
  // selectExercises builds a new array each time, so a comparison by reference would render the
  // screen again after each store update.
  const exercises = useAppSelector((state) => selectExercises(state, route.params), isDeepEqual);
  const title = exercises[0]?.title.trim().toUpperCase() ?? 'TIPS';
  // A layout effect runs before the screen is painted, so the header doesn't first flash another
  // title.
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  return (
    <ScrollView style={styles.page}>
      {exercises.map(({ id, title: exerciseTitle, videoURL, tips }) => (
        <HowTo
          key={id}
          title={exercises.length > 1 ? exerciseTitle : undefined}
          videoUrl={videoURL}
          points={tips}
        />
      ))}
      {exercises.length === 0 && (
        <Paragraph style={styles.none}>There are no tips for this circuit.</Paragraph>
      )}
    </ScrollView>
  );
}

function selectExercises({ training }: RootState, { blockId, exerciseId }: Shown) {
  // An exercise asked for by id is kept even without tips or a video. If it isn't found, the
  // filter leaves an empty list.
  if (exerciseId !== undefined) return [find(training.exerciseLookup, exerciseId)].filter((one) => !!one);
  const ids = find(training.blockLookup, blockId)?.exercises ?? [];
  // An empty array adds nothing to the result. Of three exercises where the second has neither
  // tips nor a video, the first and third remain, in their order.
  return ids.flatMap((id) => {
    const exercise = find(training.exerciseLookup, id);
    return exercise && (exercise.tips || exercise.videoURL) ? exercise : [];
  });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.BACKGROUND },
  none: { padding: 3 * PADDING_INCREMENT, textAlign: 'center' },
});
