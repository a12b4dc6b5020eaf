import type { ViewStyle } from 'react-native';

/** For a list whose lower edge lies behind a card or a button: a browser then scrolls what gets the focus out from there. */
export const keepsFocusAbove = (height: number) => ({ scrollPaddingBottom: height }) as ViewStyle;
