/*
 * Names the font families and sets the text styles that are built on them. The colours are taken
 * from the theme when the module loads, so they stay the same until the app restarts. The weights
 * work together with `fonts.ts`, which registers a regular and a bold file for each family: a
 * style's `fontWeight` can therefore change which file is drawn.
 */
import { StyleSheet } from 'react-native';
import { COLORS, currentTheme } from './theme';

/**
 * `fonts.ts` registers the font files under these same constants, so a style should take its
 * family from here: a name that was not registered finds no font.
 */
export const FontStyles = {
  regularFont: 'Poppins-Regular',
  mediumFont: 'Poppins-Medium',
  boldFont: 'Poppins-Bold',
  boldItalicFont: 'Poppins-BoldItalic',
  italicFont: 'Poppins-Italic',
} as const;

/** `DARK_GRAY` for text: the dark theme needs a lighter one to be readable. */
export const QUIET_TEXT_COLOR = currentTheme === 'dark' ? COLORS.GRAY : COLORS.DARK_GRAY;

/** `GREEN` for text: on a white ground only a dark one is readable. */
export const GREEN_TEXT_COLOR = currentTheme === 'dark' ? COLORS.GREEN : COLORS.G500;

/**
 * The last two settings act on Android only: they drop the extra space that it keeps around a font
 * and centre the text in its box.
 */
export const ParagraphStyle = StyleSheet.create({
  text: {
    fontFamily: FontStyles.regularFont,
    fontSize: 16,
    color: COLORS.BLACK,
    includeFontPadding: false,
    textAlignVertical: 'center',
  },
});

/**
 * The slant and the weight both come from the family, so neither is asked for again.
 */
export const H1Styles = StyleSheet.create({
  text: {
    fontFamily: FontStyles.boldItalicFont,
    fontSize: 24,
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
  },
});

/**
 * Bold on a bold family does no harm: `fonts.ts` registers the same file for its weights 400 and
 * 700.
 */
export const H2Styles = StyleSheet.create({
  text: {
    fontFamily: FontStyles.boldFont,
    fontSize: 20,
    lineHeight: 25,
    fontWeight: 'bold',
    color: COLORS.FOREGROUND,
  },
});

/**
 * Bold here asks for weight 700 of the medium family, for which `fonts.ts` registers the bold
 * file. Without `fontWeight` the text would be drawn in the medium one.
 */
export const H3Styles = StyleSheet.create({
  text: { fontFamily: FontStyles.mediumFont, fontSize: 16, fontWeight: 'bold', color: COLORS.FOREGROUND },
});

export const H4Styles = StyleSheet.create({
  text: {
    fontFamily: FontStyles.mediumFont,
    fontSize: 12,
    fontWeight: 'bold',
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
  },
});

/** For texts that none of the kit's components draws: headers, sections, weights. */
export const Typography = StyleSheet.create({
  sectionHeader: {
    fontSize: 16,
    fontWeight: '700',
    paddingVertical: 8,
    paddingLeft: 16,
    color: COLORS.FOREGROUND,
  },
  navigationBarTitle: {
    fontFamily: FontStyles.boldFont,
    fontSize: 24,
    fontWeight: '900',
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
  },
  calendarPrimaryHeader: {
    fontFamily: FontStyles.boldFont,
    fontSize: 18,
    fontWeight: '900',
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
  },
  calendarSecondaryHeader: {
    fontFamily: FontStyles.boldFont,
    fontSize: 14,
    fontWeight: '900',
    textTransform: 'uppercase',
    color: COLORS.FOREGROUND,
  },
  calendarContent: { fontFamily: FontStyles.regularFont, fontSize: 14 },
  basicText: { color: COLORS.BLACK },
  bold500: { fontWeight: 'bold' },
  bold600: { fontWeight: 'bold' },
  bold700: { fontWeight: 'bold' },
  bold800: { fontWeight: 'bold' },
  borderlessButton: { color: COLORS.BLUE, fontWeight: '700' },
  overline: { fontFamily: FontStyles.boldFont, fontSize: 12, textTransform: 'uppercase', letterSpacing: 1 },
});
