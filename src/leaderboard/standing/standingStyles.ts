import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';

/** On a small phone the figures then still stand in one line, and below them there is room for a list. */
export const MOST_TEXT_SCALE = 1.2;

export const standingStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  divider: { width: 1, height: 35, marginHorizontal: 12, backgroundColor: COLORS.BLACK },
  column: { flexShrink: 1 },
  title: { fontSize: 12, fontFamily: FontStyles.boldFont, color: COLORS.BLACK },
  value: { fontSize: 20, fontFamily: FontStyles.boldFont, color: COLORS.BLACK },
  // Large text takes a second line.
  percentiles: { flexWrap: 'wrap', alignItems: 'baseline', columnGap: 16 },
  caption: { fontSize: 10, color: COLORS.BLACK },
  text: { flexShrink: 1, fontSize: 12, color: COLORS.BLACK },
  goal: { flexDirection: 'row', alignItems: 'center', marginTop: 6 },
  goalText: {
    flexShrink: 1,
    marginLeft: 6,
    fontSize: 13,
    lineHeight: 17,
    fontStyle: 'italic',
    color: COLORS.BLACK,
  },
});
