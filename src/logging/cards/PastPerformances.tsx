/*
 * Lists the earlier scores that `useBlockBoard` gives for a block, two to a row, each with its day
 * below it, and renders nothing when there are none.
 */
import { StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { FeatureFlag } from '@/common/FeatureFlag';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FEATURES } from '@/core/features';
import { useBlockBoard } from '@/leaderboard/blocks/useBlockBoard';

/** The athlete's earlier scores in blocks that were planned like this one. */
export function PastPerformances({ blockId }: { blockId: number }) {
  // Runs outside the feature flag, so the board is asked for even where the flag keeps the list
  // hidden.
  const { past } = useBlockBoard(blockId);
  if (past.length === 0) return null;
  return (
    <FeatureFlag feature={FEATURES.MOBILE_PAST_PERFORMANCES_CIRCUITS_V1}>
      <Paragraph style={styles.title}>{past.length > 1 ? 'Past Performances' : 'Past Performance'}</Paragraph>
      <View style={styles.list}>
        {past.map(({ id, text, dateCompleted }) => (
          <View key={id} style={styles.entry}>
            <Paragraph style={styles.text}>{text}</Paragraph>
            <Paragraph style={styles.date}>{formatDay(dateCompleted, 'doneShort')}</Paragraph>
          </View>
        ))}
      </View>
    </FeatureFlag>
  );
}

/**
 * Two entries of 50% fill a row exactly, so three scores take two rows. A column gap would make
 * each pair too wide and wrap every entry onto a row of its own, which is why only `rowGap` is
 * set.
 */
const styles = StyleSheet.create({
  title: { marginTop: 2 * PADDING_INCREMENT, fontSize: 12, fontWeight: 'bold' },
  list: { flexDirection: 'row', flexWrap: 'wrap', rowGap: PADDING_INCREMENT },
  entry: { width: '50%' },
  text: { fontSize: 14 },
  date: { fontSize: 12 },
});
