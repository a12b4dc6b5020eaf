import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import type { TrainingBlock } from '@/training/trainingTransform';

const MOST_SHOWN = 4;

/** What came of a block before: of this very one, or else of any that was planned like it. */
export function PastPerformances({ block: { id, workoutSetId = 0 } }: { block: TrainingBlock }) {
  const past = useAppSelector(
    ({ performances }) => performances.savedWorkoutSets[id] ?? performances.workoutSets[workoutSetId],
  );
  if (!past?.length) return null;
  return (
    <FeatureFlag feature={FEATURES.MOBILE_PAST_PERFORMANCES_CIRCUITS_V1}>
      <Paragraph style={styles.title}>{past.length > 1 ? 'Past Performances' : 'Past Performance'}</Paragraph>
      <View style={styles.list}>
        {past.slice(0, MOST_SHOWN).map(({ text, dateCompleted }) => (
          <View key={dateCompleted} style={styles.entry}>
            <Paragraph style={styles.text}>{text}</Paragraph>
            <Paragraph style={styles.date}>{dayjs(dateCompleted).format('dddd MMM D, YYYY')}</Paragraph>
          </View>
        ))}
      </View>
    </FeatureFlag>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 2 * PADDING_INCREMENT, fontSize: 12, fontWeight: 'bold' },
  list: { flexDirection: 'row', flexWrap: 'wrap' },
  entry: { width: '50%' },
  text: { fontSize: 14 },
  date: { fontSize: 12 },
});
