/*
 * Draws a thick marker stroke and then the black outline, which lies on top because it comes
 * later. Screen readers skip it.
 */
import Svg, { Path } from 'react-native-svg';
import { COLORS } from '../theme';

/** A fist held out for a bump. */
export function Fist({ height, width }: { height: number; width: number }) {
  // Lines scale with the box: at 104 by 80 the outline is 4 wide instead of 2.
  return (
    <Svg width={width} height={height} viewBox="0 0 52 40" fill="none" aria-hidden>
      <Path
        d="M6 29C18 26 32 21 46 14"
        stroke={COLORS.PRIMARY_HIGHLIGHT}
        strokeWidth={14}
        strokeLinecap="round"
      />
      <Path
        d="M4 16H14C15 11 18 8 22 8H39C43 8 45 10 45 13S43 17 40 17M40 17C44 17 46 18 46 21S44 25 40 25M40 25C43 25 44 26 44 28.500S42 32 39 32H22C17 32 13 30 11 27H4M33 17H40M33 25H40M27 8C31 9 33 12 33 16V27C33 30 30 32 27 32M14 16C18 19 21 20 27 20"
        stroke={COLORS.BLACK}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
