import { type FontSource, useFonts } from 'expo-font';
import { fontFiles } from '@/platform/text/fontFiles';
import { FontStyles } from './typography';

const family = (fontFamily: string, regular: FontSource, bold = regular) => ({
  fontFamily,
  fontDefinitions: [
    { path: regular, weight: 400 },
    // A style that asks for bold gets the drawn bold, not a smeared regular or a smeared bold.
    { path: bold, weight: 700 },
  ],
});

const { regular, italic, medium, bold, boldItalic } = fontFiles;

const families = [
  family(FontStyles.regularFont, regular, bold),
  family(FontStyles.mediumFont, medium, bold),
  family(FontStyles.boldFont, bold),
  family(FontStyles.italicFont, italic, boldItalic),
  family(FontStyles.boldItalicFont, boldItalic),
];

/** True once text can be drawn; the root component waits for it. A font that fails is replaced by the system's. */
export function useAppFonts() {
  const [areLoaded, error] = useFonts(families);
  return areLoaded || error !== null;
}
