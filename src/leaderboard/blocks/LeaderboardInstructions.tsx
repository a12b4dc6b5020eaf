/*
 * Shows a block's `leaderboardInstruction` beside a trophy, or nothing at all.
 */
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { TrainingBlock } from '@/training/trainingTransform';

/** What the coach says about the score of a block. */
export function LeaderboardInstructions({ block: { leaderboardInstruction } }: { block: TrainingBlock }) {
  // An empty text counts as none, like null and undefined, so neither a lone trophy nor the row's
  // margin is left behind.
  if (!leaderboardInstruction) return null;
  return (
    <View style={styles.row}>
      <TrophyIcon fillColor={COLORS.BLACK} height={23} />
      <Paragraph style={styles.text}>{leaderboardInstruction}</Paragraph>
    </View>
  );
}

/**
 * `flex: 1` makes a long text wrap in the width beside the trophy.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: 8 },
  text: { flex: 1, marginLeft: 8, fontSize: 14, color: COLORS.BLACK },
});
