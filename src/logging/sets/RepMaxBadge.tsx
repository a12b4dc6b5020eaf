import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** Marks the set that holds the athlete's record for its reps. */
export const RepMaxBadge = ({ reps }: { reps: number }) => (
  <View style={styles.badge}>
    <Paragraph maxFontSizeMultiplier={1.1} style={styles.text}>
      {reps}RM
    </Paragraph>
    <TrophyIcon fillColor={COLORS.CHAMPION_GOLD} height={16} />
  </View>
);

const styles = StyleSheet.create({
  badge: { ...Layout.columnJustifyCenter, paddingRight: 1 },
  text: { fontSize: 11, fontWeight: 'bold' },
});
