/*
 * Draws a heading of level 4 that, unlike `H2` and `H3`, leaves the text as typed.
 */
import { H4Styles } from '@/common/kit/look/typography';
import type { TextProps } from '@/platform/text/Text';
import { Heading } from './Heading';

export function H4({ style, ...props }: TextProps) {
  return <Heading level={4} {...props} style={[H4Styles.text, style]} />;
}
