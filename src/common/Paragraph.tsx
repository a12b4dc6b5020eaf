/*
 * Renders text in the paragraph font, enlarged at most 1.8 times by default.
 */
import { Text, type TextProps } from '@/platform/Text';
import { ParagraphStyle } from './typography';

export function Paragraph({ style, ...props }: TextProps) {
  return <Text maxFontSizeMultiplier={1.8} {...props} style={[ParagraphStyle.text, style]} />;
}
