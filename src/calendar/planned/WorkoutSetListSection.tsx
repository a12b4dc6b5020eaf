/*
 * Lays out a row with a gutter of fixed width beside content that takes the remaining space. The
 * circle is drawn for a truthy idValue, but the gutter keeps its width without one, so the
 * contents of rows with and without a circle start at the same edge.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

export const GUTTER_WIDTH = 64;

type WorkoutSetListSectionProps = {
  /** Stands in a circle beside the content. */
  idValue?: React.ReactNode;
  children: React.ReactNode;
};

export function WorkoutSetListSection({ idValue, children }: WorkoutSetListSectionProps) {
  return (
    <View style={styles.row}>
      <View style={styles.gutter}>{idValue && <View style={styles.circle}>{idValue}</View>}</View>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginTop: 8 },
  gutter: { width: GUTTER_WIDTH, alignItems: 'center' },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.LIGHT_GRAY,
  },
  content: { flex: 1, marginVertical: 6 },
});
