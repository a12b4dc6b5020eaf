/*
 * Shows one line at the right of a block: a trophy and a text in the same colour. A recorded score
 * is formatted in green, otherwise the kind of score stands there in blue.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { leaderboardEnumToText } from '@/common/parameterTypes';
import { COLORS } from '@/common/theme';
import { GREEN_TEXT_COLOR } from '@/common/typography';
import { UnitConversionUtility } from '@/common/units';
import { TrophyIcon } from '@/programming/TrophyIcon';
import type { RollupBlock } from './Blocks';

/** The score of a block, or the kind of score to go for. */
export function Leaderboard({ block }: { block: RollupBlock }) {
  const { leaderboardType = 0, leaderboardValue, isMetric } = block;
  // No value, an empty one and the text '0.00' all count as not recorded: '0.00' gives the "For …"
  // line, while '12.50' is formatted as a score.
  const isRecorded = Boolean(leaderboardValue) && leaderboardValue !== '0.00';
  const color = isRecorded ? GREEN_TEXT_COLOR : COLORS.BLUE;
  return (
    <View style={styles.line}>
      <TrophyIcon fillColor={color} height={14} />
      <Paragraph style={[styles.text, { color }]}>
        {isRecorded && leaderboardValue
          ? UnitConversionUtility.formatValue(leaderboardType, leaderboardValue, true, isMetric)
          : `For ${leaderboardEnumToText(leaderboardType)}`}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { ...Layout.rowRowJustifiedRight, marginLeft: 'auto' },
  text: { fontSize: 16, fontWeight: 'bold', marginLeft: 4 },
});
