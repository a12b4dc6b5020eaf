/*
 * Draws a column of stacked blocks for each score, with the score and its percentage below. The
 * grouping, the percentages and the block counts come from histogramOf; here they are only drawn,
 * and read out as a single image label such as "3: 40%".
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { histogramOf } from './histogramOf';

/** How often each answer from 1 to 5 was given. At least one was. */
export function Histogram({ values }: { values: number[] }) {
  const groups = histogramOf(values);
  return (
    <View
      accessible
      role="img"
      aria-label={groups.map(({ score, percentage }) => `${score}: ${percentage}%`).join(', ')}
      style={styles.row}
    >
      {groups.map(({ score, percentage, blocks }) => (
        <View key={score} style={styles.column}>
          {Array.from({ length: blocks }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the blocks are alike
            <View key={index} style={[styles.block, { backgroundColor: getColor(score) }]} />
          ))}
          <Paragraph style={styles.score}>{score}</Paragraph>
          <Paragraph numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.percentage}>
            {`${percentage}%`}
          </Paragraph>
        </View>
      ))}
    </View>
  );
}

/**
 * Scores 1 and 2 share one colour, 3 has its own, and 4 and 5 share another.
 */
const getColor = (score: number) =>
  score === 3 ? COLORS.CYAN : score < 3 ? COLORS.PINK_RED : COLORS.GREEN_CYAN;

/**
 * Columns are aligned at their lower ends, so the stacks grow upwards from a common line. A block
 * takes 10 in height, 8 plus a margin of 1 on either side, so three blocks stand 30 high.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 4,
    marginTop: 2 * PADDING_INCREMENT,
    marginHorizontal: 6 * PADDING_INCREMENT,
  },
  column: { flex: 1, alignItems: 'center' },
  block: { alignSelf: 'stretch', height: 8, marginVertical: 1, borderRadius: 2 },
  score: { fontWeight: 'bold' },
  percentage: { fontSize: 12 },
});
