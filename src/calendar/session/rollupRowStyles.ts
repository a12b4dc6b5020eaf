import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';

/** The rows of a session card: a round label, and what it stands for beside it. */
export const rollupRowStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: PADDING_INCREMENT },
  // The block behind its rows takes their taps.
  passThrough: { pointerEvents: 'box-none' },
  text: { flex: 1, marginLeft: 1.5 * PADDING_INCREMENT, pointerEvents: 'none' },
  title: { fontSize: 16 },
  done: { color: COLORS.FOREGROUND, fontWeight: 'bold' },
  toDo: { color: COLORS.BLUE, fontWeight: 'bold' },
  replaced: { color: QUIET_TEXT_COLOR, textDecorationLine: 'line-through' },
});
