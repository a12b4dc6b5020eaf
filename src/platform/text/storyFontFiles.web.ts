/*
 * Offers browsers the same two keys, with both fonts as WOFF2 files.
 */
import type { FontSource } from 'expo-font';

export const storyFontFiles = {
  black: require('../../../assets/fonts/Poppins_900Black.woff2') as FontSource,
  marker: require('../../../assets/fonts/PermanentMarker_400Regular.woff2') as FontSource,
};
