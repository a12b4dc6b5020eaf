import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { PAPER } from '@/sharing/story/paper';
import { StoryFonts } from '@/sharing/story/useStoryFonts';

/** The same in both themes. */
export const YEAR_COLORS = {
  YELLOW: '#F1FD53',
  NEON_BLUE: '#00F5DC',
  BLUE: '#0003CA',
  PINK: '#E554D1',
  GREEN: '#98F2B5',
} as const;

const MARGIN = 28;

/** The room of a line on a card, between the margins. */
export const LINE = { width: PAPER.width - 2 * MARGIN };

/** Lengths are in units of the story's paper. */
export const yearStyles = StyleSheet.create({
  card: { ...PAPER, paddingHorizontal: MARGIN, paddingTop: 64, paddingBottom: 48 },
  logo: { position: 'absolute', left: MARGIN - 6, top: 20 },
  marker: { fontFamily: StoryFonts.marker, color: COLORS.ALWAYS_WHITE },
  black: { fontFamily: StoryFonts.black, color: YEAR_COLORS.YELLOW },
  loud: { fontFamily: FontStyles.boldItalicFont, fontSize: 24, lineHeight: 30, color: COLORS.ALWAYS_WHITE },
  bold: { fontFamily: FontStyles.boldFont, fontSize: 24, lineHeight: 30, color: COLORS.ALWAYS_WHITE },
  /** Behind what is written in black. */
  band: { alignSelf: 'flex-start', paddingHorizontal: 10, backgroundColor: YEAR_COLORS.YELLOW },
  onBand: { color: COLORS.ALWAYS_BLACK },
  drawing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
