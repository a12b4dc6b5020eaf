/*
 * Draws a trophy and one line of text for a block, in one of two states. A recorded score is
 * formatted in green; otherwise the kind of score stands there in blue.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { GREEN_TEXT_COLOR } from '@/common/kit/look/typography';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { leaderboardEnumToText } from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import type { RollupBlock } from './Blocks';

/** The score of a block, or the kind of score to go for. */
export function Leaderboard({ block }: { block: RollupBlock }) {
  // The default covers only a missing type, as a null would pass through.
  const { leaderboardType = 0, leaderboardValue, isMetric } = block;
  // The value is a string, so "0.00" is truthy and has to be ruled out by name. "102.50" counts as
  // recorded, while "0.00", an empty string and a missing value all lead to the "For ..." text.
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
