import type { ViewStyle } from 'react-native';

/** A full dot, made of its border: that stays when somebody has a browser use colours of its own. */
export const dot = (diameter: number, borderColor: string): ViewStyle => ({
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
  borderWidth: diameter / 2,
  borderColor,
});
