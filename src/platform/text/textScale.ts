import type { TextProps } from 'react-native';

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
