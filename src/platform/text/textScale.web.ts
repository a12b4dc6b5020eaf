import { StyleSheet, type TextProps } from 'react-native';
import { addStyles } from '@/platform/device/addStyles.web';

// As on a phone, a field of several lines grows with its text and with its hint, and a hint that is cut says so.
addStyles(`
  textarea { field-sizing: content; }
  input { text-overflow: ellipsis; }
`);

type ScalingProps = Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier'>;

// A browser tells the person's text size by the size of its root element: 16 when nothing was chosen.
const rootSize = Number.parseFloat(getComputedStyle(document.documentElement).fontSize);
const textScale = (rootSize || 16) / 16;

/** The browser's toolkit draws text at fixed sizes: this adds what a phone does by itself. */
export function scaledToPerson(
  style: TextProps['style'],
  { allowFontScaling = true, maxFontSizeMultiplier }: ScalingProps,
): TextProps['style'] {
  if (textScale === 1 || !allowFontScaling) return style;
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  if (!fontSize) return style;
  const factor = Math.min(textScale, maxFontSizeMultiplier || Number.POSITIVE_INFINITY);
  return [style, { fontSize: fontSize * factor }, lineHeight ? { lineHeight: lineHeight * factor } : null];
}

/** An iPhone zooms in on a field with smaller text, and stays there. */
const SMALLEST_IN_FIELD = 16;

/** The style of a text field. */
export function scaledInField(style: TextProps['style'], props: ScalingProps): TextProps['style'] {
  const scaled = StyleSheet.flatten(scaledToPerson(style, props)) ?? {};
  return { ...scaled, fontSize: Math.max(scaled.fontSize ?? 0, SMALLEST_IN_FIELD) };
}

/** A browser cannot shrink a text to fit: such a text takes the lines that it needs, and is never cut. */
export function adaptText(props: TextProps): TextProps {
  return {
    ...props,
    style: scaledToPerson(props.style, props),
    numberOfLines: props.adjustsFontSizeToFit ? undefined : props.numberOfLines,
  };
}

/** How much larger than usual the person wants text, for what has to make room for it. */
export const useTextScale = () => textScale;
