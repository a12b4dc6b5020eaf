/*
 * Renders a level 1 heading; the caller's style wins over the preset.
 */
import type { TextProps } from '@/platform/Text';
import { Heading } from './Heading';
import { H1Styles } from './typography';

export function H1({ style, ...props }: TextProps) {
  return <Heading level={1} {...props} style={[H1Styles.text, style]} />;
}
