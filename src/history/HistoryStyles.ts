import { StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';

/** What the cards of the history have in common. */
export const HistoryStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: COLORS.BACKGROUND_GRAY },
  pageContent: { paddingVertical: PADDING_INCREMENT, gap: PADDING_INCREMENT },
  card: {
    marginHorizontal: PADDING_INCREMENT,
    padding: 3 * PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  cardHeader: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT / 2 },
  cardTitle: { fontFamily: FontStyles.mediumFont, fontSize: 18 },
  value: { fontSize: 14, fontWeight: 'bold' },
  message: { fontSize: 16, lineHeight: 22, textAlign: 'center' },
});
