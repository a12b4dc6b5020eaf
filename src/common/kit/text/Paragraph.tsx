/*
 * Lets text grow with the person's text size up to 1.8 times, unless the caller passes another
 * limit.
 */
import { ParagraphStyle } from '@/common/kit/look/typography';
import { Text, type TextProps } from '@/platform/text/Text';

export function Paragraph({ style, ...props }: TextProps) {
  return <Text maxFontSizeMultiplier={1.8} {...props} style={[ParagraphStyle.text, style]} />;
}
