/*
 * Draws the bar in white over a marker stroke and, being labelled, is announced by screen readers.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '../theme';

/** A barbell bent into a V, the bar under load. For dark grounds. */
export function Logo({ height }: { height: number }) {
  // The width follows from the height, as the box is 80 by 40; both paths inherit the round ends.
  return (
    <Svg
      width={2 * height}
      height={height}
      viewBox="0 0 80 40"
      fill="none"
      strokeLinecap="round"
      strokeLinejoin="round"
      role="img"
      aria-label="Vantorix"
    >
      <Path d="M18 31c14-3 30-4 45-3" stroke={COLORS.ALWAYS_HIGHLIGHT} strokeWidth={11} />
      <Path
        d="M22 8 40 35 58 8M8 14 22 5M11 19.500 25 10.500M58 5 72 14M55 10.500 69 19.500M5 11 9 17M75 11 71 17"
        stroke={COLORS.ALWAYS_WHITE}
        strokeWidth={2.5}
      />
    </Svg>
  );
}
