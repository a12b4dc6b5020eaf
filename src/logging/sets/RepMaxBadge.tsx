import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import type { SetCell } from '@/logging/cell';

/** Marks the set that holds the athlete's record for its reps. */
export function RepMaxBadge({ exerciseId, set }: SetCell) {
  const reps = useAppSelector(({ liftPersonalRecords }) => liftPersonalRecords[exerciseId]?.[set]?.reps);
  if (reps === undefined) return null;
  return (
    <View style={styles.badge}>
      <Paragraph maxFontSizeMultiplier={1.3} style={styles.text}>
        {reps}RM
      </Paragraph>
      <TrophyIcon fillColor={COLORS.CHAMPION_GOLD} height={16} />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { ...Layout.columnJustifyCenter, position: 'absolute', right: PADDING_INCREMENT / 2 },
  text: { fontSize: 11, fontWeight: 'bold' },
});
