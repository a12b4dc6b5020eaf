/*
 * Renders a capitalized level 3 heading; the caller's style wins over the preset.
 */
import { CapitalizedHeading, type CapitalizedHeadingProps } from './CapitalizedHeading';
import { H3Styles } from './typography';

export function H3({ style, ...props }: CapitalizedHeadingProps) {
  return <CapitalizedHeading level={3} {...props} style={[H3Styles.text, style]} />;
}
