/*
 * Gives each font of the app's text a key, with the file that `expo-font` can load for it.
 */
import { Poppins_400Regular } from '@expo-google-fonts/poppins/400Regular';
import { Poppins_400Regular_Italic } from '@expo-google-fonts/poppins/400Regular_Italic';
import { Poppins_500Medium } from '@expo-google-fonts/poppins/500Medium';
import { Poppins_700Bold } from '@expo-google-fonts/poppins/700Bold';
import { Poppins_700Bold_Italic } from '@expo-google-fonts/poppins/700Bold_Italic';
import type { FontSource } from 'expo-font';

/**
 * The keys have to match those in `fontFiles.web.ts`: a key that only one of the two has is
 * undefined on the other platform.
 */
export const fontFiles = {
  regular: Poppins_400Regular as FontSource,
  italic: Poppins_400Regular_Italic as FontSource,
  medium: Poppins_500Medium as FontSource,
  bold: Poppins_700Bold as FontSource,
  boldItalic: Poppins_700Bold_Italic as FontSource,
};
