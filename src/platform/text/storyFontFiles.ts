/*
 * Holds two fonts apart from `fontFiles`, which can be loaded without them.
 */
import { Poppins_900Black } from '@expo-google-fonts/poppins/900Black';
import type { FontSource } from 'expo-font';

export const storyFontFiles = {
  black: Poppins_900Black as FontSource,
  marker: require('../../../assets/fonts/PermanentMarker_400Regular.ttf') as FontSource,
};
