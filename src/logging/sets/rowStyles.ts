import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';

/** The height of a set's row, and the gap between two of them. */
export const ROW_HEIGHT = 50;
export const ROW_GAP = PADDING_INCREMENT / 2;

/** The columns of the header and of the rows below it. */
export const rowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch', gap: PADDING_INCREMENT / 2 },
  /** The number of the set, and its button. */
  edge: { ...Layout.columnJustifyCenter, width: 40 },
  value: { flex: 1 },
});
