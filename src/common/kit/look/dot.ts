import type { ViewStyle } from 'react-native';

/** A filled dot, made of its border: in a browser that is set to use its own colours, borders stay and grounds vanish. */
export const dot = (diameter: number, borderColor: string): ViewStyle => ({
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
  borderWidth: diameter / 2,
  borderColor,
});
