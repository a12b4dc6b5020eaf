/*
 * Renders a capitalized level 2 heading; the caller's style wins over the preset.
 */
import { CapitalizedHeading, type CapitalizedHeadingProps } from './CapitalizedHeading';
import { H2Styles } from './typography';

export function H2({ style, ...props }: CapitalizedHeadingProps) {
  return <CapitalizedHeading level={2} {...props} style={[H2Styles.text, style]} />;
}
