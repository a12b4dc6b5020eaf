/*
 * Draws a heading of level 2 through `CapitalizedHeading`, so its words get capitals unless
 * `isSentence` is set.
 */
import { H2Styles } from '@/common/kit/look/typography';
import { CapitalizedHeading, type CapitalizedHeadingProps } from './CapitalizedHeading';

export function H2({ style, ...props }: CapitalizedHeadingProps) {
  return <CapitalizedHeading level={2} {...props} style={[H2Styles.text, style]} />;
}
