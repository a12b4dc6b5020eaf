import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

type CalendarHeaderProps = { left: React.ReactNode; children: React.ReactNode; right: React.ReactNode };

/** The row of controls above the dates, the month in its middle. */
export function CalendarHeader({ left, children, right }: CalendarHeaderProps) {
  return (
    <View style={styles.header}>
      <View style={styles.side}>{left}</View>
      {children}
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    ...Layout.rowRowSpaceBetween,
    minHeight: 52,
    paddingVertical: 4,
    paddingHorizontal: 1.5 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND,
  },
  side: { ...Layout.rowRowJustifiedLeft, gap: 1.5 * PADDING_INCREMENT, minWidth: 88 },
  right: { justifyContent: 'flex-end' },
});
