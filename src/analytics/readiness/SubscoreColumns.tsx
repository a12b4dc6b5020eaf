/*
 * Names the five subscores and sets them in columns of equal width, each filled by the caller's
 * function for its key.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { SubscoreKey } from './insights';

/**
 * The order here is the order of the columns and also of the survey carousel's cards. That
 * carousel requires points for each entry too, so a new one adds a column, a card and a condition
 * for showing the trends.
 */
export const SUBSCORES: { title: string; key: SubscoreKey }[] = [
  { title: 'Sleep', key: 'sleep' },
  { title: 'Mood', key: 'mood' },
  { title: 'Energy', key: 'energy' },
  { title: 'Stress', key: 'stress' },
  { title: 'Soreness', key: 'soreness' },
];

/** Something about each of the five subscores, side by side. */
export const SubscoreColumns = ({ children }: { children: (key: SubscoreKey) => React.ReactNode }) => (
  <View style={styles.row}>
    {SUBSCORES.map(({ title, key }, index) => (
      <View key={key} style={[styles.column, index > 0 && styles.separated]}>
        <Paragraph allowFontScaling={false} numberOfLines={1} style={styles.title}>
          {title}
        </Paragraph>
        {children(key)}
      </View>
    ))}
  </View>
);

/**
 * The dividing line is a left border, which the first column goes without.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginVertical: 2 * PADDING_INCREMENT },
  column: { flex: 1, alignItems: 'center', gap: PADDING_INCREMENT, paddingVertical: PADDING_INCREMENT },
  separated: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: COLORS.DARK_GRAY },
  title: { fontSize: 12, fontWeight: 'bold' },
});
