/*
 * Draws a heading of level 3 with capitalized words; `style` is taken out of the props to add to
 * the shared look, not replace it.
 */
import { H3Styles } from '@/common/kit/look/typography';
import { CapitalizedHeading, type CapitalizedHeadingProps } from './CapitalizedHeading';

export function H3({ style, ...props }: CapitalizedHeadingProps) {
  return <CapitalizedHeading level={3} {...props} style={[H3Styles.text, style]} />;
}
