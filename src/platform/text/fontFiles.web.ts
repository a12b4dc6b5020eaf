import type { FontSource } from 'expo-font';

/** The same fonts in a tenth of the size: nothing is drawn before they have come. */
export const fontFiles = {
  regular: require('../../../assets/fonts/Poppins_400Regular.woff2') as FontSource,
  italic: require('../../../assets/fonts/Poppins_400Regular_Italic.woff2') as FontSource,
  medium: require('../../../assets/fonts/Poppins_500Medium.woff2') as FontSource,
  bold: require('../../../assets/fonts/Poppins_700Bold.woff2') as FontSource,
  boldItalic: require('../../../assets/fonts/Poppins_700Bold_Italic.woff2') as FontSource,
};
