/*
 * Draws a heading of level 1; the caller's `style` is merged last and wins over the shared look.
 */
import { H1Styles } from '@/common/kit/look/typography';
import type { TextProps } from '@/platform/text/Text';
import { Heading } from './Heading';

export function H1({ style, ...props }: TextProps) {
  return <Heading level={1} {...props} style={[H1Styles.text, style]} />;
}
