import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { H1 } from '@/common/kit/text/H1';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';
import { find } from '@/training/lookup';
import type { TrainingExercise } from '@/training/trainingTransform';

/** One exercise, or all in the block. */
type Shown = { blockId: number; exerciseId?: number };

/** Videos and points of performance: of one exercise, or of all in a circuit that have any. */
export function Instructions({ route, navigation }: ScreenProps<Shown>) {
  const exercises = useAppSelector((state) => selectExercises(state, route.params), isDeepEqual);
  const title = exercises[0]?.title.trim().toUpperCase() ?? 'TIPS';
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  return (
    <ScrollView style={styles.page}>
      {exercises.map((exercise) => (
        <TipView key={exercise.id} exercise={exercise} hasTitle={exercises.length > 1} />
      ))}
      {exercises.length === 0 && (
        <Paragraph style={styles.none}>There are no tips for this circuit.</Paragraph>
      )}
    </ScrollView>
  );
}

function selectExercises({ training }: RootState, { blockId, exerciseId }: Shown) {
  if (exerciseId !== undefined) return [find(training.exerciseLookup, exerciseId)].filter((one) => !!one);
  const ids = find(training.blockLookup, blockId)?.exercises ?? [];
  return ids.flatMap((id) => {
    const exercise = find(training.exerciseLookup, id);
    return exercise && (exercise.tips || exercise.videoURL) ? exercise : [];
  });
}

function TipView({ exercise, hasTitle }: { exercise: TrainingExercise; hasTitle: boolean }) {
  return (
    <View style={styles.tip}>
      {hasTitle && <H1>{exercise.title.trim()}</H1>}
      <YoutubeVimeoPlayer url={exercise.videoURL} />
      {exercise.tips ? (
        <View style={styles.points}>
          <H2>Points of Performance</H2>
          {exercise.tips.split('\n').map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
            <Paragraph key={index} style={{ color: COLORS.FOREGROUND }}>
              {line}
            </Paragraph>
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.BACKGROUND },
  tip: { padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  points: {
    paddingVertical: 2 * PADDING_INCREMENT,
    gap: PADDING_INCREMENT / 2,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.MEDIUM_GRAY,
  },
  none: { padding: 3 * PADDING_INCREMENT, textAlign: 'center' },
});
