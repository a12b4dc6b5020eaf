import { Poppins_400Regular } from '@expo-google-fonts/poppins/400Regular';
import { Poppins_400Regular_Italic } from '@expo-google-fonts/poppins/400Regular_Italic';
import { Poppins_500Medium } from '@expo-google-fonts/poppins/500Medium';
import { Poppins_700Bold } from '@expo-google-fonts/poppins/700Bold';
import { Poppins_700Bold_Italic } from '@expo-google-fonts/poppins/700Bold_Italic';
import { type FontSource, useFonts } from 'expo-font';
import { FontStyles } from './typography';

const family = (fontFamily: string, regular: FontSource, bold = regular) => ({
  fontFamily,
  fontDefinitions: [
    { path: regular, weight: 400 },
    // A style that asks for bold gets the drawn bold, not a smeared regular or a smeared bold.
    { path: bold, weight: 700 },
  ],
});

const families = [
  family(FontStyles.regularFont, Poppins_400Regular, Poppins_700Bold),
  family(FontStyles.mediumFont, Poppins_500Medium, Poppins_700Bold),
  family(FontStyles.boldFont, Poppins_700Bold),
  family(FontStyles.italicFont, Poppins_400Regular_Italic, Poppins_700Bold_Italic),
  family(FontStyles.boldItalicFont, Poppins_700Bold_Italic),
];

/** True once text can be drawn; the root component waits for it. A font that fails is replaced by the system's. */
export function useAppFonts() {
  const [areLoaded, error] = useFonts(families);
  return areLoaded || error !== null;
}
