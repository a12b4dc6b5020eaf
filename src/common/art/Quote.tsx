/*
 * Draws a marker stroke with the outlined quotation mark on top; screen readers skip it.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '../theme';

/** An opening quotation mark. */
export function Quote({ height, width }: { height: number; width: number }) {
  // The second half of the mark repeats the first, moved 21 to the right, so a change to one
  // belongs in both.
  return (
    <Svg width={width} height={height} viewBox="0 0 52 40" fill="none" aria-hidden>
      <Path
        d="M8 30C20 26 32 22 45 19"
        stroke={COLORS.PRIMARY_HIGHLIGHT}
        strokeWidth={13}
        strokeLinecap="round"
      />
      <Path
        d="M22 6C14 9 9 15 9 24V33H22V21H15C15 16 18 13 22 11ZM43 6C35 9 30 15 30 24V33H43V21H36C36 16 39 13 43 11Z"
        stroke={COLORS.BLACK}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
