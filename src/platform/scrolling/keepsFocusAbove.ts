import type { ViewStyle } from 'react-native';

/** For what scrolls behind something at its lower edge: a browser lets no focus hide there. */
export const keepsFocusAbove = (height: number) => ({ scrollPaddingBottom: height }) as ViewStyle;
