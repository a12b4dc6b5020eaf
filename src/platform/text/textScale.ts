import { type TextProps, useWindowDimensions } from 'react-native';

type ScalingProps = Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier'>;

/** Phones scale text by themselves. */
export function scaledToPerson(style: TextProps['style'], _props: ScalingProps) {
  return style;
}

export const scaledInField = scaledToPerson;

/** Phones know all props of a text. */
export function adaptText(props: TextProps) {
  return props;
}

/** How much larger than usual the person wants text, for what has to make room for it. */
export const useTextScale = () => useWindowDimensions().fontScale;
